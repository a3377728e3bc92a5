namespace Troupe.Engine;

/// <summary>
/// What reader and writer of movies share. A movie is a mark, a checksum, a head with the sizes of all that follows, the
/// sound as a cue sheet, and the JPEG pictures. The sound is exactly as long as the pictures, so that both end and loop
/// together.
/// </summary>
internal static class MovieFormat
{
    public static ReadOnlySpan<byte> Mark => "TroupeM1"u8;

    /// <summary>The mark, the head's checksum and its length.</summary>
    public const int Start = 16;
}
