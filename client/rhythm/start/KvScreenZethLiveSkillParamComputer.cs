/*
 * Works out how much score or voltage each effect of a card's performance adds. The constructor
 * keeps the deck, motivations, live type, bond and event; the two public Compute methods then find
 * the performance, walk its effects and pass each to ComputeSkillParamInternal with the cards it
 * may count. SetKizuna and SetEventId change only what is computed after them.
 */
namespace Troupe.Client;

/// <summary>What the performances of a deck's cards add in a live.</summary>
public class KvScreenZethLiveSkillParamComputer
{
    /// <summary>The card's own performance, or the special one.</summary>
    public enum ePERFORMANCE_CLASS { SOLO, SP }

    /// <summary>What a guest's performance is worth to the rest of the deck.</summary>
    private const float c_fGUEST_RATE = 0.8333333f;

    private readonly KvUserDeck? mbrUserDeck;
    private readonly Dictionary<int, float> mbrMotivationDict;
    private readonly KvDef.eLIVE_TYPE mbrLiveType;
    private KvMasterCharacterFriendships? mbrOccurredKizunaPerf;
    private float mbrKizunaCoefficient;
    private int mbrEventId;

    public KvScreenZethLiveSkillParamComputer(KvUserDeck? pUserDeck, Dictionary<int, float>? pMotivationDic,
        KvMasterCharacterFriendships? pKizuna, int sKizunaLevel, KvDef.eLIVE_TYPE eLive, int sEventId)
    {
        mbrUserDeck = pUserDeck;
        // Without motivations each card counts as having 0.
        mbrMotivationDict = pMotivationDic ?? [];
        mbrLiveType = eLive;
        SetKizuna(pKizuna, sKizunaLevel);
        SetEventId(sEventId);
    }

    /// <summary>
    /// Gathered anew at each read, without the empty slots.
    /// </summary>
    private KvUserCard[] DeckCards => mbrUserDeck?.GetCards().Where(card => !card.IsNotSet()).ToArray() ?? [];

    /// <summary>The pair that performs together. A level that the table does not know makes its bond worth nothing.</summary>
    public void SetKizuna(KvMasterCharacterFriendships? pKizuna, int sKizunaLevel)
    {
        mbrOccurredKizunaPerf = pKizuna;
        mbrKizunaCoefficient = KvMasterManager.GetMasterData<KvMasterCharacterFriendshipPerformanceCoefficient>().Values
            .FirstOrDefault(row => row.level == sKizunaLevel)?.coefficient ?? 0;
    }

    /// <summary>-1 outside of events.</summary>
    public void SetEventId(int sEventId) => mbrEventId = sEventId;

    public static ePERFORMANCE_CLASS ClassOf(bool bSpecial) => bSpecial ? ePERFORMANCE_CLASS.SP : ePERFORMANCE_CLASS.SOLO;

    /// <summary>
    /// Whatever is not VOLTAGE_UP counts as score.
    /// </summary>
    public static ZethRhythmSkillParam.eSKILL_TYPE ConvertPerformanceTypeToSkillType(KvDef.ePERFORMANCE_TYPE ePerfType) =>
        ePerfType == KvDef.ePERFORMANCE_TYPE.VOLTAGE_UP
            ? ZethRhythmSkillParam.eSKILL_TYPE.SKILL_ADD_VOLTAGE
            : ZethRhythmSkillParam.eSKILL_TYPE.SKILL_ADD_SCORE;

    public int GetMasterPerformanceId(KvUserCard pCard, ePERFORMANCE_CLASS ePerfClass) => ePerfClass switch
    {
        ePERFORMANCE_CLASS.SOLO => pCard.GetMasterCard().soloPerformanceId,
        ePERFORMANCE_CLASS.SP => pCard.GetMasterCard().spPerformanceId,
        _ => -1,
    };

    public KvMasterPerformance? FindPerformance(KvUserCard pCard, ePERFORMANCE_CLASS ePerfClass) =>
        KvDef.SearchPerformance(GetMasterPerformanceId(pCard, ePerfClass));

    /// <summary>
    /// False when there is no pair, because comparing null with 0 gives false, and when the
    /// character's index is negative, as he is not of the pair.
    /// </summary>
    public bool IsKizunaCard(KvUserCard pCard) => mbrOccurredKizunaPerf?.GetKizunaIndexInLive(pCard.GetMasterCard().characterId) >= 0;

    /// <summary>One entry for each effect; none without such a performance.</summary>
    public List<ZethRhythmSkillParam> ComputePerfomanceSkillParam(KvUserCard pCard, ePERFORMANCE_CLASS ePerfClass)
    {
        var skills = new List<ZethRhythmSkillParam>();
        foreach (var effect in FindPerformance(pCard, ePerfClass)?.FindPerformanceEffects() ?? [])
        {
            var skill = ComputeSkillParamInternal(pCard, effect, mbrMotivationDict.GetValueOrDefault(pCard.cardId), DeckCards);
            // The bonus is kept beside the plain value and is rounded up: 1001 at a coefficient of
            // 0.1 gives 101. For cards outside the pair it stays 0.
            if (IsKizunaCard(pCard)) skill.sAddValueKizuna = (int)MathF.Ceiling(skill.sAddValue * mbrKizunaCoefficient);
            skills.Add(skill);
        }
        return skills;
    }

    /// <summary>A guest performs without motivation, and helps others less than himself.</summary>
    public List<ZethRhythmSkillParam> ComputeGuestPerfomanceSkillParam(KvUserCard pGuestCard, ePERFORMANCE_CLASS ePerfClass)
    {
        var skills = new List<ZethRhythmSkillParam>();
        foreach (var effect in FindPerformance(pGuestCard, ePerfClass)?.FindPerformanceEffects() ?? [])
        {
            // The guest joins the affected cards for this sum only; the deck itself is left as it
            // is.
            var skill = ComputeSkillParamInternal(pGuestCard, effect, 0, [.. DeckCards, pGuestCard]);
            // Only effects with several targets are lowered, and the fraction is dropped: 1000
            // becomes 833.
            if (KvDef.IsPerformanceEffectMultipleTarget(effect)) skill.sAddValue = (int)(skill.sAddValue * c_fGUEST_RATE);
            skills.Add(skill);
        }
        return skills;
    }

    /// <summary>
    /// The value depends on the card, the cards affected, motivation, live type and event; the bond
    /// and the guest's rate are applied afterwards by the callers.
    /// </summary>
    private ZethRhythmSkillParam ComputeSkillParamInternal(KvUserCard pCard, KvMasterPerformanceEffect pPerfEffect, float fMotivation,
        KvUserCard[] pAffectCards) => new()
        {
            eSkillType = ConvertPerformanceTypeToSkillType(KvDef.GetPerformanceEffectTypeEnum(pPerfEffect.type)),
            sAddValue = KvDef.CalculationPerformanceScore((int)pPerfEffect.keyId, pCard, pAffectCards, fMotivation, mbrLiveType, mbrEventId),
        };
}
