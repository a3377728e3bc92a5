/*
 * Turns the list embedded as rules.txt, a hash and a path in each line, into short hashes for the
 * whole build or for some folders. Read cleans and sorts the lines once, so both kinds of hash
 * rest on the same list, whatever its first order or kind of slash.
 */
using System.Security.Cryptography;
using System.Text;

namespace Troupe.World;

/// <summary>The source files of this build, by hash.</summary>
internal static class Rules
{
    /// <summary>
    /// Has to stay above HashOfAll: static initialisers run in the order of the text, and Lines
    /// would still be null there.
    /// </summary>
    private static readonly string[] Lines = Read();

    public static string HashOfAll { get; } = HashOf(string.Join('\n', Lines));

    /// <summary>Changes when any source file in one of the folders does.</summary>
    public static string HashOf(string[] folders) => HashOf(string.Join('\n',
        Lines.Where(line => folders.Any(folder => line.Split(' ', 2)[1].StartsWith(folder + "/", StringComparison.Ordinal)))));

    public static string HashOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];

    private static string[] Read()
    {
        using var stream = typeof(Rules).Assembly.GetManifestResourceStream("rules.txt")!;
        using var reader = new StreamReader(stream);
        return [.. reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Trim().Replace('\\', '/'))
            .OrderBy(x => x.Split(' ', 2)[1], StringComparer.Ordinal)];
    }
}
