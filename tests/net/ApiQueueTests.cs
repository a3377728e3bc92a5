/*
 * Sends calls through KvAPIManager to a FakeApi and checks both ends. A test sets api.Answer, and
 * api.Spoil where raw bytes matter, queues calls with Call, and lets them run with Step. What the
 * game makes of the answers gathers in log, in the order of the callbacks, and what went over the
 * wire is in api.Calls and api.Paths. The key exchange appears there as /api/secret, ahead of the
 * calls that need it.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvAPIDef;

namespace Troupe.Tests.NetTests;

/// <summary>Calls of the game API, from the queue to the wire and back.</summary>
public sealed class ApiQueueTests : DataTests.MasterTest
{
    private readonly FakeApi api;
    private readonly List<string> log = [];

    public ApiQueueTests()
    {
        api = new FakeApi();
        var o = new SceneObject("net");
        o.Add<KvTime>();
        o.Add<KvAPIManager>();
        Step();
    }

    /// <summary>
    /// The base is disposed first, while the fake server still stands.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        api.Dispose();
    }

    /// <summary>
    /// Serves as request and as answer. The 7 fills the path of card calls, and a number of -1 in
    /// the log means that an answer came but held no number.
    /// </summary>
    public sealed class Record { public int userCardId = 7; public int number = -1; }

    /// <summary>
    /// A success is logged as kind and number, a failure as kind, status and action, so one list
    /// shows the order of both. The value of handled goes back to the manager as the error
    /// callback's result.
    /// </summary>
    private void Call(eAPITYPE kind, object? request = null, bool handled = true) => KvAPIManager.ReqAPI<Record>(kind,
        answer => log.Add($"{kind} {answer.number}"), request,
        error => { log.Add($"{kind} {error.statusCode} {error.action}"); return handled; });

    [Fact]
    public void Calls_run_in_order_behind_one_key_exchange()
    {
        // Answers with the length of the body the server read. The record as JSON,
        // {"userCardId":7,"number":-1}, has 28 characters, and the ping without a record has 0.
        api.Answer = call => (200, $$"""{"number":{{call.Json.Length}}}""");
        Call(eAPITYPE.GET_CARD, new Record());
        Call(eAPITYPE.DO_LESSON, new Record());
        Call(eAPITYPE.CHECK_CHANGE_SERVER);
        Step(20);
        Assert.Equal(["/api/secret", "/api/user/cards/7", "/api/user/cards/7/lesson", "/api/ping"], api.Paths);
        Assert.Equal(["GET_CARD 28", "DO_LESSON 28", "CHECK_CHANGE_SERVER 0"], log);
        Assert.Equal(api.Now, KvAPIManager.GetServerTime());

        var calls = api.Calls.ToArray();
        Assert.All(calls, c => Assert.StartsWith("POST ", c.Text));
        // On the wire each call is a POST; the real method travels in this header.
        Assert.Equal(["POST", "GET", "POST", "GET"], calls.Select(c => c.Header("X-HTTP-Method-Override")));
        // Only the calls that change something carry a token, here one with sixteen different
        // characters. A missing header compares as null and gives false.
        Assert.Equal([true, false, true, false], calls.Select(c => c.Header("X-RequestToken")?.Distinct().Count() == 16));
        // The ping goes out as a plain form, unlike the three before it, which are sent as binary.
        Assert.Equal("application/x-www-form-urlencoded", calls[3].Header("Content-Type"));
        Assert.All(calls[..3], c => Assert.Equal("application/octet-stream", c.Header("Content-Type")));
    }

    [Theory]
    [InlineData("truncated", "GET_CARD 0 FORCE_RETRY")]
    [InlineData("stranger's key", "GET_CARD 200 TITLE")]
    [InlineData("no JSON", "GET_CARD 200 TITLE")]
    [InlineData("JSON of another shape", "GET_CARD 200 TITLE")]
    [InlineData("empty", "GET_CARD 200 TITLE")]
    [InlineData("a page", "GET_CARD 200 TITLE")]
    [InlineData("elsewhere", "GET_CARD 302 TITLE")]
    [InlineData("refused", "GET_CARD 400 CANCEL")]
    public void Wrong_answer_is_an_error_and_the_next_call_goes_on(string what, string expected)
    {
        api.Answer = call => call.Path.Contains("cards") && what == "refused"
            ? (400, """{"statusCode":400,"errorCode":5,"action":"CANCEL","message":"a<br>b"}""") : (200, """{"number":1}""");
        // Only the card call is spoilt, so that GET_ITEMS behind it shows whether the queue goes
        // on. An answer cut short counts as not received: status 0 and a retry. One that arrives
        // whole but cannot be used keeps its status and leads to the title. Only the refusal
        // brings an action of its own.
        api.Spoil = (call, bytes) => !call.Path.Contains("cards") ? bytes : what switch
        {
            "truncated" => bytes[..^9],
            "stranger's key" => FakeServer.Reply(200, Convert.ToBase64String(new byte[64]), "content-type: application/octet-stream"),
            "no JSON" => FakeServer.Reply(200, "{\"number\":", "Content-Type: application/json"),
            "JSON of another shape" => FakeServer.Reply(200, "[1]", "Content-Type: application/json"),
            "empty" => FakeServer.Reply(200, "", "Content-Type: application/json"),
            "a page" => FakeServer.Reply(200, "<html>", "Content-Type: text/html"),
            "elsewhere" => FakeServer.Reply(302, "<html>", "Content-Type: text/html", "Location: https://localhost/"),
            _ => bytes,
        };
        Call(eAPITYPE.GET_CARD, new Record());
        Call(eAPITYPE.GET_ITEMS);
        Step(20);
        Assert.Equal([expected, "GET_ITEMS 1"], log);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Settings_without_the_servers_key_fail_the_call_instead_of_holding_the_queue()
    {
        KvBuildSettings.I.KeyExchangeModulus = "";
        Call(eAPITYPE.SECRET, new Record());
        Call(eAPITYPE.CHECK_CHANGE_SERVER);
        Step(10);
        // The exchange fails with status 0, as if nothing had been received, and the ping behind
        // it is still answered.
        Assert.Equal(["SECRET 0 FORCE_RETRY", "CHECK_CHANGE_SERVER -1"], log);
    }

    [Fact]
    public void Player_signs_up_once_and_comes_back_as_the_same()
    {
        string token = "";
        // The two halves come as word:name and have to go back the other way round, as name:word,
        // in the login's Basic header.
        string identifier = Convert.ToBase64String("word:name"u8);
        api.Answer = call =>
        {
            if (call.Path == "/api/auth/registers") return (200, $$"""{"userId":42,"identifier":"{{identifier}}"}""");
            if (call.Path == "/api/auth/login")
                return (200, $$"""{"accessToken":"{{token = call.Header("Authorization") + call.Json.Trim('{', '}').Replace('"', ' ')}}"}""");
            // Before the login every other call is refused, and that is what makes the game sign
            // up by itself.
            return token.Length > 0 && call.Header("Authorization") == $"MACid=\"{token}\"" ? (200, """{"number":1}""") : (401, "{}");
        };
        Call(eAPITYPE.DO_LESSON, new Record());
        Step(30);
        Assert.Equal(["DO_LESSON 1"], log);
        Assert.Equal(["/api/secret", "/api/user/cards/7/lesson", "/api/auth/registers", "/api/auth/login",
            "/api/user/cards/7/lesson"], api.Paths);
        Assert.Equal($"Basic {Convert.ToBase64String("name:word"u8)}\u0020user_id :42", token);
        var calls = api.Calls.ToArray();
        // The lesson is sent again after the login with the token of its first try, so that the
        // server can tell a repetition from a second lesson.
        Assert.Equal(calls[1].Header("X-RequestToken"), calls[4].Header("X-RequestToken"));
        Assert.Equal(KvDef.GetUUID(), calls[2].Header("X-Unique-Id"));

        // The program starts again.
        KvLocalDataManager.UnloadAll();
        Scene.Find("net")!.Add<KvAPIManager>();
        token = "";
        api.Calls.Clear();
        KvAPIManager.ReqLogin(() => log.Add("in"));
        Step(20);
        Assert.Equal("in", log[^1]);
        Assert.Equal(["/api/secret", "/api/auth/login"], api.Paths);
    }

    [Fact]
    public void Refused_key_is_replaced_and_the_call_done_once()
    {
        int tries = 0;
        api.Answer = _ => ++tries == 1 ? (401, """{"action":"SECRET"}""") : (200, """{"number":1}""");
        Call(eAPITYPE.DO_LESSON, new Record());
        Step(20);
        // After 20 steps the new key is there but the lesson has not been repeated; the retry
        // waits for a while first.
        Assert.Equal(["/api/secret", "/api/user/cards/7/lesson", "/api/secret"], api.Paths);
        Step(90);
        Assert.Equal(["DO_LESSON 1"], log);
        var calls = api.Calls.Where(c => c.Path.EndsWith("lesson")).ToArray();
        Assert.Equal(2, calls.Length);
        Assert.Equal(calls[0].Header("X-RequestToken"), calls[1].Header("X-RequestToken"));
    }

    [Fact]
    public void Ending_key_is_replaced_before_the_next_call()
    {
        api.KeyLife = 70;
        Call(eAPITYPE.GET_ITEMS);
        Step(10);
        Call(eAPITYPE.GET_POINTS);
        Step(10);
        // The second call follows at once and uses the first key. Twelve seconds later a KeyLife
        // of 70 is near enough to its end for a new exchange, which comes before the call and not
        // after a refusal.
        Step(1, seconds: 12);
        Call(eAPITYPE.GET_CARDS);
        Step(10);
        Assert.Equal(["/api/secret", "/api/user/items", "/api/user/points", "/api/secret", "/api/user/cards"], api.Paths);

        // What was sent before is still understood.
        var old = KvAPIEncryptor.I;
        string answer = api.Encrypt("{}");
        KvAPIEncryptor.SetSecret(new byte[32]);
        Assert.Equal("{}", KvAPIEncryptor.DecryptAPIResponse(eAPITYPE.GET_CARDS, answer, old));
    }

    [Fact]
    public void Group_calls_back_when_all_have_answered()
    {
        var group = new KvAPICacheCluster();
        foreach (var kind in new[] { eAPITYPE.GET_ITEMS, eAPITYPE.GET_POINTS, eAPITYPE.GET_CARDS })
            group.AddCache<Record>(kind, _ => log.Add(kind.ToString()));
        KvAPIManager.ReqAPIParallel(group);
        var wrong = new KvAPICacheCluster();
        wrong.AddCache<Record>(eAPITYPE.GET_ITEMS, _ => log.Add("never"));
        // A call that changes something has no place in a group. The whole group is dropped, its
        // harmless GET_ITEMS included.
        wrong.AddCache<Record>(eAPITYPE.DO_LESSON, _ => log.Add("never"));
        KvAPIManager.ReqAPIParallel(wrong);
        Call(eAPITYPE.GET_CHARACTERS);
        Step(20);
        Assert.Equal(["GET_ITEMS", "GET_POINTS", "GET_CARDS", "GET_CHARACTERS -1"], log);
        // One key exchange, three calls of the first group and GET_CHARACTERS.
        Assert.Equal(5, api.Calls.Count);
    }

    [Fact]
    public void Clock_follows_the_server()
    {
        Step(1, seconds: 30.9);
        // Until a server has answered, the clock counts from 0, in whole seconds rounded down.
        Assert.Equal(30, KvTime.GetClientTime());
        Call(eAPITYPE.CHECK_CHANGE_SERVER);
        Step(3);
        Assert.Equal(api.Now, KvTime.GetClientTime());
        Step(1, seconds: 5.5);
        Assert.Equal(api.Now + 5, KvTime.GetClientTime());
        api.Now -= 100;
        Call(eAPITYPE.CHECK_CHANGE_SERVER);
        Step(4);
        // The clock also goes back when the server's does.
        Assert.Equal(api.Now, KvTime.GetClientTime());
    }

    /// <summary>The day turns at 4:00 in the game's zone.</summary>
    [Theory]
    [InlineData("2027-01-10T03:59:59+09:00", "2027-01-10T04:00:00+09:00", true)]
    [InlineData("2027-01-10T04:00:00+09:00", "2027-01-11T03:59:59+09:00", false)]
    [InlineData("2027-01-10T05:00:00+09:00", "2027-01-11T05:00:00+09:00", true)]
    [InlineData("2027-01-10T05:00:00+09:00", "2027-01-10T23:00:00+09:00", false)]
    public void Day_turns_once(string previous, string current, bool expected)
    {
        long before = DateTimeOffset.Parse(previous).ToUnixTimeSeconds(), now = DateTimeOffset.Parse(current).ToUnixTimeSeconds();
        // Before the constant is written no pair of times counts as a turn of the day.
        Assert.False(KvAPIManager.IsDayStraddle(before, now));
        // 14400 seconds are four hours. Taken off, 03:59:59 belongs to the day before and 04:00:00
        // becomes midnight, so one second is enough for a turn.
        WriteConstants(("day_straddle_seconds", "14400"));
        Assert.Equal(expected, KvAPIManager.IsDayStraddle(before, now));
    }

    [Fact]
    public void Each_retry_waits_as_long_as_the_data_say()
    {
        WriteConstants(("retry_request_wait_time_2", "5"), ("retry_request_wait_time_default", "1"));
        var sentAt = new List<double>();
        api.Answer = call =>
        {
            sentAt.Add(Troupe.Engine.Time.Real);
            // Three refusals and then a success make four sendings with three gaps between them.
            return sentAt.Count < 4 ? (401, """{"action":"SECRET"}""") : (200, "{}");
        };
        Call(eAPITYPE.GET_ITEMS);
        Step(300);
        // Only the second retry has a constant of its own, 5; the first and third take the default
        // of 1. The cast drops the fraction that the steps add.
        Assert.Equal([1, 5, 1], sentAt.Zip(sentAt.Skip(1), (a, b) => (int)(b - a)));
    }
}
