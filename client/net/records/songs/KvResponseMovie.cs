namespace Troupe.Client;

/// <summary>Answer to MOVIE_LIVE_STREAMING: a stream and the cookie that opens it.</summary>
public struct KvResponseMovie
{
    public string url;
    public string cookie;
    public long expiresAt;

    public override readonly string ToString() => $"url={url}cookie={cookie}expiresAt={expiresAt}";
}
