/*
 * Shows one guest in the selection list and passes her to KvScreenFriendSelect when the row or the
 * card icon is tapped. The row does not hold its own data source: it gives its index to
 * SetListItem, which calls back SetFriendSet with the guest at that index. KvScreenFriendSelect.I
 * must therefore be set before the row starts.
 */
namespace Troupe.Client;

/// <summary>A guest's row: a tap chooses her, holding her card shows it whole. Its two groups of details take turns.</summary>
public class KvScreenFriendSelectScrollItem : KvScreenFriendScrollItemBase
{
    [Set] public Text textLastLogin;
    [Set] public SceneObject objClassFriend, objClassHelper, faceIconParent;
    [Set] public OpacityGroup fadeGroup1, fadeGroup2;

    private KvFriendDataSet friendSet = null!;

    public void SetFriendSet(KvFriendDataSet pFriendSet)
    {
        friendSet = pFriendSet;
        objClassFriend.Active = pFriendSet.IsFriend();
        objClassHelper.Active = !pFriendSet.IsFriend();
        SetFriendInfo(pFriendSet.pFriendInfo);
        textLastLogin.Content = CreateDateString(pFriendSet.pFriendInfo.lastLoginedAt);
        // The icon is already there, as Init loads it before it first asks for data. It is hidden
        // for a card without master data, and then given no new card.
        faceIcon!.Object.Active = pFriendSet.pMaster is not null;
        if (pFriendSet.pMaster is null) return;
        faceIcon.SetCardData(pFriendSet.pUserCard, false, false);
        faceIcon.SetConditionIcon(pFriendSet.eCondition);
    }

    protected override void Init()
    {
        faceIcon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        faceIcon.SetClickUpSoundON(false);
        faceIcon.SetClickUp(Select);
        faceIcon.SetHold(() => ShowCenterCard(friendSet.pUserCharacter));
        buttonProfile.OnClickUp(Select);
        // A pooled row is used again for other guests, so it asks for its data whenever its index
        // changes.
        if (scrollItem is KvScrollItemFast pooled) pooled.cb_OnItemIndexChanged = index => KvScreenFriendSelect.I!.SetListItem(index, this);
        // Asks for the first guest at once; SetListItem ignores a negative index and leaves the
        // row unfilled.
        KvScreenFriendSelect.I!.SetListItem(scrollItem.itemIndex, this);
    }

    /// <summary>
    /// The two opacities add up to 1, so 0.3 for the first group gives 0.7 for the second. All rows
    /// read the same value and fade together.
    /// </summary>
    protected override void OnFrame() => fadeGroup2.Alpha = 1 - (fadeGroup1.Alpha = KvScreenFriendSelect.I!.GetFadeValue());

    private void Select()
    {
        if (scrollItem.IsMoved() || KvUIManager.IsDialogExistOnScreen()) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
        KvScreenFriendSelect.I!.CbFriendSelect(friendSet);
    }
}
