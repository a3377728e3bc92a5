/*
 * Adds the name of the mission's category to the row of an achieved mission. The base class fills
 * in title and rewards, then this override writes the category from the mission's label.
 * KvDialogAchieveMission calls UpdateItemUi through the base type, so it can hold these rows
 * without knowing of them.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>An achieved mission that also names its list.</summary>
public class KvDialogAchieveMissionCategorizedListItem : KvDialogAchieveMissionListItem
{
    [Set] public Text categoryText;

    public override void UpdateItemUi(KvAchieveMissionDetailData detail)
    {
        base.UpdateItemUi(detail);
        categoryText.Content = KvLocalizeManager.Format(CodeOf(detail.masterMission.Label)) + KvLocalizeManager.Format(c_COMMON__MISSION);
    }

    /// <summary>
    /// A label without its own case is shown as limited, so a new label needs a case here to get
    /// another name.
    /// </summary>
    private static string CodeOf(KvMasterMission.MissionLabel label) => label switch
    {
        KvMasterMission.MissionLabel.Daily => c_MISSION__DAILY,
        KvMasterMission.MissionLabel.Weekly => c_MISSION__WEEKLY,
        KvMasterMission.MissionLabel.Regular => c_MISSION__NORMAL,
        KvMasterMission.MissionLabel.ZorviWay => c_ZORVI_WAY__TOP_HEADER_TITLE,
        KvMasterMission.MissionLabel.Beginner => c_MISSION__BEGINNER,
        KvMasterMission.MissionLabel.Comeback => c_MISSION__COMEBACK,
        _ => c_MISSION__LIMITED,
    };
}
