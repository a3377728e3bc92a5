/*
 * Lets calls fail in a started game and checks the window that follows and what its buttons do to
 * the waiting calls. Each test makes a FakeApi refuse or spoil an answer, steps until the window
 * is up, presses a button through Driver.Touch and steps on. The list log then tells which calls
 * came to an end and in what order. While the window is open the queue stands still, so a call
 * made behind the failed one shows whether it goes on.
 */
using Troupe.Client;
using Troupe.Tests.UiTests;

namespace Troupe.Tests.NetTests;

/// <summary>What the player is shown of a failed call, and where each button leads.</summary>
public sealed class ErrorWindowTests : StartedGameTest
{
    private readonly FakeApi api;
    private readonly List<string> log = [];

    /// <summary>
    /// The base has started the game by now, so the server address is replaced afterwards and the
    /// game left to settle.
    /// </summary>
    public ErrorWindowTests()
    {
        api = new FakeApi();
        KvAPIManager.OverrideServer(api.Server.Url);
        Rest();
    }

    public override void Dispose()
    {
        base.Dispose();
        api.Dispose();
    }

    /// <summary>
    /// A retry finishes both calls, cancelling gives up the failed one only, and the title gives up
    /// both. An action the game does not know is treated like TITLE.
    /// </summary>
    [Theory]
    [InlineData("RETRY", "common/retry", "PUT;next")]
    [InlineData("RETRY", "common/cancel_button", "next")]
    [InlineData("FORCE_RETRY", "common/retry", "PUT;next")]
    [InlineData("FORCE_RETRY", "common/go_to_title", "")]
    [InlineData("CANCEL", "common/cancel_button", "next")]
    [InlineData("TITLE", "common/go_to_title", "")]
    [InlineData("an action of a later version", "common/go_to_title", "")]
    public void The_buttons_lead_on(string action, string button, string expected)
    {
        int tries = 0;
        api.Answer = call => call.Header("X-HTTP-Method-Override") == "PUT" && ++tries == 1
            ? (400, $$"""{"errorCode":77,"action":"{{action}}","message":"a<br>b"}""") : (200, "{}");
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.UPDATE_PRODUCER_INFO, _ => log.Add("PUT"));
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.GET_ITEMS, _ => log.Add("next"));
        Step(60);
        Assert.Empty(log);
        // The text carries the error code, and <br> in the message has become a line break.
        Assert.Contains(KvUIManager.GetMainCanvas()!.Object.GetAllBelow<Engine.Text>(), x => x.Content.EndsWith("77]\na\nb"));
        Driver.Touch(button);
        Step(150);
        Assert.Equal(expected, string.Join(';', log));
        // Nobody showed a busy sign, so nobody would take one away.
        Assert.False(KvUIManager.IsDialogExistOnScreen() || KvLoadingManager.IsAnyLoadingObject());
        // The first token belongs to the key exchange and is skipped. Those left come from the PUT
        // and its retry and must be one and the same, so that the change is not made twice.
        string[] tokens = [.. api.Calls.Select(x => x.Header("X-RequestToken")).OfType<string>().Skip(1)];
        Assert.Single(tokens.Distinct());
    }

    [Theory]
    [InlineData("the key ends"), InlineData("the screen changes")]
    public void A_failed_call_is_not_lost_while_its_window_is_open(string meanwhile)
    {
        int tries = 0;
        api.KeyLife = 70;
        api.Answer = call => call.Path == "/api/user" && ++tries == 1 ? (500, """{"action":"FORCE_RETRY"}""") : (200, "{}");
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.UPDATE_PRODUCER_INFO, _ => log.Add("PUT"));
        Step(60);
        // Either a key that has to be exchanged again or a change of screen comes between the
        // failure and the retry; neither may drop the call or let GET_ITEMS overtake it.
        if (meanwhile == "the key ends") Step(2, seconds: 12);
        else KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.BLANK);
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.GET_ITEMS, _ => log.Add("next"));
        Step(90);
        // This refusal has no message of its own, so the default one is shown.
        Assert.Contains(KvUIManager.GetMainCanvas()!.Object.GetAllBelow<Engine.Text>(), x => x.Content == KvAPIManager.DefaultMessage);
        Driver.Touch("common/retry");
        Step(150);
        Assert.Equal(["PUT", "next"], log);
    }

    [Fact]
    public void What_is_saved_while_the_game_closes_arrives_whatever_happens_before_it()
    {
        DataTests.MasterTest.Write(new KvMasterConst { key = "day_straddle_seconds", value = "14400" });
        KvMasterManager.Initialize();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.BLANK);
        Rest();
        api.Answer = call => call.Path == "/api/user" ? (400, """{"action":"TITLE"}""") : (200, "{}");
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.UPDATE_PRODUCER_INFO);
        Step(60);
        Assert.Equal(1, UI.DialogCount);

        // The window is still open when another call is refused, the day turns, and a callback throws.
        api.Now += 86_400;
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.UPDATE_PRODUCER_INFO);
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.GET_ITEMS, _ => throw new InvalidOperationException("a page that is gone"));
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.GET_CARDS, _ => log.Add("saved"));
        // No Step follows: Finish itself has to work off the queue, past the open window and the
        // exception, before it returns.
        KvAPIManager.Finish();
        Assert.Equal(["saved"], log);
    }

    /// <summary>So many that some still wait or run when the button is pressed.</summary>
    [Theory]
    [InlineData("common/retry", 40), InlineData("common/go_to_title", 0)]
    public void Failed_downloads_share_one_window(string button, int expected)
    {
        const int files = 20, backlog = 400;
        bool isBack = false;
        // A null leaves the request without a reply until the server is back.
        api.Server.Answer = _ => isBack ? FakeServer.Reply(200, "file") : null;
        // Each of the 20 addresses is asked for twice, and each request must get its own callback,
        // 40 in all.
        for (int i = 0; i < 2 * files; i++) KvAPIManager.Download(api.Server.Url + i % files, _ => log.Add("file"));
        if (expected == 0)
            for (int i = 0; i < backlog; i++) KvAPIManager.Download($"no address {i}", _ => log.Add("never"));
        Step(20);
        Assert.Equal(1, UI.DialogCount);
        // The server is back before the button is pressed. After the title, then, a count of 0
        // means that the downloads were dropped, not that they failed again.
        isBack = true;
        Driver.Touch(button);
        Step(90);
        Assert.Equal((expected, 0), (log.Count, UI.DialogCount));
    }

    /// <summary>Without a key or a login nothing goes on, so that it must neither be taken for done nor asked for without end.</summary>
    [Theory]
    [InlineData("/api/secret"), InlineData("/api/auth/login")]
    public void An_empty_answer_is_asked_for_again(string path)
    {
        // With a saved user the login goes ahead without signing up first.
        KvDef.SaveUserId(42, Convert.ToBase64String("word:name"u8));
        int tries = 0;
        api.Answer = _ => (200, """{"accessToken":"token"}""");
        // Only requests for the tested path raise tries, and only the first of them gets the empty
        // answer.
        api.Spoil = (call, bytes) =>
            call.Path == path && ++tries == 1 ? FakeServer.Reply(200, "{}", "Content-Type: application/json") : bytes;
        KvAPIManager.ReqLogin(() => log.Add("in"));
        Step(120);
        // After 120 steps there has been one try: the game neither goes on nor repeats the request
        // until the button is pressed.
        Assert.Equal((0, 1), (log.Count, tries));
        Driver.Touch("common/retry");
        Step(150);
        Assert.Equal((1, 2), (log.Count, tries));
    }
}
