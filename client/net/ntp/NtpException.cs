namespace Velto.SimpleNTP;

/// <summary>A packet that is no usable request or reply; too short ones are not kept.</summary>
public sealed class NtpException(NtpPacket? packet, string message) : Exception(message)
{
    public NtpPacket? Packet { get; } = packet;
}
