/*
 * Carries out what the player does with jobs: choosing cards for a slot, starting, collecting,
 * finishing early and going back. A start registers a local notification and leads to the start
 * screen; a receipt removes it, writes the new points and fans into the user data and leads to the
 * completion screen. The callbacks get the index of a slot and look it up in outworks or
 * runningOutworks. SetSwitchList has to run before any callback that switches between the list and
 * the card choice.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <content>Sending cards away, fetching them back, and the notification in between.</content>
public partial class KvScreenOutworkDomain
{
    private KvSwitchList switchList;
    /// <summary>
    /// Has to change together with switchList, since the header title and the back button go by it.
    /// </summary>
    private eSCREEN_INDEX currentScreen;

    public static bool IsNotificationEnabled() => KvLocalDataManager.Get(KvDef.KeyOutworkNotification, true);

    /// <summary>One for each slot.</summary>
    public static string GetNotificationKey(KvMasterOutwork pJob) => pJob.no switch
    {
        2 => KvLocalNotificationManager.c_OUTWORK_2_MESSAGE_KEY,
        3 => KvLocalNotificationManager.c_OUTWORK_3_MESSAGE_KEY,
        _ => KvLocalNotificationManager.c_OUTWORK_1_MESSAGE_KEY,
    };

    /// <summary>
    /// Picks the wording only. A limited job with no 2 gets the special text but is still
    /// registered under the key of slot 2, which is the one RemoveNotification uses.
    /// </summary>
    public static string GetNotificationLocalizeKey(KvMasterOutwork pJob) =>
        pJob.HasDailyCountLimit ? KvLocalNotificationManager.c_OUTWORK_SPECIAL_MESSAGE_KEY : GetNotificationKey(pJob);

    public static void RegisterNotification(KvMasterOutwork pJob, long lStartedAt)
    {
        string key = GetNotificationLocalizeKey(pJob);
        string title = KvLocalNotificationManager.GetText(KvLocalNotificationManager.GetTitleKey(key));
        // Due when the job ends: a start at 1000 with a duration of 3600 seconds gives 4600. The
        // setting is passed as a method, not as its present value.
        KvLocalNotificationManager.RegisterCustomNotification(GetNotificationKey(pJob), lStartedAt + pJob.DurationSeconds, title,
            KvLocalNotificationManager.GetText(key), IsNotificationEnabled);
    }

    public static void RemoveNotification(KvMasterOutwork pJob) =>
        KvLocalNotificationManager.RemoveCustomNotification(GetNotificationKey(pJob));

    /// <summary>Loads the slots anew.</summary>
    public static void ReturnToList() => KvUIManager.ReqScreen(eSCREENPATHTYPE.OUTWORK);

    /// <summary>The player's cards, in the order in which they were chosen.</summary>
    public static List<KvUserCard> FindCards(int[] pCardIds) =>
        [.. pCardIds.Select(KvUserData.GetUserCards().SearchCardFromCardId).OfType<KvUserCard>()];

    /// <summary>Sends the cards on a job and shows them off. After a refusal, its message leads back to the list.</summary>
    public static void RequestStart(KvMasterOutwork pJob, int[] pCardIds)
    {
        // Deleted before the answer is known, so the entry is gone after a refusal as well.
        KvLocalDataManager.DeleteUserClass(GetMagnetNamespace(pJob));
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseOutworkStart>(eAPITYPE.OUTWORK_START_POST, started =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Counts from the start time in the answer, not from the clock of the device.
            RegisterNotification(pJob, started.startedAt);
            KvScreenOutworkStart.SetInputParameter(FindCards(pCardIds));
            KvUIManager.ReqScreen(eSCREENPATHTYPE.OUTWORK_START);
        }, new KvRequestOutworkStart { outworkId = (int)pJob.keyId, cardIds = pCardIds }, OnRequestFailed);
    }

    public void SetSwitchList(KvSwitchList pSwitchList) => switchList = pSwitchList;

    public string GetCurrentHeaderTitle() => currentScreen == eSCREEN_INDEX.TOP ? c_OUTWORK__TITLE : c_IDOLLIST__TITLE_SELECT;

    public void CbBackScreen()
    {
        // The list leads to the player's page, the card choice back to the list. During a switch
        // the press is dropped, so currentScreen does not run ahead of what is shown.
        if (currentScreen == eSCREEN_INDEX.TOP) KvUIManager.ReqScreen(eSCREENPATHTYPE.MY_PAGE);
        else if (!switchList.IsSwitching()) switchList.SwitchScreen((int)(currentScreen = eSCREEN_INDEX.TOP));
    }

    public void CbPreparationButton(int sIndex)
    {
        if (switchList.IsSwitching() || outworks[sIndex] is not { } job) return;
        // The set may have ended while the screen stood open; an end time equal to now already
        // counts as ended. The list is then reloaded instead of offering cards.
        if (response.outworkSet.endAt <= KvDef.GetCurrentClientTime())
        {
            TellAndReload(KvLocalizeManager.Format(c_OUTWORK__CLOSE_OUTWORK_SET));
            return;
        }
        // The card list gets its job before the switch, so that it does not come into view with
        // the data of another slot.
        KvScreenOutworkIdolSelectList.I!.SetResponseData(job, runningOutworks);
        switchList.SwitchScreen((int)(currentScreen = eSCREEN_INDEX.CARD_SELECT));
    }

    /// <summary>
    /// Expects a running job in the slot; force stays false because no stamina is offered for an
    /// early end.
    /// </summary>
    public void CbCompleteButton(int sIndex) => RequestReceive(runningOutworks[sIndex]!, force: false);

    public void CbShorteningButton(int sIndex)
    {
        var job = runningOutworks[sIndex]!;
        // Priced by the time that remains at the moment of the press.
        int cost = KvMasterOutwork.CalcShorteningCost(job.RemainingSeconds, KvMasterManager.GetConstNumber(KvDef.OutworkApConsumeMinutes),
            KvMasterManager.GetConstNumber(KvDef.OutworkApConsumeQuantity));
        // A cost of 30 with 20 stamina leaves a shortage of 10 and opens the recovery dialog. With
        // exactly 30 the shortage is 0 and the player is asked to confirm.
        int shortage = cost - KvUserData.GetUserDataCommon().Ap.Value;
        string title = KvLocalizeManager.Format(c_OUTWORK__SHORTENING);
        if (shortage > 0)
        {
            KvDialogCustomStaminaLpRecovery.SetInputParam(KvDef.eRECOVERY_TYPE.STAMINA, title,
                KvLocalizeManager.Format(c_OUTWORK__CAN_NOT_COMPLETED), shortage);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_CUSTOM);
            return;
        }
        KvDialogStaminaConsumption.SetInputParameter(new()
        {
            title = title, description = KvLocalizeManager.Format(c_OUTWORK__BE_COMPLETED), consumptionStamina = cost,
            onClickUpOkBtn = () => RequestReceive(job, force: true),
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.STAMINA_CONSUMPTION);
    }

    private static void RequestReceive(KvScreenOutworkRunning job, bool force)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseOutworkReceive>(eAPITYPE.OUTWORK_RECEIVE, received =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            RemoveNotification(job.data);
            // The points come from the answer and are not computed from the cost shown in the
            // dialog.
            KvUserData.GetUserDataCommon().SetStatusPoints(received.user);
            // An idol who is not in the user data is passed over.
            foreach (var idol in received.user.characters) KvUserData.GetUserCharacter(idol.characterId)?.fansCount = idol.fansCount;
            // Left before the screen is requested, because KvScreenOutworkCompletion takes it as
            // it is created.
            KvScreenOutworkCompletion.SetInputParameter(received, job);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.OUTWORK_COMPLETION);
        }, new KvRequestOutworkReceive { id = job.response.id, force = force });
    }

    /// <summary>
    /// Handles only the error that asks for a reload, and says so with true. For others it returns
    /// false and touches neither the busy sign nor the screen.
    /// </summary>
    private static bool OnRequestFailed(KvAPIError pError)
    {
        if (pError.action != KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN) return false;
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        TellAndReload(pError.message);
        return true;
    }

    private static void TellAndReload(string message)
    {
        KvDialogMessageWindow.SetTexts("", message);
        // The reload hangs on the closing of the window, so the message can be read first.
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS, closeCallback: ReturnToList);
    }
}
