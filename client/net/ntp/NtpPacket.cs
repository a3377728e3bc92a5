using System.Buffers.Binary;

namespace Velto.SimpleNTP;

/// <summary>An SNTP packet; its properties read and write <see cref="Bytes"/>. An absent time is stored as 0.</summary>
public sealed class NtpPacket
{
    private const int Length = 48;
    private const double FractionsPerTick = 4294967296.0 / TimeSpan.TicksPerSecond;

    private static readonly DateTime unixEpoch = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>A request that is sent now.</summary>
    public NtpPacket()
    {
        Bytes = new byte[Length];
        Mode = NtpMode.Client;
        VersionNumber = 4;
        TransmitTimestamp = DateTime.UtcNow;
    }

    /// <summary>A packet that was received.</summary>
    public NtpPacket(byte[] bytes)
    {
        if (bytes.Length < Length) throw new NtpException(null, "SNTP reply packet must be at least 48 bytes long.");
        Bytes = bytes;
    }

    public byte[] Bytes { get; }

    public NtpLeapIndicator LeapIndicator => (NtpLeapIndicator)(Bytes[0] >> 6);

    public int VersionNumber
    {
        get => Bytes[0] >> 3 & 7;
        set => Bytes[0] = (byte)(Bytes[0] & ~0x38 | value << 3);
    }

    public NtpMode Mode
    {
        get => (NtpMode)(Bytes[0] & 7);
        set => Bytes[0] = (byte)(Bytes[0] & ~7 | (int)value);
    }

    public int Stratum => Bytes[1];

    public int Poll => Bytes[2];

    public int Precision => (sbyte)Bytes[3];

    public TimeSpan RootDelay => ReadSpan(4);

    public TimeSpan RootDispersion => ReadSpan(8);

    public uint ReferenceId => BinaryPrimitives.ReadUInt32BigEndian(Bytes.AsSpan(12));

    public DateTime? ReferenceTimestamp { get => ReadTime(16); set => WriteTime(16, value); }

    /// <summary>When the request was sent, as the server repeats it.</summary>
    public DateTime? OriginTimestamp { get => ReadTime(24); set => WriteTime(24, value); }

    public DateTime? ReceiveTimestamp { get => ReadTime(32); set => WriteTime(32, value); }

    public DateTime? TransmitTimestamp { get => ReadTime(40); set => WriteTime(40, value); }

    /// <summary>When the reply arrived; not part of the packet.</summary>
    public DateTime? DestinationTimestamp { get; set; }

    /// <summary>What this machine's clock lacks to the server's.</summary>
    public TimeSpan CorrectionOffset
    {
        get
        {
            CheckTimestamps();
            var sum = ReceiveTimestamp! - OriginTimestamp! + (TransmitTimestamp! - DestinationTimestamp!);
            return new TimeSpan(sum.Value.Ticks / 2);
        }
    }

    public TimeSpan RoundTripTime
    {
        get
        {
            CheckTimestamps();
            return (ReceiveTimestamp! - OriginTimestamp! + (DestinationTimestamp! - TransmitTimestamp!)).Value;
        }
    }

    public void ValidateRequest()
    {
        Require(Mode == NtpMode.Client, "This is not a request SNTP packet.");
        Require(VersionNumber != 0, "Protocol version of the request is not specified.");
        Require(TransmitTimestamp is not null, "TransmitTimestamp must be set in request packet.");
    }

    public void ValidateReply(NtpPacket request)
    {
        Require(Mode == NtpMode.Server, "This is not a reply SNTP packet.");
        Require(VersionNumber != 0, "Protocol version of the reply is not specified.");
        Require(Stratum != 0, $"Received Kiss-o'-Death SNTP packet with code 0x{ReferenceId:x}.");
        Require(LeapIndicator != NtpLeapIndicator.AlarmCondition, "SNTP server has unsynchronized clock.");
        CheckTimestamps();
        Require(OriginTimestamp == request.TransmitTimestamp,
            "Origin timestamp in reply doesn't match transmit timestamp in request.");
    }

    public void CheckTimestamps()
    {
        Require(OriginTimestamp is not null, "Origin timestamp is missing.");
        Require(ReceiveTimestamp is not null, "Receive timestamp is missing.");
        Require(TransmitTimestamp is not null, "Transmit timestamp is missing.");
        Require(DestinationTimestamp is not null, "Destination timestamp is missing.");
    }

    private void Require(bool holds, string message)
    {
        if (!holds) throw new NtpException(this, message);
    }

    private TimeSpan ReadSpan(int at) => TimeSpan.FromSeconds(BinaryPrimitives.ReadInt32BigEndian(Bytes.AsSpan(at)) / 65536.0);

    private DateTime? ReadTime(int at)
    {
        ulong value = BinaryPrimitives.ReadUInt64BigEndian(Bytes.AsSpan(at));
        return value == 0 ? null : unixEpoch.AddTicks((long)Math.Round(value / FractionsPerTick));
    }

    private void WriteTime(int at, DateTime? time)
    {
        ulong value = time is { } t ? (ulong)Math.Round((t - unixEpoch).Ticks * FractionsPerTick) : 0;
        BinaryPrimitives.WriteUInt64BigEndian(Bytes.AsSpan(at), value);
    }
}
