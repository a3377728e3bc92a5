namespace Troupe.Engine;

/// <summary>
/// What reader and writer of cue sheets share. A sheet is a mark, a checksum, the table of cues and, without a bank,
/// the Opus packets; a bank is a mark, the number that ties it to its sheet, and the packets.
/// </summary>
internal static class CueFormat
{
    /// <summary>Moments a second; each has one sample for every channel.</summary>
    public const int Rate = 48_000;

    /// <summary>Moments in a packet.</summary>
    public const int Frame = 960;

    /// <summary>What the coder puts before the sound; the writer and the reader cut it.</summary>
    public const int LeadIn = 312;

    public static ReadOnlySpan<byte> SheetMark => "TroupeS1"u8;
    public static ReadOnlySpan<byte> BankMark => "TroupeB1"u8;

    public static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        while (bytes.Length >= 8)
        {
            sum = BitOperations.Crc32C(sum, BitConverter.ToUInt64(bytes));
            bytes = bytes[8..];
        }
        foreach (byte b in bytes) sum = BitOperations.Crc32C(sum, b);
        return ~sum;
    }
}
