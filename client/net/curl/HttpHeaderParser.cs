using System.Globalization;

namespace Velto.CurlClient;

/// <summary>Reads the head of an HTTP answer.</summary>
public static class HttpHeaderParser
{
    /// <summary>Names are kept as received; of two lines with one name the later counts.</summary>
    public sealed record Result(string HttpVersion, int StatusCode, string Message, Dictionary<string, string> Header);

    public static Result Parse(Stream stream)
    {
        stream.Position = 0;
        using var reader = new StreamReader(stream, leaveOpen: true);
        var (version, status, message) = ParseFirstLine(reader);
        var header = new Dictionary<string, string>();
        while (reader.ReadLine() is { Length: > 0 } line)
        {
            int colon = line.IndexOf(':');
            if (colon > 0) header[line[..colon].Trim()] = line[(colon + 1)..].Trim();
        }
        return new Result(version, status, message, header);
    }

    /// <summary>Version, status (0 when it is no number) and reason, which HTTP/2 leaves empty.</summary>
    public static (string Version, int Status, string Message) ParseFirstLine(TextReader reader)
    {
        string[] parts = (reader.ReadLine() ?? "").Split(' ', 3);
        string Part(int index) => index < parts.Length ? parts[index] : "";
        int.TryParse(Part(1), NumberStyles.Integer, CultureInfo.InvariantCulture, out int status);
        return (Part(0), status, Part(2));
    }
}
