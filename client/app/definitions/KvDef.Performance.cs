/*
 * Works out the points of a performance effect from its master row, the performer, the deck and
 * the motivation. CalculationPerformanceScore is the entry: a flat effect is raised by motivation
 * alone, while one based on parameters first turns its targets into cards and then sums their
 * parameters in CalcScoreByParam. Event bonuses enter only on that second path. Fractions are
 * rounded up at several steps, so merging or reordering them changes scores.
 */
namespace Troupe.Client;

/// <content>What a card's performance is worth in a live.</content>
public static partial class KvDef
{
    public static KvMasterPerformance? SearchPerformance(int performanceId) =>
        KvMasterManager.GetMasterDataSingle<KvMasterPerformance>(performanceId);

    /// <summary>Null for no effect.</summary>
    public static KvMasterPerformanceEffect? FindPerformanceEffect(int effectId) =>
        effectId == NullPerformanceEffectId ? null : KvMasterManager.GetMasterDataSingle<KvMasterPerformanceEffect>(effectId);

    /// <summary>Whether the effect reaches others than the card itself.</summary>
    public static bool IsPerformanceEffectMultipleTarget(KvMasterPerformanceEffect pEffect) =>
        pEffect.GetEffectTarget().characters is [not (int)ePERFORMANCE_TARGET.MY_SELF, ..];

    /// <summary>
    /// Returns a new list in deck order, empty when no card has the element.
    /// </summary>
    public static List<KvUserCard> FilterDeckCardByElement(eCHARATYPE eElement, IEnumerable<KvUserCard> pCards) =>
        [.. pCards.Where(card => card.GetMasterCard().FindElement() == (int)eElement)];

    /// <summary>The cards that a target means.</summary>
    public static List<KvUserCard> FilterPerfEffectTargetCard(ePERFORMANCE_TARGET eTarget, KvUserCard pPerformer,
        IEnumerable<KvUserCard> pDeckCards) =>
        eTarget switch
        {
            ePERFORMANCE_TARGET.MY_SELF => [pPerformer],
            ePERFORMANCE_TARGET.DECK_ALL => [.. pDeckCards],
            ePERFORMANCE_TARGET.PHYSICAL => FilterDeckCardByElement(eCHARATYPE.PHYSICAL, pDeckCards),
            ePERFORMANCE_TARGET.INTELLI => FilterDeckCardByElement(eCHARATYPE.INTELLI, pDeckCards),
            ePERFORMANCE_TARGET.MENTAL => FilterDeckCardByElement(eCHARATYPE.MENTAL, pDeckCards),
            _ => [],
        };

    /// <summary>
    /// A factor rather than an addition: 0 percent gives 1, and a percent equal to
    /// BaseMarathonSpecialPercent gives 2.
    /// </summary>
    public static float CalcEventSpecialEffectCoefficient(int percent) => percent / BaseMarathonSpecialPercent + 1;

    /// <summary>What an event adds to the card; 1 outside of events.</summary>
    public static float CalcEventSpecialEffectCoefficient(KvUserCard pCard, eLIVE_TYPE eLiveType, int eventId) =>
        eventId > 0 && eLiveType == eLIVE_TYPE.MARATHON_EVENT
            ? CalcEventSpecialEffectCoefficient(KvMasterDataUtility.GetMarathonSpecialEffectPercent(pCard, eventId)) : 1;

    /// <summary>The sum of the cards' parameters, each raised by event and motivation. A card that stands twice counts twice.</summary>
    public static int CalcScoreByParam(IReadOnlyCollection<KvUserCard> pCards, IEnumerable<int> pAttributes,
        float fMotivationCoefficient, eLIVE_TYPE eLiveType, int eventId)
    {
        int sum = 0;
        foreach (int attribute in pAttributes)
        {
            // The cards are walked once for each attribute, so an attribute listed twice counts
            // twice, and an unknown one adds 0.
            foreach (var card in pCards)
            {
                int parameter = (ePARAM_ATTRIBUTE)attribute switch
                {
                    ePARAM_ATTRIBUTE.VOCAL => card.CalculateVocal(card.level),
                    ePARAM_ATTRIBUTE.DANCE => card.CalculateDance(card.level),
                    ePARAM_ATTRIBUTE.VISUAL => card.CalculateVisual(card.level),
                    _ => 0,
                };
                // Rounded up before motivation is applied, and again after it. A parameter of 101
                // with factor 1.5 gives 152, and with motivation 1 adds 304; without this first
                // rounding it would be 303.
                float raised = MathF.Ceiling(CalcEventSpecialEffectCoefficient(card, eLiveType, eventId) * parameter);
                sum += (int)MathF.Ceiling(raised * fMotivationCoefficient + raised);
            }
        }
        return sum;
    }

    /// <summary>The points of one effect, which must exist.</summary>
    public static int CalculationPerformanceScore(int effectId, KvUserCard pPerformer, IReadOnlyCollection<KvUserCard> pDeckCards,
        float fMotivation, eLIVE_TYPE eLiveType, int eventId)
    {
        var effect = FindPerformanceEffect(effectId)!;
        // Becomes a share of the maximum: at full motivation it is 1 and doubles the value, at 0
        // it adds nothing.
        float motivation = fMotivation / MaxMotivationNum;
        // Every type but SCORE_UP_BY_PARAM ends here without looking at cards or event: a value of
        // 300 at half motivation gives 450. An unknown type text throws.
        if (GetPerformanceEffectTypeEnum(effect.type) != ePERFORMANCE_TYPE.SCORE_UP_BY_PARAM)
            return (int)MathF.Ceiling(motivation * effect.value + effect.value);
        var target = effect.GetEffectTarget();
        // Targets are joined without removing duplicates, so a performer meant by both MY_SELF and
        // DECK_ALL is in the list twice if the deck holds it.
        var cards = target.characters
            .SelectMany(x => FilterPerfEffectTargetCard((ePERFORMANCE_TARGET)x, pPerformer, pDeckCards)).ToList();
        // Here the value is a percentage of the parameter sum: 150 with a sum of 1000 gives 1500.
        // Motivation is already in the sum and must not be applied again. No matching cards give
        // 0.
        return (int)MathF.Ceiling(
            effect.value / 100f * CalcScoreByParam(cards, target.attributes, motivation, eLiveType, eventId));
    }
}
