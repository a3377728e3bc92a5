/*
 * Shows a mission's description, after the base class has set its title, motif and any song card.
 */
namespace Troupe.Client;

/// <summary>A mission that is told in words.</summary>
public class KvMissionContentOther : KvMissionContentBase
{
    [Set] public Text textBody;

    public override void SetParameter(KvMasterMainQuestConditionMission pMstMission, bool bIsCleared)
    {
        base.SetParameter(pMstMission, bIsCleared);
        textBody.Content = pMstMission.description;
    }
}
