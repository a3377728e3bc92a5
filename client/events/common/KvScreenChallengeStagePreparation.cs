/*
 * Takes a player's marathon data, a deck index, motivations and a stage type, and keeps none of
 * them.
 */
namespace Troupe.Client;

/// <summary>The page before an event's stage.</summary>
public class KvScreenChallengeStagePreparation : Component
{
    public static void SetInputParam(KvResponseMarathonUserData pUserData, int sDeckIndex, List<KvMotivation> pMotivations,
                                     KvDef.eEVENT_STAGE_TYPE eStageType) { }
}
