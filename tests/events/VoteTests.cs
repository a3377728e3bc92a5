/*
 * Plays the motif and cast polls from the vote screen down to the count. Most tests start the
 * driver at a named moment of the calendar, tap through the dialogs and compare what the screen
 * tells with what the server holds. Others skip the screen and call the server's votes, the
 * electorate or the run rewards directly, since refusals, phases and tickets need no touches. The
 * numbers lean on a player who starts the poll with 30 tickets.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Vote;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.EventTests;

public sealed class VoteTests : GameTest
{
    private const string Role = nameof(KvDramaOnStageSelectCastItem), Idol = nameof(KvDramaOnStageSelectCharacterItem);

    /// <summary>
    /// Read from the server at each use, so a vote that only the client believes in does not show
    /// here. Ballots counts the votes cast, however many tickets each one took.
    /// </summary>
    private (int Ballots, long Tickets) Cast =>
        Driver.Ask(server => (server.Player.Ballots.Count, server.Get<Wallet>().Held(server.Visit, "Item", Poll.MotifTicket)));

    private static Poll PollAt(string moment) => Poll.At(Calendar.Moments[moment])!;

    /// <summary>
    /// Stops one tap before the vote is sent: the first okButton leads to the quantity, addButton
    /// raises it from 1 to 2, and the second okButton asks for confirmation. The next okButton
    /// sends the vote.
    /// </summary>
    private Driver Confirming(string at = "motif-voting") =>
        Driver.StartAtVote(at).Tap("openVoteDialog", "okButton", "addButton", "okButton");

    [Fact]
    public void A_vote_counts_once_through_a_double_tap_the_back_key_and_a_lost_answer()
    {
        // Looked up before the first touch, because the second tap goes to bare coordinates and so
        // lands even when the button no longer takes input. The position counts from the point
        // (667, 375).
        var at = Confirming().Find("okButton").Position;
        Driver.LoseAnswer(DRAMA_ON_STAGE_MOTIFS).Touch("okButton").TapAt(667 + at.X, 375 + at.Y).Rest().Tap("common/retry")
            .Expect("モチーフに2票").CloseDialogs();
        // One ballot of two votes: 30 tickets become 28. A retry or second tap that was counted
        // again would show as two ballots and 26.
        Assert.Equal((1, 28), Cast);
        Assert.Equal("28", Driver.TextOf("quantityOfVotes"));

        // Nothing is added this time, so one vote goes out, and the back key comes while its
        // answer is pending. 28 tickets become 27.
        Driver.Tap("openVoteDialog", "okButton", "okButton").Touch("okButton").Back().Expect("モチーフに1票").CloseDialogs();
        Assert.Equal((2, 27), Cast);
    }

    [Fact]
    public void The_screen_that_is_ready_under_an_error_window_shows_after_the_retry() =>
        Driver.StartAtVote(VoteScenarios.InLaterPoll("cast-result", 1)).GoHome().LoseAnswer(DRAMA_ON_STAGE_CASTS_MID_RESULT)
            .Open(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE).Tap("common/retry").Expect("KvDramaOnStageCurtainCallPlate").Rest();

    [Fact]
    public void Killed_before_its_answer_a_vote_counts_once()
    {
        // The server has counted the vote, but the client is restarted before it hears so. The
        // text on the reopened screen can therefore only be right if it comes from the server's
        // state.
        Confirming().LoseAnswer(DRAMA_ON_STAGE_MOTIFS).Touch("okButton").Expect("common/retry").Restart().GoHome()
            .Open(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE);
        Assert.Equal(((1, 28), "28"), (Cast, Driver.TextOf("quantityOfVotes")));
    }

    [Fact]
    public void Too_few_tickets_keep_the_dialog_and_a_vote_that_has_closed_leads_home()
    {
        // Two hours before the last count the poll still takes votes, and one hour later it does
        // not. Taking 29 of the 30 tickets leaves 1, too few for the 2 chosen.
        Confirming(Calendar.Moment("motif-last-count").AddHours(-2).ToString("yyyy-MM-dd HH:mm", KvDef.Culture))
            .Change(server => server.Player.AddItem(Poll.MotifTicket, -29)).Tap("okButton").Expect("投票券が足りません")
            .Tap("DialogErrorMessageWindow > common/cancel_button").Tap("cancelButton");
        Assert.Equal("2", Driver.TextOf("quantityText"));

        // Lowering the quantity to 1 makes the vote payable, so the passing hour is the only
        // reason left for a refusal.
        Driver.Tap("removeButton", "okButton").Pass(TimeSpan.FromHours(1)).Tap("okButton").Expect("受付は終了").Tap("common/to_mydesk");
        Assert.Equal((0, 1), Cast);
        // The chosen motif is static and outlives its dialog, so it must be back at 0 after the
        // way home.
        Assert.Equal(0, KvDialogDramaOnStageSelectMotif.SelectMotifId);
    }

    [Fact]
    public void Taps_assign_move_swap_and_free_idols()
    {
        Driver.StartAtVote(VoteScenarios.InLaterPoll("cast-voting", 1)).Tap("openVoteDialog");
        var roles = Driver.Find("castGroup").Get<KvDramaOnStageSelectCastGroup>()!.CastItems;
        var idols = KvScreenDramaOnStage.TargetCharacters.ToList();
        // Letters are idols, digits roles; then who holds the first three roles.
        (string Taps, string Holders)[] steps =
        [
            ("a0", "a--"), ("1b", "ab-"), ("01", "ba-"), ("12", "b-a"), ("0a", "a--"), ("12c", "a-c"), ("a", "--c"), ("bc1", "-c-"),
            ("bb0a", "ac-"), ("b1", "ab-"),
        ];
        // The steps build on each other. From "ba-", the taps "12" move the idol of role 1 to the
        // empty role 2, giving "b-a"; then "0a" brings a to role 0 and frees b, giving "a--".
        foreach (var (taps, holders) in steps)
        {
            foreach (char tap in taps) Driver.Tap(char.IsDigit(tap) ? $"{Role}[{tap}]" : $"{Idol}[{tap - 'a'}]");
            Assert.Equal(holders, string.Concat(roles.Take(3).Select(
                role => role.GetMasterCharacter() is { } idol ? (char)('a' + idols.IndexOf(idol)) : '-')));
        }
        // Picked one after the other, the second of two idols leaves her role.
        Driver.CloseDialogs().Tap("openVoteDialog").FillRoles();
        Assert.True(IsComplete());
        // With all roles filled, the last idol is picked and then the first, who holds a role. The
        // second tap frees that role, and the OK button goes dead.
        Driver.Tap($"{Idol}[{idols.Count - 1}]", $"{Idol}[0]");
        Assert.False(IsComplete());

        bool IsComplete() => Driver.Find("okButton").Get<KvButtonFast>()!.Enabled;
    }

    [Fact]
    public void A_cast_needs_every_role_once_and_different_idols_of_the_company() => Driver.StartAtVote("cast-voting").Change(server =>
    {
        var votes = server.Get<Votes>();
        int[] roles = votes.Current(server.Visit).castIds, company = [.. PollAt("cast-voting").Production.Company.Select(idol => idol.Id)];
        // Zip stops at the shorter list, so the whole company can be passed for fewer roles, and
        // an idol put in front shifts the others by one role.
        void Vote(int[] castIds, int[] idols, int quantity = 1) => votes.VoteForCast(server.Visit, new()
        {
            quantity = quantity,
            castings = [.. castIds.Zip(idols, (role, idol) =>
                new KvRequestDramaOnStageCastingContent { castId = role, characterId = idol })],
        });
        Assert.All<Action>(
        [
            () => Vote(roles[1..], company), () => Vote([roles[1], .. roles[1..]], company), () => Vote(roles, [company[0], .. company]),
            () => Vote(roles, [45, .. company]), () => Vote(roles, company, 0), () => Vote(roles, company, -1),
            () => Vote(roles, company, 31),
            () => votes.VoteForMotif(server.Visit, new() { motifId = votes.Current(server.Visit).motifIds[0], quantity = 1 }),
        ], vote => Assert.Throws<Refusal>(vote));
        // The same cast passes with 30 votes where 31 were refused. The single entry in the
        // history shows that none of the eight refusals left a vote behind.
        Vote(roles, company, 30);
        Assert.Single(votes.CastHistory(server.Visit).votes);
    });

    [Fact]
    public void The_players_votes_can_turn_the_result_but_not_a_count_that_lies_behind_them_nor_the_next_poll()
    {
        var poll = PollAt("motif-voting");
        var player = new Player();
        var mid = Electorate.CountMotifs(poll, player, VotePhase.MidCount);
        var last = Electorate.CountMotifs(poll, player, VotePhase.LastCount);
        // One vote more than the gap lifts the last motif over the first: with 500 against 200,
        // 301 votes make 501. The ballot is dated after the mid count, which must stay as it was.
        player.Ballots.Add(new(last[^1].Motif, [], last[0].Votes - last[^1].Votes + 1, Calendar.Moments["motif-mid-result"]));
        Assert.Equal(last[^1].Motif, Electorate.ElectedMotif(poll, player));
        Assert.Equal(mid, Electorate.CountMotifs(poll, player, VotePhase.MidCount));
        int[] cast = [.. poll.Production.Company.Take(Electorate.LeadingCast(poll, player, VotePhase.MidCount).Length).Select(idol => idol.Id)];
        // Dated just before the last count of the cast begins, so this ballot weighs there but not
        // in the mid count.
        player.Ballots.Add(new(last[^1].Motif, cast, 1_000_000, poll.StartOf(true, VotePhase.LastCount) - 1));
        Assert.Equal(cast, Electorate.LeadingCast(poll, player, VotePhase.LastCount));
        Assert.NotEqual(cast, Electorate.LeadingCast(poll, player, VotePhase.MidCount));
        Assert.Empty(Electorate.BallotsOf(Poll.At(poll.Round.End)!, player, false));
        Assert.All(Poll.All.Take(30), later => Assert.DoesNotContain(0, Electorate.LeadingCast(later, player, VotePhase.LastCount)));
    }

    /// <summary>
    /// A ticket of 0 means that the run brings no reward. Motif tickets still come during the mid
    /// count, but none once the last count has begun.
    /// </summary>
    [Theory]
    [InlineData("motif-announced", 0), InlineData("motif-mid-count", Poll.MotifTicket), InlineData("motif-last-count", 0)]
    [InlineData("cast-voting", Poll.CastTicket), InlineData("cast-result", 0)]
    public void A_run_brings_the_tickets_of_the_vote_that_is_on(string moment, int ticket) =>
        Assert.Equal(ticket, Votes.RewardForRun(Calendar.Moments[moment])?.itemId ?? 0);

    [Fact]
    public void Without_a_vote_the_screen_leads_home() => Driver.Start(at: "2024-06-01")
        .Open(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE).Expect("ScreenMyPage");
}
