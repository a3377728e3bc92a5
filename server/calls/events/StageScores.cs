/*
 * Turns a unit's cards into scores, one entry for each card and one more for whoever performs.
 * OfMember splits a card's strength into the plain part and what the event's bonus adds, and
 * OfPerformance does the same for a performance. OfAttempt then boosts the parts, while
 * OfEventStage adds everybody's motivation and picks the performer itself. Cards, scores and
 * motivations must share their order, since one slot indexes them all.
 */
using Troupe.Client;
using Troupe.World.Events;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>What a unit scores on a stage, as the client's forecast has it.</summary>
internal sealed class StageScores(GameData data, Marathons marathons)
{
    /// <summary>An attempt at a challenge or an encore. Motivation counts for the performer alone.</summary>
    /// <param name="performer">Her slot; -1 after the first attempt, when nobody performs.</param>
    public KvResponseEventStageResultInfo OfAttempt(Holding holding, eEVENT_STAGE_TYPE type, List<KvResponseCard> cards, int[] motivations,
        int performer, KvMasterMarathonBoosts boost)
    {
        var scores = cards.ConvertAll(card => OfMember(holding, card));
        // Added before the boost, because the performance is worked out from the member's
        // unboosted score; afterwards it would be boosted twice.
        if (performer >= 0) scores.Add(OfPerformance(type, cards[performer], scores[performer], motivations[performer]));
        int whole = 0, boosted = 0;
        foreach (var score in scores)
        {
            score.cardScore = Boosted(score.cardScore);
            score.specialScore = Boosted(score.specialScore);
            score.performanceCardScore = Boosted(score.performanceCardScore);
            score.specialPerformanceScore = Boosted(score.specialPerformanceScore);
        }
        return new()
        {
            scores = scores, totalScore = boosted, boost = new() { id = (int)boost.keyId, coefficient = boost.coefficient },
        };

        // The forecast boosts the sum, so all the parts together are rounded once.
        int Boosted(int appeal)
        {
            // Each part gets what it adds to the boosted running sum, so the parts add up to
            // totalScore exactly. If a boost of 1.5 rounds down, parts of 3 and 3 become 4 and 5,
            // not 4 and 4.
            int before = boosted;
            whole += appeal;
            boosted = KvStageAppeal.Boost(whole, boost.coefficient);
            return boosted - before;
        }
    }

    /// <summary>The stage that ends a run. Everybody's motivation counts, and whoever has the most closes the show.</summary>
    public KvResponseEventStageResultInfo OfEventStage(Holding holding, List<KvResponseCard> cards, int[] motivations)
    {
        var scores = cards.ConvertAll(card => OfMember(holding, card));
        foreach (var (score, motivation) in scores.Zip(motivations))
        {
            // Multiplied before the division, which drops the remainder: 1,050 at a motivation of
            // 33 gives 346.
            score.performanceCardScore = score.cardScore * motivation / 100;
            score.specialPerformanceScore = score.specialScore * motivation / 100;
        }
        // Motivation decides, then the score; if both are equal, the earlier slot wins. There must
        // be at least one card.
        int star = Enumerable.Range(0, cards.Count).MaxBy(slot => (motivations[slot], scores[slot].GetScore()));
        scores.Add(OfPerformance(eEVENT_STAGE_TYPE.EVENT_STAGE, cards[star], scores[star], motivations[star]));
        return new() { scores = scores, totalScore = Total(scores) };
    }

    private KvResponseEventStageScore OfMember(Holding holding, KvResponseCard card)
    {
        var (vocal, dance, visual) = data.ParametersOf(card);
        int strength = vocal + dance + visual;
        int favoured = KvStageAppeal.OfCard(marathons.BonusOf(holding, card, MarathonSpecialType.Appeal), vocal, dance, visual);
        // The bonus is kept apart as a difference: a strength of 1,000 raised to 1,100 gives 1,000
        // and 100.
        return new() { userCardId = (long)card.id, cardScore = strength, specialScore = favoured - strength };
    }

    private KvResponseEventStageScore OfPerformance(eEVENT_STAGE_TYPE type, KvResponseCard card, KvResponseEventStageScore own,
        int motivation)
    {
        int rarity = data.Find<KvMasterCard>(card.cardId)!.rarity;
        // There must be a row for the stage type, the rarity and the changed state of the card;
        // First throws without one.
        float coefficient = data.Rows<KvMasterMarathonPerformanceCoefficients>()
            .First(row => row.targetType == (int)type && row.rarity == rarity && row.IsChenged() == card.isChanged).coefficient;
        // Worked out without the bonus first; the special share is what the whole score would
        // bring beyond that.
        int alone = KvStageAppeal.OfPerformance(own.cardScore, motivation, coefficient);
        return new()
        {
            userCardId = own.userCardId, performanceCardScore = alone,
            specialPerformanceScore = KvStageAppeal.OfPerformance(own.GetScore(), motivation, coefficient) - alone,
        };
    }

    private static int Total(List<KvResponseEventStageScore> scores) => scores.Sum(score => score.GetScore() + score.GetPerformanceScore());
}
