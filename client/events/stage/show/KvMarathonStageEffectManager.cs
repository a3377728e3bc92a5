/*
 * Makes a marathon's show from its own template and wraps the marathon's answer in the parameter
 * that the inherited Init takes, so that building, playing and skipping all run in the base
 * classes.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>The same, made straight from a marathon's answer.</summary>
public class KvMarathonStageEffectManager : KvEventStageEffectManager
{
    private const string s_TEMPLATE_PATH = "Prefab/MarathonStageEffect";

    public static new KvMarathonStageEffectManager Create(SceneObject pParent) =>
        LoadObjectTemplate<KvMarathonStageEffectManager>(s_TEMPLATE_PATH, pParent)!;

    public void Init(KvResponseChallengeStageResult pStageResult, Dictionary<long, KvMotivation> pMotivationDic,
        eEVENT_STAGE_TYPE eStageType, Action? pCbSuccess, KvButtonFast? pSkipButton) =>
        Init(new KvMaratonEventStageEffectParam(pStageResult, pMotivationDic, eStageType), pCbSuccess, pSkipButton);
}
