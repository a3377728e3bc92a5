/*
 * Turns each poll into master rows and adds the share messages and rule pages that the polls have
 * in common. All calls RowsOf for each poll, which yields the poll's own row, then its company,
 * then each motif followed by its roles. Ids calculated by Poll tie these rows together, while
 * Production supplies the texts and picture paths. Examine checks the finished rows for their
 * ticket items and pictures.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Tables;
using static Troupe.World.VotePhase;

namespace Troupe.World.Vote;

/// <summary>Every poll with its motifs, roles and company, and what all of them share: rules and words to post.</summary>
internal sealed class VoteRows : IRows
{
    /// <summary>
    /// The posting ids are written both to the messages and to each poll's row, so they must stay
    /// the same in both. Priorities count down from Top: the first entry of a list gets 100, the
    /// second 99.
    /// </summary>
    private const int MotifPosting = 900_001, CastPosting = 900_002, Top = 100;

    /// <summary>The page for the time before the first vote stands among the rules of the house.</summary>
    private static readonly (int Vote, string Picture, string Text)[] Pages =
    [
        (1, "drama", "三つのモチーフから、舞台で見たい物語をえらんで投票しましょう。\n投票券は、プロデュースを終えたときと、期間限定ミッションでもらえます。"),
        (2, "drama", "物語が決まりました。つぎはキャストです！\nアイドルと役を順にタップして、すべての役をうめましょう。"),
    ];

    public IEnumerable<KvMasterData> All() =>
    [
        .. Poll.All.SelectMany(RowsOf),
        new KvMasterShareMessages { keyId = MotifPosting, message = "つぎの舞台は、この物語に一票！ #Troupe" },
        new KvMasterShareMessages { keyId = CastPosting, message = "このキャストで見てみたい！ #Troupe" },
        .. Pages.Select(page => new KvMasterDescriptions
        {
            eventType = KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.DRAMA_ON_STAGE),
            eventId = page.Vote, imagePath = Pictures.Rule(page.Picture), description = page.Text,
        }),
    ];

    public void Examine(Check check)
    {
        // The tickets are not among the rows made here, so both ids are looked up in
        // KvMasterItems.
        check.Row<KvMasterDramaOnStage, KvMasterItems>(x => x.motifVoteItemId);
        check.Row<KvMasterDramaOnStage, KvMasterItems>(x => x.castVoteItemId);
        check.Pictures<KvMasterDramaOnStage>(
            x => [x.motifLogoImagePath, x.castLogoImagePath, x.motifBackgroundImagePath, x.castBackgroundImagePath]);
        // A motif's row knows its poll only by id. As Poll.Id is the round's number,
        // Calendar.Votes leads back to the round, and from there to the production whose company
        // needs an actor picture each.
        check.Pictures<KvMasterDramaOnStageMotif>(x =>
        [
            x.relationshipImagePath, x.castedImagePath,
            .. new Poll(Calendar.Votes[x.dramaOnStageId]).Production.Company.Select(idol => x.GetActorImagePath(idol.Id)),
        ]);
    }

    private static IEnumerable<KvMasterData> RowsOf(Poll poll)
    {
        var play = poll.Production;
        // The motif vote ends at the very moment the cast vote opens, the same one at which
        // Poll.IsForCast turns true, so there is neither gap nor overlap. The cast vote lasts
        // until the round's end.
        yield return new KvMasterDramaOnStage
        {
            keyId = poll.Id, title = play.Title, motifVoteItemId = Poll.MotifTicket, castVoteItemId = Poll.CastTicket,
            motifLogoImagePath = play.Picture("logo", false), motifBackgroundImagePath = play.Picture("bg", false),
            castLogoImagePath = play.Picture("logo", true), castBackgroundImagePath = play.Picture("bg", true),
            motifShareMessageId = MotifPosting, castShareMessageId = CastPosting,
            motifOpenAt = poll.StartOf(false, Announced), motifVoteStartAt = poll.StartOf(false, Voting),
            motifMidAggregateAt = poll.StartOf(false, MidCount), motifMidResultOpenAt = poll.StartOf(false, MidResult),
            motifLastAggregateAt = poll.StartOf(false, LastCount), motifLastResultOpenAt = poll.StartOf(false, Result),
            motifEndAt = poll.StartOf(true, Announced),
            castOpenAt = poll.StartOf(true, Announced), castVoteStartAt = poll.StartOf(true, Voting),
            castMidAggregateAt = poll.StartOf(true, MidCount), castMidResultOpenAt = poll.StartOf(true, MidResult),
            castLastAggregateAt = poll.StartOf(true, LastCount), castLastResultOpenAt = poll.StartOf(true, Result),
            castEndAt = poll.Round.End,
        };
        foreach (var (i, idol) in play.Company.Index())
            yield return new KvMasterDramaOnStageCharacter { dramaOnStageId = poll.Id, characterId = idol.Id, priority = Top - i };
        // In poll 64 the first motif has id 641 and its third role 6413. An eleventh motif would
        // get 651, the first of poll 65, and an eleventh role would likewise run into the next
        // motif's.
        foreach (var (m, motif) in play.Motifs.Index())
        {
            // Row builds a new object on each call, so the poll's ids can be set on it here. A
            // shared row would have them overwritten by the next poll on the same production.
            var row = play.Row(m);
            row.keyId = poll.MotifId(m);
            row.dramaOnStageId = poll.Id;
            row.priority = Top - m;
            yield return row;
            foreach (var (r, role) in motif.Roles.Index())
                yield return new KvMasterDramaOnStageCast
                {
                    keyId = poll.RoleId(m, r), motifId = poll.MotifId(m), name = role, priority = Top - r,
                };
        }
    }
}
