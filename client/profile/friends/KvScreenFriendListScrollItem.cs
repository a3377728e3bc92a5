/*
 * Shows one friendship on a page of the friend list, with its date, the card icon and, among
 * friends, either the yell button or the mark that she has been yelled. The page calls SetData to
 * fill the row and ShowYellable when only the yell state has changed. Taps on the yell button go
 * back to the page's SendYell.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>A row of the friend list: a tap opens her profile, holding her card shows it whole.</summary>
public class KvScreenFriendListScrollItem : KvScreenFriendScrollItemBase
{
    [Set] public SceneObject faceIconParent, yelledMark;
    [Set] public Text textDateLabel, textDate;
    [Set] public KvButtonFast sendButton;
    [Set] public KvYellEffect yellAnimation;

    private KvScreenFriendListInertItem parentInertListItem = null!;

    public KvResponseFriendship Friendship { get; private set; } = new();

    public void SetData(KvScreenFriendListInertItem pPage, KvResponseFriendship pFriendship)
    {
        parentInertListItem = pPage;
        Friendship = pFriendship;
        var friend = pFriendship.friend;
        SetFriendInfo(friend);
        // Friends show their last login; the two request pages show when the request was made.
        textDateLabel.Content = KvLocalizeManager.Format(pPage.IsOfFriends ? c_COMMON__LAST_LOGIN : c_FRIENDLIST__REQUESTED_DATE);
        textDate.Content = CreateDateString(pPage.IsOfFriends ? friend.lastLoginedAt : pFriendship.createdAt);
        ShowYellable();

        // Loaded once and kept when the row is given other data. Its handlers read Friendship when
        // they run, so they act on the friend shown at that time.
        faceIcon ??= LoadFaceIcon();
        // Set on each call, so an icon hidden for a card that the database lacks comes back with
        // the next known card.
        faceIcon.Object.Active = KvMasterManager.GetMasterData<KvMasterCard>().ContainsKey(friend.centerCard.cardId);
        if (faceIcon.Object.Active) faceIcon.SetCardData(new(friend.centerCard, null));
    }

    public void ShowYellable()
    {
        // On the request pages, or before SetData has named a page, both the button and the mark
        // are hidden.
        sendButton.Object.Active = parentInertListItem?.IsOfFriends == true && Friendship.yellable;
        yelledMark.Active = parentInertListItem?.IsOfFriends == true && !Friendship.yellable;
    }

    protected override void Init()
    {
        buttonProfile.OnClickUp(OpenProfile);
        sendButton.OnClickUp(() =>
        {
            // Letting go after dragging the list must not send a yell.
            if (!scrollItem.IsMoved()) parentInertListItem.SendYell(Friendship);
        });
    }

    private KvFaceIcon LoadFaceIcon()
    {
        var icon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        // OpenProfile plays the sound itself, and only when the tap counts.
        icon.SetClickUpSoundON(false);
        icon.SetClickUp(OpenProfile);
        icon.SetHold(() => ShowCenterCard(new(Friendship.friend.centerCharacter)));
        return icon;
    }

    private void OpenProfile()
    {
        if (scrollItem.IsMoved() || KvUIManager.IsDialogExistOnScreen()) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
        KvScreenProducer.SetInputParam(Friendship.friend.id, eSCREENPATHTYPE.FRIEND_LIST);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.PRODUCER);
    }
}
