/*
 * Shows achieved missions, a single one in its own item and several in a scroll list.
 * SetInputParam must be called before the dialog is created, since OnCreated takes the input. The
 * dialog closes by its button, by the first signal of closeSource, or by going to the present box.
 * The close callback runs when the pop-down ends, unless the present box has been given it to run
 * later.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells of achieved missions. The close callback waits for the present box, if the player goes there.</summary>
public class KvDialogAchieveMission : Component
{
    private static readonly KvHandover<(List<KvAchieveMissionDetailData> Missions, Action? OnClose, Observable<Unit>? CloseSource)>
        s_input = new(([], null, null));

    [Set] public KvDialog thisDialogComponent;
    [Set] public Text? missionAchievedNumText;
    [Set] public SceneObject missionScrollListParent;
    [Set] public KvScrollList missionScrollList;
    [Set] public KvButtonFast closeButton;
    [Set] public KvButtonFast? goToPresentButton;
    [Set] public KvDialogAchieveMissionListItem singleAchievedMissionItem;

    protected List<KvAchieveMissionDetailData> achieveMissionList = [];
    private Action? onCloseDialog;
    private bool isOpenPresentBox;
    private IDisposable? closing;

    public static void SetInputParam(List<KvAchieveMissionDetailData> missions, Action? onClose, Observable<Unit>? closeSource = null) =>
        s_input.Leave((missions, onClose, closeSource));

    protected override void OnCreated()
    {
        (achieveMissionList, onCloseDialog, var closeSource) = s_input.Take();
        // Only the first signal closes the dialog; without a source there is no subscription.
        closing = closeSource?.Take(1).Subscribe(_ => PopDown());
    }

    /// <summary>
    /// Ends the subscription, so a late signal can't pop down a dialog that is already destroyed.
    /// </summary>
    protected override void OnDestroyed() => closing?.Dispose();

    protected override void OnStarted()
    {
        thisDialogComponent.SetOnPopDownEnd(() =>
        {
            // The present box gets the same callback as onCompleted, so calling it here as well
            // would run it twice.
            if (!isOpenPresentBox) onCloseDialog?.Invoke();
        });
        closeButton.OnClickUp(PopDown);
        goToPresentButton?.OnClickUp(GoToPresentBox);
        missionAchievedNumText?.Content = GetMissionAchievedText();

        // No missions hide both views, one shows the single item, and two or more show the list.
        missionScrollListParent.Active = achieveMissionList.Count > 1;
        singleAchievedMissionItem.Object.Active = achieveMissionList.Count == 1;
        if (achieveMissionList is [var single]) singleAchievedMissionItem.UpdateItemUi(single);
        if (achieveMissionList.Count < 2) return;
        missionScrollList.Rebuild(achieveMissionList.Count);
        foreach (var (row, detail) in missionScrollList.GetScrollItems()!.Zip(achieveMissionList))
            row.Get<KvDialogAchieveMissionListItem>()!.UpdateItemUi(detail);
    }

    /// <summary>
    /// Virtual, so that a derived dialog can word the count differently.
    /// </summary>
    protected virtual string GetMissionAchievedText() =>
        KvLocalizeManager.Format(c_MISSION__ACHIEVE_DIALOG_MISSION_ACHIEVED_NUM, achieveMissionList.Count);

    private void PopDown() => thisDialogComponent.PopDown(KvShopViews.c_EASE);

    private void GoToPresentBox()
    {
        // The button can be pressed again while the dialog is closing; the flag keeps the box from
        // being opened twice.
        if (isOpenPresentBox) return;
        // Set before PopDown, because the handler at the end of the pop-down reads it.
        isOpenPresentBox = true;
        KvDialogPresentBox.Open(new()
        {
            requestPresentListApi = true, onCompleted = onCloseDialog, effectParent = KvUIManager.GetCurrentScreen()?.Object,
        });
        PopDown();
    }
}
