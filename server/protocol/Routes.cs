using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// Finds the kind of a call by its verb and path. Slashes at the ends and doubled ones don't matter; where a word and a
/// placeholder both fit, the word wins. What stands in a placeholder is also a field of the call's record.
/// </summary>
internal static class Routes
{
    private static readonly List<Route> All =
    [
        .. KvAPIDef.s_REQUEST_METHOD_AND_URL
            .Select(row => new Route(row.Key, row.Value.eRequestMethod.ToString(), Split(row.Value.pRequestUrl)))
            .OrderBy(route => route.Parts.Count(IsPlaceholder)),
    ];

    private sealed record Route(KvAPIDef.eAPITYPE Kind, string Verb, string[] Parts)
    {
        public bool Fits(string verb, string[] path) => verb == Verb && path.Length == Parts.Length
            && path.Zip(Parts).All(pair => IsPlaceholder(pair.Second) || pair.First == pair.Second);
    }

    public static KvAPIDef.eAPITYPE? Find(string verb, string path)
    {
        string[] parts = Split(path);
        return All.Find(route => route.Fits(verb, parts))?.Kind;
    }

    private static string[] Split(string path) => path.Split('/', StringSplitOptions.RemoveEmptyEntries);

    private static bool IsPlaceholder(string part) => part[0] == '{';
}
