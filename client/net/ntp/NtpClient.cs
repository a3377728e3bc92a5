using System.Net;
using System.Net.Sockets;

namespace Velto.SimpleNTP;

/// <summary>
/// Asks one time server. A query blocks for at most the time-out; no reply throws a <see cref="SocketException"/>, a
/// reply that cannot be trusted an <see cref="NtpException"/>.
/// </summary>
public sealed class NtpClient : IDisposable
{
    private const int LongestReply = 160;

    private readonly Socket socket;

    public NtpClient(IPEndPoint endpoint, TimeSpan? timeout = null)
    {
        socket = new Socket(endpoint.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            Timeout = timeout ?? TimeSpan.FromSeconds(1);
            socket.Connect(endpoint);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    public NtpClient(IPAddress address, int port = 123) : this(new IPEndPoint(address, port)) { }

    public TimeSpan Timeout
    {
        set
        {
            ArgumentOutOfRangeException.ThrowIfLessThan(value, TimeSpan.FromMilliseconds(1));
            socket.ReceiveTimeout = (int)Math.Round(value.TotalMilliseconds);
        }
    }

    public NtpPacket Query() => Query(new NtpPacket());

    public NtpPacket Query(NtpPacket request)
    {
        request.ValidateRequest();
        socket.Send(request.Bytes);
        byte[] buffer = new byte[LongestReply];
        int length = socket.Receive(buffer);
        var reply = new NtpPacket(buffer[..length]) { DestinationTimestamp = DateTime.UtcNow };
        reply.ValidateReply(request);
        return reply;
    }

    public TimeSpan GetCorrectionOffset() => Query().CorrectionOffset;

    public void Dispose() => socket.Dispose();
}
