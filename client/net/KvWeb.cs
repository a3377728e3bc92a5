using Velto.CurlClient;

namespace Troupe.Client;

/// <summary>Sends one HTTP request: a call of the game API or a plain download.</summary>
public static class KvWeb
{
    public enum ePARAMMETHOD { POST = 0, GET = 1, PUT = 2, DELETE = 3, PATCH = 4 }

    /// <summary>
    /// Sends at once and calls back once, on the loop's thread, whatever happens. Calls of the game API are sent as
    /// a form, downloads are not.
    /// </summary>
    public static KvWebSingle OpenURL(string url, Action<CurlResponse> onPerformed, bool form,
        ePARAMMETHOD method, Dictionary<string, string>? headers, string body, float timeOut)
    {
        var single = new KvWebSingle();
        single.OpenURL(url, onPerformed, form, method, headers, body, timeOut);
        return single;
    }
}
