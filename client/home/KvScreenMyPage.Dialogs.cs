/*
 * Queues the due dialogs in dialogProcess, in the order of the AddDialog calls. UpdateList
 * advances that queue once no dialog is open and the UI is idle, so a queued action may run long
 * after it was added. The server responses must be in place before
 * CreateDialogDisplayedAfterTransition, since most conditions are tested while queueing.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <content>The dialogs that are due when the screen shows. They open one after the other; what leads away drops the rest.</content>
public partial class KvScreenMyPage
{
    private readonly KvReservedDialogProcessor dialogProcess = new();

    private void CreateDialogDisplayedAfterTransition()
    {
        AddLiveResumeDialog();
        AddTempLoginBonusDialog();
        AddMissionAchieveDialog();
        AddMissionRuleRequest(responseMyDeskMissions.comebackMissions, KvDialogRemind.ComebackMissionId);
        AddMissionRuleRequest(responseMyDeskMissions.beginnerMissions, KvDialogRemind.BeginnerMissionId);
        if (s_IS_FIRST_VISIT)
        {
            AddReqRecommendDialog();
            if (CheckIsThereNewAnnouncement()) dialogProcess.AddDialog(OpenAnnouncements);
        }
        // Cleared after the check above. ChooseLines reads the same flag to count a login, so it
        // has to run before this method.
        s_IS_FIRST_VISIT = false;
        if (KvDialogReceiveGratuity.IsExistGratuity())
            dialogProcess.AddDialog(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.RECEIVE_GRATUITY));
        if (KvDialogExchangePremiumCoin.HasExchange())
            dialogProcess.AddDialog(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.EXCHANGE_PREMIUM_COIN));
    }

    private void AddTempLoginBonusDialog()
    {
        var cache = KvAPICacheData.GetLoginBonusCache();
        // FindAll returns a separate list, so removing a bonus from the cache later does not
        // disturb this loop.
        foreach (var bonus in cache.GetData().FindAll(x => x is { type: KvResponseLoginBonuses.c_TEMPORARY, receivedItems.Count: > 0 }))
            dialogProcess.AddDialog(() =>
            {
                // Items are added when this dialog's turn comes; added while queueing, those of
                // several bonuses would mix in the dialog's static input.
                bonus.receivedItems.ForEach(item => KvDialogGetPresent.AddItem(item.itemId, item.itemType, item.quantity));
                KvDialogGetPresent.SetText(bonus.title, bonus.description);
                // Removed on closing, so that a later visit does not queue the same bonus again.
                KvDialogGetPresent.SetCloseCallback(() => cache.GetData().Remove(bonus));
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.GET_PRESENT);
            });
    }

    private void AddMissionAchieveDialog()
    {
        // The local keeps the present answer for the queued actions, even if the present box
        // replaces the field meanwhile.
        var cleared = responseClearedMissions;
        string[] none = KvResponseClearedMissions.IgnoreTypesEmpty;
        dialogProcess.AddDialog(() => cleared.RequestBeginnerAndComebackMissionAchieveDialog(none));
        if (KvScreenZorviWay.IsReleased()) dialogProcess.AddDialog(() => cleared.RequestZorviWayMissionAchieveDialog(none));
        dialogProcess.AddDialog(() => cleared.RequestMissionAchievementDialogNormal(none));
    }

    private void AddMissionRuleRequest(KvResponseMyDeskPeriodMission missions, int remindId)
    {
        // Only the trying flag is tested now; TryOpenDialog runs at the dialog's turn.
        if (missions.trying) dialogProcess.AddDialog(() => KvDialogRemind.TryOpenDialog(remindId));
    }

    private void AddReqRecommendDialog()
    {
        if (!KvDialogRecommend.ShouldDisplayRecommendDialog(out var recommendation, responseMyDesk.recommendations)) return;
        dialogProcess.AddDialog(() =>
        {
            // Handing over ClearReservedDialog lets the recommendation empty the queue, including
            // the news queued after it.
            KvDialogRecommend.SetInputParameter(recommendation, null, dialogProcess.ClearReservedDialog);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.RECOMMEND);
        });
    }
}
