using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// One attempt at a challenge or encore stage: the stage and the player's standing before it, and its result once the server has
/// answered. Every attempt has a new one.
/// </summary>
public abstract class KvChallengeStageDataSet
{
    public int eventId, liveLevel, exp, totalPoint, focusCardLevelSetId;
    public bool isRuleExplanation;
    public KvResponseEventStageInfo stageData = new();
    public List<KvMasterEventBoosts> apBoostList = [];
    public string bgPath = "";
    public KvDescriptionSet.eDESCRIPTION_TYPE desctiptionType = KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_CHALLENGE_STAGE;
    public eEVENT_TYPE eventType;

    /// <summary>Among the player's event decks.</summary>
    public int deckIndex;

    public eEVENT_STAGE_TYPE stageType;

    /// <summary>In the order of the deck.</summary>
    public List<KvMotivation> motivationList = [];

    public KvChallengeStageResultData? resultData;

    /// <summary>By the points that were earned, whatever the stage's status says.</summary>
    public bool IsCleared => resultData?.resultInfo.basePoint > 0;

    public bool HasEncoreStage => stageType == eEVENT_STAGE_TYPE.CHALLENGE_STAGE && resultData?.nextStageData?.endAt > 0;

    /// <summary>For whoever comes after the attempt.</summary>
    public KvChallengeStageResultData Result => resultData ?? throw new InvalidOperationException("the stage has not been played");

    public abstract int GetSpecialPercent(KvUserCard pUserCard);

    public abstract float GetPerformanceCoeffient(KvUserCard pUserCard, eEVENT_STAGE_TYPE eStageType);

    /// <summary>The host of the stage as it was before the attempt.</summary>
    public abstract KvMasterCardCostume? GetLevelFocusCardCostume();

    /// <summary>The host of the stage as it is after the attempt.</summary>
    public abstract KvMasterEventFocusCard? GetFocusCard();

    public abstract KvMasterEventFocusCard? GetRandomFocusCard();

    /// <summary>The one before the attempt, until the result has been taken over.</summary>
    public abstract KvResponseEventAppealTime? GetAppealTime();

    /// <summary>Null when no appeal time runs.</summary>
    public abstract KvAppealTimeWindow? CreateAppealTimeWindow(SceneObject pParent);

    public abstract string FindCharacterWord(int sCharacterId, bool bIsClear);

    public abstract string FindFocusCardWord(bool bIsClear);

    public abstract KvMasterCardCostume? GetFocusCardCostume();

    /// <summary>Sends the attempt. It calls back only on success; then the result is there, and the player's AP are the server's.</summary>
    /// <param name="sPerformanceIndex">The performer's slot; -1 after the first attempt.</param>
    public abstract void ReqStagePatch(Action<KvEventStageEffectParam>? cbReceive, KvMasterEventBoosts pBoostData, int sPerformanceIndex);

    /// <summary>Gives the stage up.</summary>
    public abstract void IgnoreLive(Action? pCallback);

    public abstract KvEventNextRewardSet FindNextReward(int sTotalPoint);

    public abstract void RequestChallengeStagePreparation();

    public abstract void SetStageOpeningParameter();

    /// <returns>The screen that announces the appeal time.</returns>
    public abstract eSCREENPATHTYPE SetAppealTimeParameter(eSCREENPATHTYPE eNextScreen);

    /// <summary>Begins to count the event's level up; the operations below need it.</summary>
    public abstract void InitLevelAndExp(float fAnimTime);

    /// <returns>The level rose in this frame.</returns>
    public abstract bool LevelAndExpProgress();

    /// <returns>The jump raised the level.</returns>
    public abstract bool SkipLevelAndExpAnim();

    public abstract int GetLevelAndExpCurrentLevel();

    public abstract int GetLevelAndExpEndLevel();

    public abstract float GetLevelAndExpCurrentExpRate();

    public abstract bool IsEndLevelAndExpAnim();

    public abstract KvAcbManager.eLIVE_VOICE_CUE_ID GetVoiceId();

    /// <summary>What a unit will score. The performer counts once as a member and once more for her performance.</summary>
    /// <param name="sPerformanceIndex">-1 for none.</param>
    public int CalcExpectedAppeal(KvUserDeck pDeck, int sPerformanceIndex, KvMasterEventBoosts pBoost)
    {
        int total = pDeck.GetCards().Sum(AppealOf);
        if (sPerformanceIndex >= 0)
        {
            var card = pDeck.GetCard(sPerformanceIndex);
            total += KvStageAppeal.OfPerformance(AppealOf(card), motivationList[sPerformanceIndex].Get(true),
                GetPerformanceCoeffient(card, stageType));
        }
        return KvStageAppeal.Boost(total, pBoost.coefficient);

        int AppealOf(KvUserCard card) => KvStageAppeal.OfCard(GetSpecialPercent(card),
            card.CalculateVocal(card.level), card.CalculateDance(card.level), card.CalculateVisual(card.level));
    }
}
