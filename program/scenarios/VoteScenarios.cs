/*
 * Plays the vote from the home banner to the curtain call, with a motif vote and a cast vote.
 * StartAtVote sets the clock and hands out tickets before it opens the voting screen, so the phase
 * on show follows from the moment it is given. InLaterPoll moves such a moment on by whole rounds
 * of the polls, counting one second for each entry of Calendar.Votes. FillRoles and TurnToBanner
 * ask the server for numbers that depend on the current poll or the home screen.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Vote;

namespace Troupe;

/// <summary>The vote on the next play, in each of its phases.</summary>
internal static class VoteScenarios
{
    /// <summary>At the voting screen, past its rules, with so many tickets of both kinds.</summary>
    internal static Driver StartAtVote(this Driver game, string at, int tickets = 30, Action<Backstage>? prepare = null) => game
        .Start(at: at, prepare: server =>
        {
            // Zero adds nothing, which is what WithoutTickets asks for. The caller's own
            // preparation runs afterwards and so sees the tickets.
            if (tickets > 0) Array.ForEach([Poll.MotifTicket, Poll.CastTicket], ticket => server.Player.AddItem(ticket, tickets));
            prepare?.Invoke(server);
        })
        .Open(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE).CloseDialogs();

    /// <summary>Gives the first idols the roles, in order.</summary>
    internal static Driver FillRoles(this Driver game)
    {
        // The number of roles comes from the current poll, so a poll with three roles gets three
        // pairs of taps, 0 to 2. The voting dialog must be open already.
        foreach (int i in Enumerable.Range(0, game.Ask(server => server.Get<Votes>().Current(server.Visit).castIds.Length)))
            game.Tap($"KvDramaOnStageSelectCharacterItem[{i}]", $"KvDramaOnStageSelectCastItem[{i}]");
        return game;
    }

    /// <summary>
    /// Needs the home screen with the first banner in front.
    /// </summary>
    internal static Driver TurnToBanner(this Driver game, string link)
    {
        // The position follows the server's order. A banner at index 2 takes two drags; an unknown
        // link gives -1 and so no drag at all.
        int place = game.Ask(server => server.Get<Home>().Desk(server.Visit).banners.FindIndex(banner => banner.linkTo == link));
        for (int i = 0; i < place; i++) game.Drag("gloabalBannerParent", -200, 0).Wait(0.8);
        return game;
    }

    /// <summary>Each has a company of its own.</summary>
    internal static string InLaterPoll(string moment, int polls) =>
        Calendar.Moment(moment).AddSeconds(polls * Calendar.Votes.Length).ToString("yyyy-MM-dd HH:mm", KvDef.Culture);

    /// <summary>
    /// Comes in by the banner rather than by StartAtVote, so the rules still stand open and can be
    /// pictured. The quantity begins at one and two taps on addButton make it three, which the
    /// history must show as 3票.
    /// </summary>
    public static void Motif(Driver game) => game.Start(prepare: server => server.Player.AddItem(Poll.MotifTicket, 30))
        .TurnToBanner(Poll.Link).Picture("Banner").Tap("gloabalBannerParent")
        .Expect("ScreenDramaOnStage").Picture("Rules").CloseDialogs().Picture("Top").Tap("prevButton", "openSynopsisDialog")
        .Picture("Synopsis")
        .Back().Tap("openVoteDialog").Picture("Select").Tap("okButton", "addButton", "addButton").Picture("Quantity")
        .Tap("okButton").Picture("Confirm").Tap("okButton").Picture("Complete").Tap("shareButton").Expect("share/title").CloseDialogs()
        .Tap("voteHitstoryButton").Expect("3票").Picture("History").Tap("revoteButton").Expect("DialogDramaOnStageSelectMotif").Back().Back()
        .Expect("ScreenMyPage");

    /// <summary>
    /// One round later than the named moment. Some picks are made out of order and left with Back,
    /// then FillRoles makes a full set. Holding addButton raises the number without single taps,
    /// and the last four okButton taps carry a second vote through.
    /// </summary>
    public static void Cast(Driver game) =>
        game.StartAtVote(InLaterPoll("cast-mid-result", 1)).Picture("Top").Tap("midResultButton").Picture("Mid").Back()
        .Tap("openVoteDialog", "KvDramaOnStageSelectCastItem[1]", "KvDramaOnStageSelectCharacterItem[1]",
            "KvDramaOnStageSelectCharacterItem[0]")
        .Picture("Picking").Back().Tap("openVoteDialog").FillRoles().Tap("okButton").Hold("addButton", 0.7).Tap("okButton")
        .Picture("Confirm").Tap("okButton").Picture("Complete").Tap("shareButton").CloseDialogs()
        .Tap("voteHitstoryButton").Picture("History").Tap("revoteButton").Picture("Again")
        .Tap("okButton", "okButton", "okButton", "okButton");

    /// <summary>
    /// Two rounds on, with no tickets: the history must be empty and the attempt to vote is
    /// pictured as "None". From there it follows the ways to an idol's file and to the missions
    /// that give tickets, returning each time.
    /// </summary>
    public static void WithoutTickets(Driver game) => game.StartAtVote(InLaterPoll("motif-mid-result", 2), tickets: 0).Picture("Top")
        .Tap("midResultButton").Picture("Mid").Back().Tap("voteHitstoryButton").Expect("drama_on_stage/history/empty_list").Back()
        .Tap("openVoteDialog", "okButton").Picture("None").Back().Tap("KvDramaOnStageUnitView > iconBg[1]").Expect("KvScreenIdolFileGroup")
        .Back().Tap("openCollectVotes").Picture("Collect").Tap("mission").ScrollTo("客席の声をあつめて").Picture("Missions")
        .Back().Expect("ScreenDramaOnStage");

    /// <summary>
    /// The moment is named without InLaterPoll, so this is the first round; voting is announced but
    /// has yet to begin.
    /// </summary>
    public static void Announced(Driver game) => game.StartAtVote("motif-announced").Expect("から投票開始");

    /// <summary>
    /// While the last votes are counted, the button to vote must be gone.
    /// </summary>
    public static void Counting(Driver game) => game.StartAtVote("motif-last-count").ExpectNo("openVoteDialog");

    public static void Elected(Driver game) => game.StartAtVote("motif-result").Expect("drama_on_stage/top/elected");

    /// <summary>
    /// The result of a cast vote must bring the curtain call plate along with it.
    /// </summary>
    public static void CurtainCall(Driver game) =>
        game.StartAtVote(InLaterPoll("cast-result", 1)).Expect("drama_on_stage/top/result").Expect("KvDramaOnStageCurtainCallPlate");
}
