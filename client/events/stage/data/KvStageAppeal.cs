/*
 * Plain arithmetic from a card's parameters to a rank: OfCard boosts and sums three parameters,
 * OfPerformance scales a card's appeal by motivation and a coefficient, and RankOf grades a score
 * against a quest's minimums.
 */
namespace Troupe.Client;

/// <summary>How a stage is scored. The client's forecast and the server share these rules.</summary>
public static class KvStageAppeal
{
    public static int OfCard(int sSpecialPercent, int sVocal, int sDance, int sVisual)
    {
        float coefficient = KvDef.CalcEventSpecialEffectCoefficient(sSpecialPercent);
        // Each parameter is rounded up before the sum: with a coefficient of 1.5, the values 1, 1
        // and 1 give 2 + 2 + 2 = 6, while rounding the total would give 5.
        return Boost(sVocal, coefficient) + Boost(sDance, coefficient) + Boost(sVisual, coefficient);
    }

    public static int OfPerformance(int sCardAppeal, int sMotivation, float fCoefficient) =>
        (int)MathF.Ceiling((1 + KvMotivation.ConvertToClamped01(sMotivation)) * sCardAppeal * fCoefficient);

    public static int Boost(int sAppeal, float fCoefficient) => (int)MathF.Ceiling(fCoefficient * sAppeal);

    /// <summary>
    /// A minimum belongs to the higher rank, so a score equal to rankAMinScore is already A. The
    /// tests run upwards and rely on ascending minimums.
    /// </summary>
    public static KvDef.eVOLTAGE_RANK RankOf(int sScore, KvMasterEventQuest pQuest) =>
        sScore < pQuest.rankAMinScore ? KvDef.eVOLTAGE_RANK.B
        : sScore < pQuest.rankSMinScore ? KvDef.eVOLTAGE_RANK.A
        : sScore < pQuest.rankSsMinScore ? KvDef.eVOLTAGE_RANK.S : KvDef.eVOLTAGE_RANK.SS;
}
