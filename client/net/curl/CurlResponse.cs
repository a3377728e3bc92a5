using System.Text;

namespace Velto.CurlClient;

/// <summary>
/// How a transfer ended. <see cref="Result"/> is <see cref="CURLE.CURLE_OK"/> for every answer of the server,
/// whatever its status; any other result has status 0, no headers and no body.
/// </summary>
public sealed class CurlResponse(CURLE result, int statusCode, string? message,
    IReadOnlyDictionary<string, string>? header, byte[]? body)
{
    private static readonly Dictionary<string, string> NoHeader = [];

    public CURLE Result { get; } = result;
    public int StatusCode { get; } = statusCode;
    public string? Message { get; } = message;

    /// <summary>Names as the server sent them.</summary>
    public IReadOnlyDictionary<string, string> ResponseHeader { get; } = header ?? NoHeader;

    public byte[]? ResponseBody { get; } = body;

    public string ConvertResponseBodyToString() => Encoding.UTF8.GetString(ResponseBody ?? []);
}
