/*
 * Takes votes, shows results and lists past ballots for the poll that runs at the time of the
 * visit. The poll's timetable governs it all: Open lets a vote through only while that round takes
 * votes, and Counted lets results through from the mid result on. Both kinds of vote end in Cast,
 * which takes the tickets and stores a Ballot on the player. Ballots hold positions, a motif's
 * index and idols in the order of its roles, and are turned into ids when shown.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Vote;

namespace Troupe.Server;

/// <summary>The vote on the next play: first on its motif, then on the elected motif's cast.</summary>
internal sealed class Votes(Wallet wallet) : IAttraction
{
    private const int TicketsForARun = 5;

    /// <summary>What a finished run brings at that time; null while no vote is taken.</summary>
    public static KvResponseWorkUpdateReward? RewardForRun(long now) =>
        Poll.At(now) is { } poll && poll.TakesVotes(poll.IsForCast(now), now)
            ? new() { itemType = "Item", itemId = TicketOf(poll.IsForCast(now)), quantity = TicketsForARun } : null;

    public IEnumerable<KvResponseMyDeskBanner> Banners(Visit visit) => Poll.At(visit.Now) is not { } poll ? [] :
    [
        new()
        {
            imagePath = poll.Production.Picture("home", poll.IsForCast(visit.Now)),
            linkTo = Poll.Link,
        },
    ];

    [Serves(DRAMA_ON_STAGE_CURRENT)]
    public KvResponseDramaOnStageCurrent Current(Visit visit)
    {
        // Without a poll the client gets an empty answer rather than a refusal, and the player is
        // not moved to the poll's page.
        if (Poll.At(visit.Now) is not { } poll) return new();
        visit.Player.GoTo(Poll.Link, visit.Now);
        // The result of the motif round decides this, in the cast round as well. What is elected
        // is an index into the motifs, so index 0 is a real motif, whereas an electedMotifId of 0
        // in the answer tells that none is elected yet.
        bool forCast = poll.IsForCast(visit.Now), isElected = visit.Now >= poll.StartOf(false, VotePhase.Result);
        int elected = isElected ? Electorate.ElectedMotif(poll, visit.Player) : 0;
        return new()
        {
            motifIds = [.. poll.Production.Motifs.Select((_, motif) => poll.MotifId(motif))],
            castIds = forCast ? RoleIds(poll, elected) : [],
            electedMotifId = isElected ? poll.MotifId(elected) : 0,
            midResultOpenable = visit.Now >= poll.StartOf(forCast, VotePhase.MidResult),
            lastResultOpenable = visit.Now >= poll.StartOf(forCast, VotePhase.Result),
            voteItemObtainable = poll.TakesVotes(forCast, visit.Now),
        };
    }

    [Serves(DRAMA_ON_STAGE_MOTIFS)]
    public KvResponseDramaOnStageVote VoteForMotif(Visit visit, KvRequestDramaOnStageMotifs request)
    {
        var poll = Open(visit, forCast: false);
        // Current lists the ids in the order of the production's motifs, so the position found
        // here is the index that a Ballot needs. Calling it also moves the player to the poll's
        // page. An unknown id gives -1 and is refused as if the vote were closed.
        int motif = Array.IndexOf(Current(visit).motifIds, request.motifId);
        return motif < 0 ? throw Closed() : Cast(visit, poll, new(motif, [], request.quantity, visit.Now));
    }

    /// <summary>Each role of the elected motif needs an idol of the company, and nobody plays two.</summary>
    [Serves(DRAMA_ON_STAGE_CASTS)]
    public KvResponseDramaOnStageVote VoteForCast(Visit visit, KvRequestDramaOnStageCasts request)
    {
        var poll = Open(visit, forCast: true);
        int motif = Electorate.ElectedMotif(poll, visit.Player);
        // Sorting by role makes the order of the request irrelevant and puts the idols in the
        // order of RoleIds, by which CastHistory later pairs them again. Missing castings are
        // treated as an empty list.
        var castings = (request.castings ?? []).OrderBy(casting => casting.castId).ToList();
        int[] idols = [.. castings.Select(casting => casting.characterId)];
        // The sequences match only if each role is named exactly once. Intersect yields distinct
        // members of the company, so idols 3 and 3 come back as one, not two, and are refused; an
        // outsider shortens the count likewise.
        if (!castings.Select(casting => casting.castId).SequenceEqual(RoleIds(poll, motif))
            || idols.Intersect(poll.Production.Company.Select(idol => idol.Id)).Count() != idols.Length)
            throw Refusal.ToHome("このキャストには投票できません。");
        return Cast(visit, poll, new(motif, idols, request.quantity, visit.Now));
    }

    [Serves(DRAMA_ON_STAGE_MOTIFS_HISTORY)]
    public KvResponseDramaOnStageMotifHistory MotifHistory(Visit visit) => new()
    {
        votes = History(visit, false, (poll, ballot) => new KvResponseDramaOnStageMotifHistory.KvMotifHistory
        {
            motifId = poll.MotifId(ballot.Motif), quantity = ballot.Quantity, voteAt = ballot.At,
        }),
    };

    /// <summary>
    /// Roles come from the motif stored on the ballot, and are paired with its idols by position.
    /// </summary>
    [Serves(DRAMA_ON_STAGE_CASTS_HISTORY)]
    public KvResponseDramaOnStageCastHistory CastHistory(Visit visit) => new()
    {
        votes = History(visit, true, (poll, ballot) => new KvResponseDramaOnStageCastHistory.KvCastHistory
        {
            quantity = ballot.Quantity, voteAt = ballot.At,
            castings = [.. RoleIds(poll, ballot.Motif).Zip(ballot.Idols,
                (role, idol) => new KvResponseDramaOnStageCastHistory.KvCasting { castId = role, characterId = idol })],
        }),
    };

    [Serves(DRAMA_ON_STAGE_MOTIFS_MID_RESULT)]
    public KvResponseDramaOnStageMotifMidResult MotifMidResult(Visit visit)
    {
        var poll = Counted(visit, forCast: false);
        var count = Electorate.CountMotifs(poll, visit.Player, VotePhase.MidCount);
        // The rank is one more than the number of motifs with more votes, so equals share a rank:
        // 9, 7, 7 and 4 votes give ranks 1, 2, 2 and 4.
        return new()
        {
            results = [.. count.Select(x => new KvResponseDramaOnStageMotifMidResult.KvMotifResult
            {
                rank = 1 + count.Count(other => other.Votes > x.Votes), motifId = poll.MotifId(x.Motif), totalQuantity = x.Votes,
            })],
        };
    }

    /// <summary>In the end, the final one.</summary>
    [Serves(DRAMA_ON_STAGE_CASTS_MID_RESULT)]
    public KvResponseDramaOnStageCastMidResult CastMidResult(Visit visit)
    {
        var poll = Counted(visit, forCast: true);
        // The client has one call for both stages, so the clock decides which count it gets.
        var counted = visit.Now >= poll.StartOf(true, VotePhase.Result) ? VotePhase.LastCount : VotePhase.MidCount;
        return new()
        {
            results = [.. RoleIds(poll, Electorate.ElectedMotif(poll, visit.Player)).Zip(Electorate.LeadingCast(poll, visit.Player, counted),
                (role, idol) => new KvResponseDramaOnStageCastMidResult.KvCastResult { castId = role, characterId = idol })],
        };
    }

    private static int TicketOf(bool forCast) => forCast ? Poll.CastTicket : Poll.MotifTicket;

    /// <summary>
    /// A role's id is made from its motif and its position, so the order of Roles fixes how
    /// ballots, histories and results are paired.
    /// </summary>
    private static int[] RoleIds(Poll poll, int motif) =>
        [.. poll.Production.Motifs[motif].Roles.Select((_, role) => poll.RoleId(motif, role))];

    private static Refusal Closed() => Refusal.ToHome("この投票の受付は終了しました。");

    /// <summary>
    /// Having no poll at all and asking for the wrong round end in the same refusal.
    /// </summary>
    private static Poll Open(Visit visit, bool forCast) =>
        Poll.At(visit.Now) is { } poll && poll.TakesVotes(forCast, visit.Now) ? poll : throw Closed();

    /// <summary>
    /// There is no upper bound: results stay open after the mid result for as long as this poll is
    /// the current one, which is what lets CastMidResult show the last count.
    /// </summary>
    private static Poll Counted(Visit visit, bool forCast) =>
        Poll.At(visit.Now) is { } poll && visit.Now >= poll.StartOf(forCast, VotePhase.MidResult)
            ? poll : throw Refusal.ToHome("いまは中間発表の期間ではありません。");

    /// <summary>The newest first.</summary>
    private static T[] History<T>(Visit visit, bool forCast, Func<Poll, Ballot, T> show) => Poll.At(visit.Now) is { } poll
        ? [.. Electorate.BallotsOf(poll, visit.Player, forCast).Reverse().Select(ballot => show(poll, ballot))] : [];

    private KvResponseDramaOnStageVote Cast(Visit visit, Poll poll, Ballot ballot)
    {
        var player = visit.Player;
        // A ballot without idols is one for a motif, so the ballot itself tells which ticket pays.
        int ticket = TicketOf(ballot.Idols.Length > 0);
        // A quantity of zero or less is turned away here as well, before it could reach Pay.
        if (ballot.Quantity < 1 || wallet.Held(visit, "Item", ticket) < ballot.Quantity)
            throw Refusal.Decline("投票券が足りません。");
        wallet.Pay(visit, "Item", ticket, ballot.Quantity);
        // Ballots from before this poll's round are cleared out when a new one is cast, so the
        // list does not grow from poll to poll.
        player.Ballots.RemoveAll(old => old.At < poll.Round.Start);
        player.Ballots.Add(ballot);
        return new() { user = new() { item = player.Items.First(item => item.itemId == ticket) } };
    }
}
