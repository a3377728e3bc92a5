/*
 * Runs real HTTPS transfers through CurlWrapper against a FakeServer and checks what the client
 * reports. The constructor makes the server's certificate the trusted one. Send performs a
 * request, lets a test interfere through its second callback, steps the game and insists on
 * exactly one response.
 */
using Troupe.Client;
using Velto.CurlClient;

namespace Troupe.Tests.NetTests;

/// <summary>Whatever a server does, a transfer ends once, says how, and never hangs.</summary>
public sealed class TransferTests : GameTest
{
    private readonly FakeServer server = new();

    public TransferTests()
    {
        string file = Path.Combine(Troupe.Engine.Files.DataFolder, "ca.pem");
        File.WriteAllText(file, server.CertificatePem);
        KvBuildSettings.I = new() { CertificateFile = file };
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Answer_arrives_whole()
    {
        // Filled on the server's thread and read after Send has returned.
        string request = "";
        server.Answer = r =>
        {
            request = r;
            // The interim answer must leave no trace: X-Part has to come from the final one,
            // without the space at its end. A 503 is still a successful transfer, and the umlaut
            // makes the body 9 bytes for 8 characters.
            return [.. "HTTP/1.1 100 Continue\r\nX-Part: interim\r\n\r\n"u8, .. FakeServer.Reply(503, "närrisch", "X-Part: a:b ")];
        };
        var response = Send(r =>
        {
            r.Method = "POST";
            r.RequestHeader = new() { ["X-Own"] = "1" };
            r.SetPostFields("body"u8.ToArray(), "text/own");
        });
        Assert.Equal((CURLE.CURLE_OK, 503, "Some reason", "närrisch"),
            (response.Result, response.StatusCode, response.Message, response.ConvertResponseBodyToString()));
        Assert.Equal("a:b", response.ResponseHeader["X-Part"]);
        Assert.StartsWith("POST /path HTTP/1.1", request);
        Assert.EndsWith("\r\n\r\nbody", request);
        Assert.Equal(("1", "text/own"), (FakeServer.Header(request, "X-Own"), FakeServer.Header(request, "Content-Type")));
    }

    [Theory]
    [InlineData("truncated", CURLE.CURLE_PARTIAL_FILE)]
    [InlineData("late", CURLE.CURLE_OPERATION_TIMEDOUT)]
    [InlineData("oversized", CURLE.CURLE_WRITE_ERROR)]
    [InlineData("stranger", CURLE.CURLE_PEER_FAILED_VERIFICATION)]
    [InlineData("down", CURLE.CURLE_COULDNT_CONNECT)]
    [InlineData("aborted", CURLE.CURLE_ABORTED_BY_CALLBACK)]
    [InlineData("worker ended", CURLE.CURLE_ABORTED_BY_CALLBACK)]
    public void Failure_is_told(string what, CURLE expected)
    {
        using var go = new ManualResetEventSlim();
        server.Answer = _ =>
        {
            // Holds the answer back until the test sets go, at most five seconds, so that the
            // timeout of 200 ms or the abort comes first.
            if (what is "late" or "aborted" or "worker ended") go.Wait(5000);
            byte[] reply = FakeServer.Reply(200, new string('x', 5000));
            // Content-Length still promises 5000 bytes while 4900 arrive.
            return what == "truncated" ? reply[..^100] : reply;
        };
        using var stranger = new FakeServer(isStranger: true);
        // Now only the other server's certificate is trusted, so the one that answers is rejected.
        if (what == "stranger") File.WriteAllText(KvBuildSettings.I.CertificateFile, stranger.CertificatePem);
        if (what == "down") server.Dispose();
        var response = Send(r =>
        {
            if (what == "late") r.TimeOutMilliSec = 200;
            if (what == "oversized") r.MaxBodyLength = 4000;
        }, then: t =>
        {
            if (what == "aborted") t.Abort();
            if (what == "worker ended") CurlManager.Dispose();
        });
        // Must come before the next request, whose answer would otherwise wait at the same gate.
        go.Set();
        // A failed transfer shows neither status nor body nor headers, even if parts had arrived.
        Assert.Equal((expected, 0, null), (response.Result, response.StatusCode, response.ResponseBody));
        Assert.Empty(response.ResponseHeader);

        // The next request is not harmed.
        if (what is "aborted" or "worker ended") Assert.Equal(200, Send(_ => { }).StatusCode);
    }

    private CurlResponse Send(Action<CurlRequest> prepare, Action<CurlTransfer>? then = null)
    {
        var responses = new List<CurlResponse>();
        var request = CurlWrapper.Instance.CreateRequest(server.Url + "path");
        prepare(request);
        var transfer = request.Perform(responses.Add);
        // A request can be performed once; the refused second try must not add a response either.
        Assert.Throws<InvalidOperationException>(() => request.Perform(responses.Add));
        then?.Invoke(transfer);
        Step(2);
        // Fails if the callback has not run, and also if it has run twice.
        return Assert.Single(responses);
    }
}
