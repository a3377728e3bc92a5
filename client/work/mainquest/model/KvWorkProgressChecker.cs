/*
 * Finds out over a few frames whether client and server agree on an open run, and reports through
 * a callback. Check puts the component on an object of its own, and OnFrame then takes one state a
 * frame: START picks the tutorial or the server as source, CHECK_COMPARE weighs the answer against
 * the local save, END reports. While requests are out the state is WAIT, and their answers move it
 * on.
 */
using Kv.Work;

namespace Troupe.Client;

/// <summary>Asks the server whether a run is open and holds the answer against the run saved here. It lives for one check.</summary>
public class KvWorkProgressChecker : Component
{
    public enum eSTATE { WAIT, START, CHECK_SERVER_TUTORIAL, CHECK_SERVER, CHECK_COMPARE, END }

    private eSTATE mbrState = eSTATE.START;
    private Action<KvWorkPartProgressInfo, KvWorkPartQuestInfo, KvResponseWorkConfirm>? mbrCallback;
    private KvWorkPartProgressInfo mbrProgressInfo;
    private KvWorkPartQuestInfo mbrQuestInfo = KvWorkPartQuestInfo.c_pInvalid;
    /// <summary>
    /// Like c_pInvalid above, this is what the callback receives when no answer shows an open run.
    /// </summary>
    private KvResponseWorkConfirm mbrResponse = new KvResponseWorkConfirmNormal();

    /// <summary>Calls back in a later frame, with the quest of the server's run; never while the server does not answer.</summary>
    public static void Check(Action<KvWorkPartProgressInfo, KvWorkPartQuestInfo, KvResponseWorkConfirm>? pCallback) =>
        new SceneObject(nameof(KvWorkProgressChecker), KvWorkPartDaemonContainer.GetInstance()?.Object)
            .Add<KvWorkProgressChecker>().mbrCallback = pCallback;

    protected override void OnFrame()
    {
        switch (mbrState)
        {
            case eSTATE.START:
                mbrState = mbrCallback is null ? eSTATE.END
                    : KvTutorialManager.IsInTutorial() ? eSTATE.CHECK_SERVER_TUTORIAL : eSTATE.CHECK_SERVER;
                break;
            case eSTATE.CHECK_SERVER_TUTORIAL: CheckTutorial(); break;
            case eSTATE.CHECK_SERVER: CheckServer(); break;
            case eSTATE.CHECK_COMPARE: Compare(); break;
            case eSTATE.END:
                // Comes before the callback, so that an exception thrown there does not leave the
                // object behind to report again.
                Destroy(Object);
                mbrCallback?.Invoke(mbrProgressInfo, mbrQuestInfo, mbrResponse);
                break;
        }
    }

    /// <summary>The tutorial's step says what the server holds.</summary>
    private void CheckTutorial()
    {
        mbrState = eSTATE.CHECK_COMPARE;
        if (!KvTutorialDef.IsQuestInProgressByServer()) return;
        CbOnReceivedApiNormal(new KvResponseWorkConfirmNormal
        {
            deckId = KvTutorialDef.FindUserDeckId(), questId = KvTutorialDef.FindQuestId(), isJustStarting = true,
        });
    }

    private void CheckServer()
    {
        // Set before the requests go out: if an answer came at once, setting it afterwards would
        // overwrite CHECK_COMPARE and the check would hang.
        mbrState = eSTATE.WAIT;
        if (KvEventContainer.I.GetInSessionEvent()?.GetData().id is not { } eventId)
        {
            KvAPIManager.ReqAPI<KvResponseWorkConfirmNormal>(KvAPIDef.eAPITYPE.WORK_CONFIRM, answer =>
            {
                CbOnReceivedApiNormal(answer);
                mbrState = eSTATE.CHECK_COMPARE;
            });
            return;
        }
        var calls = new KvAPICacheCluster();
        // Must equal the number of types in the loop. The answers may come in either order: the
        // first takes it to 1, the second to 0 and on to the comparison.
        int due = 2;
        foreach (var type in new[] { KvDef.eQUEST_TYPE.NORMAL, KvDef.eQUEST_TYPE.MARATHON })
        {
            type.AddConfirmApiCacheToCluster(calls, answer =>
            {
                CbOnReceivedApiEvent(type, eventId, answer);
                if (--due == 0) mbrState = eSTATE.CHECK_COMPARE;
            }, new() { eventId = type.IsEvent() ? eventId : 0 });
        }
        KvAPIManager.ReqAPIParallel(calls);
    }

    private void CbOnReceivedApiNormal(KvResponseWorkConfirm pResponse) => CbOnReceivedApiEvent(KvDef.eQUEST_TYPE.NORMAL, -1, pResponse);

    private void CbOnReceivedApiEvent(KvDef.eQUEST_TYPE eQuest, int sEventId, KvResponseWorkConfirm pResponse)
    {
        // An answer without an open run changes nothing, so it cannot wipe out what the other
        // type's answer has left.
        if (!pResponse.IsInProgress()) return;
        mbrResponse = pResponse;
        mbrProgressInfo.isInPogressByServer = true;
        mbrQuestInfo = KvWorkPartQuestInfo.CreateQuestInfo(eQuest, sEventId, pResponse.questId);
    }

    private void Compare()
    {
        mbrState = eSTATE.END;
        var local = KvScreenWorkGroup.LoadInputParamByLocal();
        bool isSavedByEngine = mbrQuestInfo.GetQuestType().IsEvent() && new PersistentWorkContextRepository().HasStoredContext();
        mbrProgressInfo.isInPogressByLocal = local is not null;
        // With a save, its quest must match the server's. Without one, the server's run counts if
        // it is just starting, or is an event run with a stored context, and the tutorial needs no
        // local cache. A run that is open on the server but meets neither condition gives false.
        mbrProgressInfo.isInPogress = local is not null ? mbrQuestInfo.IsSame(local.MakeQuestInfo())
            : mbrProgressInfo.isInPogressByServer && (mbrResponse.isJustStarting || isSavedByEngine) && !KvTutorialDef.NeedsLocalQuestCache();
    }
}
