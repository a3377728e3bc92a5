/*
 * Adapts a stage result to the parameters of the effect show: the constructor keeps the event id,
 * result, motivations and stage type, and the two overrides work out the special-effect percentage
 * and the background from them.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>What the show of a marathon's stage is made from.</summary>
public class KvMaratonEventStageEffectParam : KvEventStageEffectParam
{
    public KvMaratonEventStageEffectParam(KvResponseChallengeStageResult pStageResult, Dictionary<long, KvMotivation> pMotivationDic,
        eEVENT_STAGE_TYPE eStageType)
    {
        eventId = pStageResult.user.marathon.marathonId;
        resultInfo = pStageResult.result;
        motivationDic = pMotivationDic;
        stageType = eStageType;
    }

    public override int GetSpecialEffectPercent(KvUserCard pUserCard) =>
        KvMasterDataUtility.GetMarathonSpecialEffectPercent(pUserCard, eventId);

    /// <summary>
    /// Goes through KvStage.Detail, not eventId, so it throws while no event has been entered.
    /// </summary>
    public override string GetBgImagePath() => KvStage.BackgroundOf(stageType);
}
