namespace Velto.CurlClient;

/// <summary>Where requests come from.</summary>
[Lasting]
public sealed class CurlWrapper
{
    private static CurlWrapper? instance;
    private readonly CurlMulti multi = CurlMulti.Default;

    private CurlWrapper() { }

    public static CurlWrapper Instance => instance ??= new CurlWrapper();

    /// <summary>Throws <see cref="UriFormatException"/> for anything but an absolute address.</summary>
    public CurlRequest CreateRequest(string url) => new(multi, new Uri(url, UriKind.Absolute));
}
