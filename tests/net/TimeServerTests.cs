/*
 * Tests the NTP client against a UDP socket on the loopback address that sends prepared replies.
 * One test checks the arithmetic on a packet alone, one runs KvTime.GetNtpUtcTime against good and
 * bad replies built by Reply, and one leaves the request unanswered.
 */
using System.Net;
using System.Net.Sockets;
using Troupe.Client;
using Velto.SimpleNTP;

namespace Troupe.Tests.NetTests;

public sealed class TimeServerTests : GameTest
{
    /// <summary>
    /// NTP counts its seconds from here.
    /// </summary>
    private static readonly DateTime Start = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Offset_and_round_trip_come_from_the_four_times()
    {
        var packet = new NtpPacket(new byte[48]) { DestinationTimestamp = Start.AddMilliseconds(10200) };
        // Must come before the origin is set, as the missing origin is what the exception is
        // about.
        Assert.Contains("Origin", Assert.Throws<NtpException>(() => packet.CorrectionOffset).Message);
        packet.OriginTimestamp = Start.AddSeconds(10);
        // Sent at 10.0, received and answered at 10.6, back at 10.2: the offset is ((10.6 - 10.0)
        // + (10.6 - 10.2)) / 2 = 0.5, and the round trip 0.2, as the server took no time.
        packet.ReceiveTimestamp = packet.TransmitTimestamp = Start.AddMilliseconds(10600);
        Assert.Equal(TimeSpan.FromSeconds(0.5), packet.CorrectionOffset);
        Assert.Equal(TimeSpan.FromSeconds(0.2), packet.RoundTripTime);
    }

    [Theory]
    [InlineData("good", null)]
    [InlineData("short", "at least 48 bytes")]
    [InlineData("request", "not a reply")]
    [InlineData("kiss", "code 0xab")]
    [InlineData("alarm", "unsynchronized")]
    [InlineData("other", "doesn't match")]
    public void Only_a_reply_to_the_request_is_believed(string what, string? complaint)
    {
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        KvBuildSettings.I = new() { NtpPort = ((IPEndPoint)server.Client.LocalEndPoint!).Port };
        byte[] request = [];
        // GetNtpUtcTime blocks until it has an answer, so the server needs a thread of its own.
        // The request may be read only after Join.
        var serving = new Thread(() =>
        {
            var from = new IPEndPoint(IPAddress.Any, 0);
            request = server.Receive(ref from);
            server.Send(Reply(request, what), from);
        });
        serving.Start();
        DateTime? time = null;
        var error = Record.Exception(() => time = KvTime.GetNtpUtcTime());
        serving.Join();
        // 0x23 is 00 100 011 in bits: no leap warning, version 4, client mode.
        Assert.Equal((0x23, 48), (request[0], request.Length));
        if (complaint is null) Assert.Equal(3600, (time!.Value - DateTime.UtcNow).TotalSeconds, 1.0);
        else Assert.Contains(complaint, Assert.IsType<NtpException>(error).Message);
    }

    [Fact]
    public void Silence_is_a_socket_error()
    {
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        // The socket is bound but never read, so only the timeout can end the wait.
        using var client = new NtpClient((IPEndPoint)server.Client.LocalEndPoint!, TimeSpan.FromMilliseconds(20));
        Assert.Throws<SocketException>(() => { client.GetCorrectionOffset(); });
    }

    private static byte[] Reply(byte[] request, string what)
    {
        var now = DateTime.UtcNow.AddHours(1);
        var reply = new NtpPacket(new byte[68])
        {
            Mode = what == "request" ? NtpMode.Client : NtpMode.Server,
            VersionNumber = 4,
            OriginTimestamp = what == "other" ? now : new NtpPacket(request).TransmitTimestamp,
            ReceiveTimestamp = now,
            TransmitTimestamp = now,
        };
        // Stratum 0 marks a refusal, whose code stands in bytes 12 to 15.
        reply.Bytes[1] = (byte)(what == "kiss" ? 0 : 1);
        reply.Bytes[15] = 0xab;
        // Both leap bits set mean that the server's clock is not synchronized; version and mode
        // stay as they are.
        if (what == "alarm") reply.Bytes[0] |= 0xC0;
        // 47 is one byte below the smallest packet.
        return what == "short" ? reply.Bytes[..47] : reply.Bytes;
    }
}
