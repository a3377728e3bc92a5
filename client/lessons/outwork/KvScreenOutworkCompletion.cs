/*
 * Shows what a finished job has brought and offers to send the same cards out again.
 * SetInputParameter must leave the answer and the job before the screen is created; OnCreated
 * takes them, requests a fresh job list and loads the pictures, and OnStarted plays the title and
 * then the rewards. A tap skips the title while it is showing, and after that leads on. Whether it
 * then asks about another run or returns to the list depends on outworkToRestart, which the fresh
 * list has decided.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The cards are back: they cheer, show what they have brought, and may be sent again at once.</summary>
public class KvScreenOutworkCompletion : Component
{
    private static readonly KvHandover<(KvResponseOutworkReceive Response, KvScreenOutworkRunning Running)> s_input = new();

    [Set] public Image background;
    [Set] public KvChibiRow row;
    [Set] public KvAnimSkipController titleAnim;
    [Set] public KvScreenOutworkCompletionGetItem itemGetAnim;
    [Set] public KvButtonFast tapScreen;
    [Set] public SceneObject touchObj;

    private KvResponseOutworkReceive outworkReceiveResponse;
    private KvScreenOutworkRunning outworkRunning;
    /// <summary>
    /// Stays null when the slot has nothing to start or the returned cards do not meet the job; a
    /// tap then goes straight to the list.
    /// </summary>
    private KvMasterOutwork? outworkToRestart;

    public static void SetInputParameter(KvResponseOutworkReceive pResp, KvScreenOutworkRunning outworkRunning) =>
        s_input.Leave((pResp, outworkRunning));

    /// <summary>
    /// What the slot can run next: after a limited job that one again or nothing, else a limited one before the ordinary one.
    /// </summary>
    public static KvMasterOutwork? FindOutworkToRestart(KvResponseOutworkList pList, KvMasterOutwork pCollected,
        IEnumerable<KvMasterOutwork> pAll) =>
        (pCollected.HasDailyCountLimit && pCollected.outworkSetId == pList.outworkSet.id ? [pCollected] : pAll)
        .Where(job => job.no == pCollected.no && pList.CanStart(job)).OrderByDescending(job => job.HasDailyCountLimit).FirstOrDefault();

    protected override void OnCreated()
    {
        (outworkReceiveResponse, outworkRunning) = s_input.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            KvAPIManager.ReqAPI(eAPITYPE.OUTWORK_LIST_GET, loads.Add<KvResponseOutworkList>(list =>
            {
                // Only jobs with the same no as the collected one are considered. A limited job of
                // the current set is the sole candidate; if its set has been replaced, all jobs
                // are searched as after an ordinary one. Sorting a bool in descending order puts
                // true, the limited jobs, first.
                var next = FindOutworkToRestart(list, outworkRunning.data, KvMasterManager.GetMasterData<KvMasterOutwork>().Values);
                // It may ask for others than those who are back.
                if (next?.IsMetBy(KvScreenOutworkDomain.FindCards(outworkRunning.response.cardIds)) == true) outworkToRestart = next;
            }));
            KvSpriteManager.RequestSprite(outworkRunning.data.imagePath, loads.Add(background.Expect()), Object.Name);
            row.Load([.. outworkReceiveResponse.user.characters.Select(x => KvDef.GetMasterCharacterByMasterCharacterId(x.characterId))],
                loads);
        });
    }

    protected override void OnStarted()
    {
        // The empty handler makes the back key do nothing here.
        Get<KvScreen>()!.OnBackKeyPressed(() => { });
        tapScreen.OnClickUp(OnScreenTap);
        row.Begin(chibi => chibi.Play(eCHIBICHARA_ANIM.BANZAI));
        titleAnim.Play(() =>
        {
            // Hiding the title also tells OnScreenTap that its phase is over, so the next tap
            // leads on instead of skipping.
            titleAnim.Object.Active = false;
            itemGetAnim.Object.Active = true;
            itemGetAnim.SetData(outworkReceiveResponse.rewards, outworkRunning.data.acquireFansCount);
            itemGetAnim.Play(() => touchObj.Active = true);
        });
    }

    private void OnScreenTap()
    {
        if (titleAnim.Object.Active) titleAnim.SkipAll();
        else if (outworkToRestart is null) KvScreenOutworkDomain.ReturnToList();
        else AskRetry(outworkToRestart);
    }

    private void AskRetry(KvMasterOutwork job)
    {
        // Both buttons close the window and end in the same closeCallback; this flag tells them
        // apart. Only OK sets it, and it must do so before Close.
        bool isAnswered = false;
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(c_OUTWORK__CONFIRM_RETRY_TITLE),
            KvLocalizeManager.Format(job.HasDailyCountLimit ? c_OUTWORK__CONFIRM_RETRY_LIMITED : c_OUTWORK__CONFIRM_RETRY, job.title));
        KvDialogCommonWindowBase.DiableBarrierButton();
        KvDialogCommonWindowBase.AddButton(false, c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, () =>
        {
            isAnswered = true;
            KvDialogCommonWindowBase.Close();
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS, closeCallback: () =>
        {
            // The next step waits until the window has closed. A new run uses the ids of the cards
            // that have just come back.
            if (isAnswered) KvScreenOutworkDomain.RequestStart(job, outworkRunning.response.cardIds);
            else KvScreenOutworkDomain.ReturnToList();
        });
    }
}
