/*
 * Gives each button a press and a release action. The press sets isButtonClicking, which
 * UpdateList checks through IsButtonClicking so that the same touch does not also turn the
 * carousel; ReleaseButtons clears it again. Releases that open a screen are built by Leading,
 * while the others call a method of this class directly.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <content>Where the buttons lead.</content>
public partial class KvScreenMyPage
{
    [Set] public KvButtonFast btnPRODUCE, btnMenuGASHA, btnMail, btnPresent, btnMission, btnFriend, btnZizEra;
    [Set] public KvUIFooterMenuButtons menuButtons;

    /// <summary>
    /// Press sets it and ReleaseButtons clears it; while it stays true, swipes are ignored.
    /// </summary>
    private bool isButtonClicking;

    /// <summary>The finger went down on a button: whatever it does now is no swipe.</summary>
    public bool IsButtonClicking() => isButtonClicking || KvScreenMyPageSerif.s_BUTTON_CLICKING;

    /// <summary>
    /// The footer takes press and release in one call; the other buttons go through Wire, which
    /// attaches the same pair.
    /// </summary>
    private void WireButtons()
    {
        menuButtons.SetButtonCallbackZorviLive(Press, Leading(eSCREENPATHTYPE.ZORVI_LIVE_TOP));
        menuButtons.SetButtonCallbackOutwork(Press, Leading(eSCREENPATHTYPE.OUTWORK));
        menuButtons.SetButtonCallbackDeckEdit(Press, Leading(eSCREENPATHTYPE.DECK_EDIT));
        menuButtons.SetButtonCallbackMenu(Press, Leading(eSCREENPATHTYPE.MENU));
        menuButtons.SetButtonCallbackIdolList(Press, Leading(eSCREENPATHTYPE.IDOL_LIST, () => KvScreenIdolList.SetInputParam(new()
        {
            eScreenMode = KvScreenIdolList.eSCREEN_MODE.IDOL_LIST, eBackScreen = eSCREENPATHTYPE.MY_PAGE,
        })));

        Wire(btnPRODUCE, Leading(eSCREENPATHTYPE.PRODUCE_SELECT));
        Wire(btnMenuGASHA, Leading(eSCREENPATHTYPE.GASHA));
        Wire(btnZizEra, Leading(eSCREENPATHTYPE.ZORVI_WAY));
        // The mission type is worked out inside the lambda, at the tap, so it follows the response
        // held at that moment.
        Wire(btnMission, Leading(eSCREENPATHTYPE.MISSION,
            () => KvScreenMission.SetInitialType(responseMyDeskMissions.DetermineInitialMissionType())));
        Wire(btnFriend, Leading(eSCREENPATHTYPE.FRIEND_LIST, () =>
        {
            // The reset comes first; the other way round it could clear the back screen just set.
            KvScreenFriendList.ResetParameter();
            KvScreenFriendList.SetInputParameter(eSCREENPATHTYPE.MY_PAGE);
        }));
        Wire(btnMail, OpenAnnouncements);
        Wire(btnPresent, OpenPresentBox);
        Wire(btnNEXT, () => GoToItem(1));
        Wire(btnPREV, () => GoToItem(-1));
        Wire(btnEXPAND, ChangeDisplayMode);
    }

    private void Wire(KvButtonFast button, Action onRelease)
    {
        button.OnClickDown(Press);
        button.OnClickUp(onRelease);
    }

    private void Press() => isButtonClicking = true;

    private void ReleaseButtons()
    {
        menuButtons.ResetButtonState();
        isButtonClicking = false;
    }

    /// <summary>
    /// Only builds the action. When it runs, the preparation comes before the request, so the new
    /// screen finds its input in place.
    /// </summary>
    private static Action Leading(eSCREENPATHTYPE eScreen, Action? prepare = null) => () =>
    {
        prepare?.Invoke();
        KvUIManager.ReqScreen(eScreen);
    };

    private void OpenAnnouncements()
    {
        // The argument's type picks the overload: a long is the campaign's start, an int would be
        // an entry's number.
        KvDialogAnnouncements.SetInputParameter(responseMyDesk.latestCampaignAnnouncementStartAt);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.ANNOUNCEMENTS);
        // Hidden at once, without a recount, because the dialog stores the access time when it
        // starts.
        UpdateAnnouncementNewIcon(false);
    }

    private void OpenPresentBox()
    {
        KvDialogPresentBox.SetInputParameter(new()
        {
            requestPresentListApi = true, effectParent = Object, onCompleted = CbReqClearedZorviWayMissions,
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.PRESENT_BOX);
    }

    /// <summary>What was taken from the box may have cleared a mission of the agency's way.</summary>
    private void CbReqClearedZorviWayMissions() =>
        KvAPIManager.ReqAPI<KvResponseClearedMissions>(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, response =>
        {
            // Stored even if the screen is gone by now; only the dialog needs a living screen.
            responseClearedMissions = response;
            if (!IsDestroyed && KvScreenZorviWay.IsReleased())
                response.RequestZorviWayMissionAchieveDialog(KvResponseClearedMissions.IgnoreTypesEmpty);
        });
}
