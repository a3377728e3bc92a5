using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Troupe.Server;

/// <summary>Tells the time to SNTP clients on this machine.</summary>
internal sealed class TimeServer : IDisposable
{
    private const int PacketLength = 48;
    private const byte ClientMode = 3, ServerMode = 4;

    private readonly UdpClient socket;
    private readonly TimeProvider clock;

    public TimeServer(int port, TimeProvider clock)
    {
        this.clock = clock;
        socket = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
        // Not bound to the thread that starts it, which may be one that waits for the answer.
        Task.Run(Serve);
    }

    /// <summary>Under this port or, when it is taken, any other. Clients keep the number when the server starts anew.</summary>
    public static TimeServer Near(int port, TimeProvider clock)
    {
        try { return new(port, clock); }
        catch (SocketException) { return new(0, clock); }
    }

    public int Port => ((IPEndPoint)socket.Client.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            try
            {
                var asked = await socket.ReceiveAsync();
                if (asked.Buffer.Length >= PacketLength && (asked.Buffer[0] & 7) == ClientMode)
                    await socket.SendAsync(Answer(asked.Buffer), asked.RemoteEndPoint);
            }
            catch (ObjectDisposedException) { return; }
            catch (SocketException) when (socket.Client is null) { return; }
            catch (SocketException) { /* The client is gone; the next may ask. */ }
        }
    }

    private byte[] Answer(byte[] question)
    {
        byte[] answer = new byte[PacketLength];
        answer[0] = (byte)(question[0] & 0x38 | ServerMode); // the client's version
        answer[1] = 1; // a first-hand clock
        answer[2] = question[2];
        answer[3] = unchecked((byte)-20); // precise to about a microsecond
        "LOCL"u8.CopyTo(answer.AsSpan(12));
        ulong now = Timestamp(clock.GetUtcNow());
        BinaryPrimitives.WriteUInt64BigEndian(answer.AsSpan(16), now);
        question.AsSpan(40, 8).CopyTo(answer.AsSpan(24));
        BinaryPrimitives.WriteUInt64BigEndian(answer.AsSpan(32), now);
        BinaryPrimitives.WriteUInt64BigEndian(answer.AsSpan(40), now);
        return answer;
    }

    /// <summary>Seconds since 1900 and their fraction, 32 bits each.</summary>
    private static ulong Timestamp(DateTimeOffset time)
    {
        long ticks = (time - new DateTimeOffset(1900, 1, 1, 0, 0, 0, TimeSpan.Zero)).Ticks;
        var (seconds, rest) = Math.DivRem(ticks, TimeSpan.TicksPerSecond);
        return (ulong)seconds << 32 | (ulong)rest * (1UL << 32) / TimeSpan.TicksPerSecond;
    }
}
