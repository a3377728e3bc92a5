/*
 * Takes its input from a static handover that the previous screen fills, and lets the base class
 * play the announcement. At the end a tap, or a timer in auto mode, sends the reset request; its
 * answer is stored in the shared event detail before the next screen is opened. The event detail
 * must therefore be loaded before this screen is requested.
 */
namespace Troupe.Client;

/// <summary>Announces the appeal time that a stage or a live of the current event has brought, and has the server start it anew.</summary>
public class KvScreenMarathonAppealTime : KvScreenAppealTimeBase
{
    private const double c_AUTO_LEAVE_SECONDS = 1;

    private static readonly KvHandover<(KvScreenDef.eSCREENPATHTYPE NextScreen, KvResponseEventAppealTime? Before,
        KvResponseEventAppealTime? After, KvDef.eEVENT_STAGE_TYPE StageType)> s_input = new();

    private KvScreenDef.eSCREENPATHTYPE nextScreen;
    private KvResponseEventAppealTime? before, after;
    private KvDef.eEVENT_STAGE_TYPE stageType;
    private IDisposable? autoPlayDisposable;

    private static KvResponseMarathonDetail Detail => KvEventContainer.I.LatestMarathonDetail!;

    public static void SetInputParam(KvScreenDef.eSCREENPATHTYPE eNextScreen, KvResponseEventAppealTime? pBeforeAppealTime,
                                     KvResponseEventAppealTime pAfterAppealTime, KvDef.eEVENT_STAGE_TYPE eStageType) =>
        s_input.Leave((eNextScreen, pBeforeAppealTime, pAfterAppealTime, eStageType));

    /// <summary>One is waiting to be announced.</summary>
    public static bool IsElectedAppealTime() => s_input.Peek().After is not null;

    protected override string GetBgImagePath() => KvAppealTimeShow.BackgroundOf(Detail.marathon, stageType);

    protected override KvMasterCardCostume? DrawFocusCostume() => KvAppealTimeShow.DrawFocusCostume(Detail.marathon.id);

    /// <summary>
    /// Whole minutes, so 1800 seconds read as 30 and 90 as 1.
    /// </summary>
    protected override void PlayFinish(KvAppealTimeShow pShow) => pShow.PlayFinish(
        before, after!, $"{after!.durationSeconds / KvAppealTimeShow.c_SECONS_TO_MINUTE}");

    protected override void RequestResetAppealTime()
    {
        // A tap may come before the timer fires; without this the timer would send a second
        // request.
        autoPlayDisposable?.Dispose();
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseMarathonDetail>(KvAPIDef.eAPITYPE.MARATHON_APPEAL_TIME_RESET, CbOnReset,
            new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = Detail.marathon.id }, _ =>
            {
                // After a failure auto mode is turned off, and going on is left to the user's tap.
                KvWorkAutoMode.DisableAuto();
                return false;
            });
    }

    protected override void OnCreated()
    {
        (nextScreen, before, after, stageType) = s_input.Take();
        // Comes after the input is taken, because the load it starts needs the stage type for the
        // background.
        base.OnCreated();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Looks each frame for auto mode together with the last state, takes the first such frame
        // and sends the request one second later. The condition is not looked at again during that
        // second.
        autoPlayDisposable = Observable.EveryUpdate().Where(_ => KvWorkAutoMode.IsAuto && screenState == eSCREEN_STATE.END_ALL_EFFECT)
            .Take(1).Delay(TimeSpan.FromSeconds(c_AUTO_LEAVE_SECONDS)).Subscribe(_ => RequestResetAppealTime());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Stops the timer if the screen goes before it has fired.
        autoPlayDisposable?.Dispose();
    }

    private void CbOnReset(KvResponseMarathonDetail pResponse)
    {
        // Stored before leaving, so that later readers of the shared detail find the restarted
        // time and not the old one.
        Detail.user.marathon.appealTime = pResponse.user.marathon.appealTime;
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvUIAudioPlayer.StopSe(0);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        // An end above zero means that the time now runs. With none, or with zero, the user is
        // first told that it ran out, and the next screen follows once that has been read.
        if (pResponse.user.marathon.appealTime is { endAt: > 0 }) Leave();
        else KvAppealTimeShow.TellOfEnd(Leave);

        void Leave() => KvUIManager.ReqScreen(nextScreen);
    }
}
