/*
 * Accepts the user data, stage type, deck and motivations of a stage, and keeps none of them.
 */
namespace Troupe.Client;

/// <summary>Announces a marathon's stage.</summary>
public class KvScreenMarathonStageOpening : Component
{
    public static void SetInputParameter(KvResponseMarathonUserData pUserData, KvDef.eEVENT_STAGE_TYPE eStageType, int sDeckIndex,
                                         List<KvMotivation> pMotivations) { }
}
