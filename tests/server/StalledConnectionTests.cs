/*
 * Checks that the game's curl client gives up a connection that has gone silent. A relay stands
 * between client and server, numbers the connections it accepts and copies bytes both ways.
 * Raising firstAlive silences the connections so far without closing them, so the client can
 * notice only by its time-out.
 */
using System.Net;
using System.Net.Sockets;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Velto.CurlClient;

namespace Troupe.Tests.ServerTests;

public sealed class StalledConnectionTests : GameTest
{
    /// <summary>Connections with a lower number pass nothing on any more, and stay open.</summary>
    private volatile int firstAlive;
    /// <summary>
    /// Only the accept loop writes this; the test reads it from another thread.
    /// </summary>
    private volatile int accepted;

    [Fact]
    public void After_a_time_out_the_next_call_takes_a_fresh_connection()
    {
        using var server = TestServer.Start(new ServerOptions { DataFolder = Path.Combine(Files.DataFolder, "server") });
        server.Introduce(KvBuildSettings.I);
        using var relay = new TcpListener(IPAddress.Loopback, 0);
        relay.Start();
        _ = Task.Run(async () =>
        {
            while (true)
            {
                var client = await relay.AcceptTcpClientAsync();
                var behind = new TcpClient("127.0.0.1", new Uri(server.Url).Port);
                int number = accepted++;
                _ = Task.WhenAll(PassOn(client, behind, number), PassOn(behind, client, number));
            }
        });

        Assert.Equal(CURLE.CURLE_OK, Fetch(CurlRequest.DefaultTimeOutMilliSec));
        // After one connection, number 0, this is 1: number 0 falls silent, and the next one gets
        // number 1 and passes.
        firstAlive = accepted;
        Assert.Equal(CURLE.CURLE_OPERATION_TIMEDOUT, Fetch(200));
        Assert.Equal(CURLE.CURLE_OK, Fetch(CurlRequest.DefaultTimeOutMilliSec));

        CURLE Fetch(int milliseconds)
        {
            var request = CurlWrapper.Instance.CreateRequest($"https://{relay.LocalEndpoint}/page");
            request.TimeOutMilliSec = request.ConnectionTimeOutMilliSec = milliseconds;
            CURLE? result = null;
            request.Perform(response => result = response.Result);
            // The result arrives by callback, so the game loop has to be driven until it is there.
            Driver.Until(() => result is not null);
            return result!.Value;
        }
    }

    private async Task PassOn(TcpClient from, TcpClient to, int number)
    {
        byte[] bytes = new byte[1 << 14];
        // Goes on reading even when silenced, so the sender sees an open connection that takes its
        // bytes.
        while (await from.GetStream().ReadAsync(bytes) is > 0 and var length)
            if (number >= firstAlive) await to.GetStream().WriteAsync(bytes.AsMemory(0, length));
    }
}
