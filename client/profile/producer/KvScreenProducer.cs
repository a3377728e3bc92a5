/*
 * Shows one producer's profile and offers what the player may do with it. SetInputParam comes
 * before the screen is requested, with a user id or with a profile already fetched; OnCreated uses
 * that profile or asks the server. OnStarted draws the card, picks the group of buttons for the
 * relation and binds them. producerInfo is the shared state: edits change its texts, friend
 * actions replace it, and the display type is worked out from it at each use.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// A producer's card. On her own the player edits name, comment and medals; on another's she has what their relation allows.
/// </summary>
public class KvScreenProducer : Component, IShowsHoldings
{
    /// <summary>With OTHERS_REQUEST the player has asked, with OTHERS_APPROVAL she has been.</summary>
    public enum eDISPLAY_TYPE { TYPE_SELF, TYPE_FRIEND, TYPE_OTHERS_REQUEST, TYPE_OTHER, TYPE_OTHERS_APPROVAL }

    public enum eUPDATE_INFO_TYPE { NAME, COMMENT }

    /// <summary>Stays when the screen goes: it may be asked to load anew.</summary>
    private static readonly KvHandover<(uint UserId, eSCREENPATHTYPE ScreenToBack)> s_input = new((0, eSCREENPATHTYPE.MENU));

    /// <summary>
    /// A profile that spares the request. It is taken once, so a later load goes by the user id in
    /// s_input.
    /// </summary>
    private static readonly KvHandover<KvResponseFriendDetail?> s_fetched = new();

    [Set] public KvProducerCard card;
    [Set] public Text txtUserId;
    [Set] public KvButtonFast btnUserNameEdit, btnCommentEdit, btnIdCopy;
    [Set] public KvButtonFast btnRequest, btnCancelRequest, btnApprovalOK, btnApprovalCancel, btnCancelFriend;

    /// <summary>The buttons of each display type, in their order.</summary>
    [Set] public List<SceneObject> relationGroups = [];

    private readonly KvViewMode viewMode = new();
    /// <summary>
    /// Its id stays 0 until a profile arrives, which OnStarted reads as nobody found.
    /// </summary>
    private KvResponseFriendDetail producerInfo = new();

    public static KvScreenProducer? I { get; private set; }

    /// <summary>
    /// The order decides: the player herself comes before all else, and friendship before any
    /// request. A friend with a request still marked thus counts as TYPE_FRIEND, and one with no
    /// mark at all as TYPE_OTHER.
    /// </summary>
    private eDISPLAY_TYPE DisplayType => producerInfo switch
    {
        _ when producerInfo.id == KvDef.GetUserID() => eDISPLAY_TYPE.TYPE_SELF,
        { isFriend: true } => eDISPLAY_TYPE.TYPE_FRIEND,
        { friendship.isRequesting: true } => eDISPLAY_TYPE.TYPE_OTHERS_REQUEST,
        { friendship.isRequested: true } => eDISPLAY_TYPE.TYPE_OTHERS_APPROVAL,
        _ => eDISPLAY_TYPE.TYPE_OTHER,
    };

    public static void SetInputParam(uint userId, eSCREENPATHTYPE eBackScreen)
    {
        s_input.Leave((userId, eBackScreen));
        // Drops a profile that was left earlier and not taken; otherwise it would be shown in
        // place of this user.
        s_fetched.Leave(null);
    }

    /// <summary>One who has been fetched already.</summary>
    public static void SetInputParam(KvResponseFriendDetail friendDetail, eSCREENPATHTYPE eBackScreen)
    {
        // The id is left too, for GetDisplayedUserId and for loading anew.
        s_input.Leave((friendDetail.id, eBackScreen));
        s_fetched.Leave(friendDetail);
    }

    /// <summary>Whose card is shown.</summary>
    public static uint GetDisplayedUserId() => s_input.Peek().UserId;

    /// <summary>
    /// The error callback's result tells whether it has dealt with the error.
    /// </summary>
    public static void RequestUpdateProducerInfo(KvRequestUpdateUserInfo request, Action<KvResponseUpdateUserInfo> success,
        Func<KvAPIError, bool> error) =>
        KvAPIManager.ReqAPI(eAPITYPE.UPDATE_PRODUCER_INFO, success, request, error);

    /// <summary>Name and comment travel together: the one that is not edited goes as it is.</summary>
    public KvRequestUpdateUserInfo CreateUpdateInfoRequestData(eUPDATE_INFO_TYPE eType, string text) => new()
    {
        userId = KvDef.GetUserID(), name = eType == eUPDATE_INFO_TYPE.NAME ? text : producerInfo.name,
        comment = eType == eUPDATE_INFO_TYPE.COMMENT ? text : producerInfo.comment,
    };

    /// <summary>
    /// Changes the data only. Buttons and card stay as drawn until someone redraws them.
    /// </summary>
    public void UpdateFriendInfo(KvResponseFriendDetail pFriendDetail) => producerInfo = pFriendDetail;

    public bool CheckDisplayTypeSelf() => DisplayType == eDISPLAY_TYPE.TYPE_SELF;

    /// <summary>The player's own cards may have had limit breaks.</summary>
    public void UpdateHoldings()
    {
        // Another producer's cards are not in the player's holdings, so there is nothing to bring
        // up to date.
        if (!CheckDisplayTypeSelf()) return;
        // Cards are matched by card id. A slot whose card is not found among them keeps the count
        // that the server gave.
        var held = KvUserData.GetUserCards();
        foreach (var slot in producerInfo.deckMyDesk.assignments.Concat(producerInfo.deckFriend.assignments))
            if (held.SearchCardFromCardId(slot.card.cardId) is { } own) slot.card.limitBreakingsCount = own.limitBreakingsCount;
        card.SetUnitData();
    }

    protected override void OnCreated()
    {
        I = this;
        // With a profile at hand no request is made; without one, OnStarted relies on the load
        // that is counted here.
        if (s_fetched.Take() is { } fetched) producerInfo = fetched;
        else KvLoadCounter.LoadOnAwake(this, loads => KvAPIManager.ReqAPI(eAPITYPE.USER_SEARCH,
            loads.Add<KvResponseFriendDetail>(UpdateFriendInfo),
            new KvRequestFriendSearch { id = GetDisplayedUserId() }));
    }

    protected override void OnDestroyed()
    {
        // Leaves the reference alone if a newer screen has taken it.
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, c_PRODUCERNOTE__TITLE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.EVENT, null);
        KvGlobalMenu.Load(Object, null, null);
        PlayBgm();
        // The title, header and menu are loaded already, but the card is hidden and no button is
        // bound. Closing the message leads back.
        if (producerInfo.id == 0)
        {
            card.Object.Active = false;
            KvDialogMessageWindow.SetCodes(c_PRODUCERNOTE__TITLE, c_FRIENDLIST__NOT_FOUND);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS, closeCallback: CbBack);
            return;
        }

        // Must come before card.Show: a deck item drawn without OnView turns its bond button off.
        // Only her own cards get one.
        if (CheckDisplayTypeSelf()) card.deckItems.ForEach(item => item.OnView = pCard => viewMode.Start(pCard, PlayBgm));
        card.Show(producerInfo);
        SetEditButtonState();
        // Must come after card.Show, which hides the medal places that have no medal.
        if (CheckDisplayTypeSelf()) BindOwnButtons();
        // All five are bound whatever the relation, as only the group in view can be pressed. When
        // the relation changes, the next group's buttons work at once.
        BindFriendAction(btnRequest, KvDialogFriendRequest.eREQUEST_TYPE.REQUEST);
        BindFriendAction(btnCancelRequest, KvDialogFriendRequest.eREQUEST_TYPE.CANCEL);
        BindFriendAction(btnApprovalOK, KvDialogFriendRequest.eREQUEST_TYPE.APPROVE);
        BindFriendAction(btnApprovalCancel, KvDialogFriendRequest.eREQUEST_TYPE.REJECT);
        BindFriendAction(btnCancelFriend, KvDialogFriendRequest.eREQUEST_TYPE.DELETE);
    }

    private void PlayBgm() => KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name,
        KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0, 0.3f);

    /// <summary>
    /// The display type is the index, so relationGroups must follow the enum: TYPE_FRIEND, 1,
    /// leaves only the second group in view.
    /// </summary>
    private void SetEditButtonState() => relationGroups.ShowOnly((int)DisplayType);

    private void BindOwnButtons()
    {
        txtUserId.Content = $"{producerInfo.id}";
        // Reads producerInfo at the press, so a second edit starts from the result of the first.
        btnUserNameEdit.OnClickUp(() => Edit(eUPDATE_INFO_TYPE.NAME, producerInfo.name, eDIALOGPATHTYPE.PRODUCER_USER_NAME_EDIT));
        btnCommentEdit.OnClickUp(() => Edit(eUPDATE_INFO_TYPE.COMMENT, producerInfo.comment, eDIALOGPATHTYPE.PRODUCER_USER_COMMENT_EDIT));
        btnIdCopy.OnClickUp(() =>
        {
            KvClipboard.SetClipboard(txtUserId.Content);
            KvDialogMessageWindow.SetCodes(c_PRODUCERNOTE__DIALOG_ID_COPY_TITLE, c_PRODUCERNOTE__DIALOG_ID_COPY_BODY);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        });
        // Her empty places stay in sight: they are the way to the medals.
        foreach (var (i, medal) in card.medalList.Index())
        {
            medal.Object.Active = true;
            // Draws the medal a second time, now with a callback. The result is ignored, so that a
            // place without a medal stays.
            medal.Show(producerInfo.configuredMedals.ElementAtOrDefault(i), () =>
            {
                // Makes the medal screen's back button return here instead of to an earlier
                // caller's screen.
                KvScreenMedalSetting.SetPrevScreen(eSCREENPATHTYPE.PRODUCER);
                KvUIManager.ReqScreen(eSCREENPATHTYPE.MEDAL_SETTING);
            });
        }
    }

    private void Edit(eUPDATE_INFO_TYPE type, string current, eDIALOGPATHTYPE dialog)
    {
        // The parameters go first, since the dialog takes them as it is created. The answer
        // updates both texts, so a later request carries current ones.
        KvDialogProducerTextEdit.SetParamter(type, current, answer =>
        {
            producerInfo.name = answer.name;
            producerInfo.comment = answer.comment;
            card.ShowWords();
        });
        KvUIManager.ReqDialog(dialog);
    }

    /// <summary>
    /// Hands the dialog its request, then what to do at success and at the close of the result. The
    /// data changes at success, but the buttons only when the result dialog closes.
    /// </summary>
    private void BindFriendAction(KvButtonFast button, KvDialogFriendRequest.eREQUEST_TYPE type) => button.OnClickUp(() =>
    {
        KvDialogFriendRequest.SetRequestParam(type, producerInfo);
        KvDialogFriendRequest.SetOnSuccessRequest(UpdateFriendInfo);
        KvDialogFriendRequest.SetOnCloseResultDialog(() =>
        {
            // The screen may be gone by the time the result is closed.
            if (!IsDestroyed) SetEditButtonState();
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.FRIEND_REQUEST);
    });

    private void CbBack()
    {
        // The first press only ends the view of a card, if one is open; otherwise it leaves for
        // the screen that was named at the start.
        if (!viewMode.TryExit()) KvUIManager.ReqScreen(s_input.Peek().ScreenToBack);
    }
}
