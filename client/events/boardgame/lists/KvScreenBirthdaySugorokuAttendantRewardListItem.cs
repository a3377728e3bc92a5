using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>One idol, her celebration level, and what each of her laps gives.</summary>
public class KvScreenBirthdaySugorokuAttendantRewardListItem : Component
{
    [Set] private Text charaNameText, celebrationLevelText;
    [Set] private SceneObject celebrationLabelParent;
    [Set] private int celebrationLabelFontSize = 16;
    [Set] private KvSimpleList rewardList;

    private KvLabel? label;

    public void SetData(AttendantCharacter attendant)
    {
        charaNameText.Content = attendant.FindMasterCharacter().name;
        celebrationLevelText.Content = attendant.CelebrationLevelText;
        (label ??= KvLabel.Create(celebrationLabelParent)).Initialize(
            KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_CELEBRATION_LEVEL),
            KvLabel.eLABEL_COLOR.COMMON, celebrationLabelParent.Size, celebrationLabelFontSize);

        // The list keeps its cells when it is asked for none, and they would be another idol's.
        var rewards = attendant.FindRewards().ToList();
        rewardList.DestroyListItems();
        rewardList.itemNum = rewards.Count;
        rewardList.Create();
        foreach (var (cell, reward) in rewardList.GetListItems().Zip(rewards))
            cell.Get<KvBirthdaySugorokuAttendantRewardItem>()!.SetData(attendant, reward);
    }
}
