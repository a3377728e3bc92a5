using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>What the show of a stage is made from.</summary>
public abstract class KvEventStageEffectParam
{
    public int eventId;
    public KvResponseEventStageResultInfo resultInfo = new();

    /// <summary>By the ids of the player's cards.</summary>
    public Dictionary<long, KvMotivation> motivationDic = [];

    public eEVENT_STAGE_TYPE stageType;

    public abstract int GetSpecialEffectPercent(KvUserCard pUserCard);

    public abstract string GetBgImagePath();
}
