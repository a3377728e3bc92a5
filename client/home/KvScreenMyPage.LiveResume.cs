/*
 * Turns the server's answer about broken-off lives into at most one dialog with a button to go on
 * and one to give up. Each kind of live has a method that returns null when there is nothing to
 * offer, or a LiveOffer that carries both actions. OpenLiveResume shows the offer, remembers which
 * action was chosen and runs it only after the window has gone. The answer is fetched while the
 * screen loads, so AddLiveResumeDialog has to come after that.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>
/// The offer to go on with a live that was broken off. Only its own button gives the live up; a window that is merely closed leaves it
/// to the next start.
/// </content>
public partial class KvScreenMyPage
{
    /// <summary>Title and text are codes.</summary>
    private sealed record LiveOffer(string Title, string Text, Action Restart, Action Cancel);

    /// <summary>Of several an event's live is offered, else the agency's.</summary>
    private void AddLiveResumeDialog()
    {
        // LoadParallel asks for this only on a first visit; on later visits it is null and nothing
        // is offered.
        if (responseLiveResume is not { } lives) return;
        // Worked out before the choice below and not inside it: the call may delete a run that
        // cannot go on, and ?? would skip it whenever an event's live is found.
        var standard = OfferStandardLive(lives.main);
        if ((OfferMarathonLive(lives.marathon) ?? OfferZorviLive(lives.zorviLive) ?? standard) is { } offer)
            dialogProcess.AddDialog(() => OpenLiveResume(offer));
    }

    /// <summary>Without its run of work on this machine it cannot go on, and is given up at once.</summary>
    private LiveOffer? OfferStandardLive(KvResponseLiveResumeInfoStandard live)
    {
        if (live.questId == 0) return null;
        // With no saved input the left side is null, which equals no id, so a missing run is
        // treated like one of another quest: both lead to DeleteWork.
        if (KvScreenWorkGroup.LoadInputParamByLocal()?.MakeQuestInfo().GetQuestId() == live.questId)
            return new(c_LIVE__CONFIRM_STANDARD_LIVE_RESUME_TITLE, c_LIVE__CONFIRM_STANDARD_LIVE_RESUME_TEXT,
                () => KvZethLiveRestarter.RestartStandardLive(live.songDifficultyId, live.questId), DeleteWork);
        DeleteWork();
        return null;
    }

    private static LiveOffer? OfferZorviLive(KvResponseLiveResumeInfoZorvi live) => live.zorviLiveId == 0 ? null : new(
        c_LIVE__CONFIRM_ZORVI_LIVE_RESUME_TITLE, c_LIVE__CONFIRM_ZORVI_LIVE_RESUME_TEXT,
        () => KvZethLiveRestarter.RestartZorviLive(live.songDifficultyId, live.zorviLiveId, live.deckId, live.guest.id, live.guest.cardId),
        () => ReqApiBusy<KvResponseNull>(eAPITYPE.ZORVI_LIVE_DELETE));

    private static LiveOffer? OfferMarathonLive(KvResponseLiveResumeInfoMarathon live) => live.marathonId == 0 ? null : new(
        c_LIVE__CONFIRM_MARATHON_EVENT_LIVE_RESUME_TITLE, c_LIVE__CONFIRM_MARATHON_EVENT_LIVE_RESUME_TEXT,
        () => ReqApiBusy<KvResponseMarathonDetail>(eAPITYPE.MARATHON_DETAIL,
            new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = live.marathonId }, detail =>
            {
                // The detail has to be fetched and stored before the live restarts, so the restart
                // sits in the callback and not beside the request.
                KvEventContainer.I.LatestMarathonDetail = detail;
                KvZethLiveRestarter.RestartMarathonLive(live.songDifficultyId, live.marathonId, live.deckId);
            }),
        () => ReqApiBusy<KvResponseNull>(eAPITYPE.MARATHON_LIVE_DELETE,
            new KvRequestMarathonEventLiveDelete { marathonId = live.marathonId }));

    private void OpenLiveResume(LiveOffer offer)
    {
        // Stays null when the window closes without one of its buttons; then no action runs at the
        // end.
        Action? answer = null;
        void Answer(Action pAnswer)
        {
            answer = pAnswer;
            KvDialogCommonWindowBase.Close();
        }

        void Confirm() => Answer(offer.Restart);

        // After an error in the live she may try another way of showing it.
        void ConfirmIn(Func<KvLocalDataLiveSetting, KvScreenZethLive.eLIVE_OPERATION_TYPE> typeOf)
        {
            var setting = KvLocalDataLiveSetting.LoadLiveSetting();
            // The choice is saved before Confirm closes the window. On a restart the handler below
            // leaves this flag alone; on any other end it asks for its reset.
            setting.useTemporaryLiveOperationType = true;
            setting.temporaryLiveOperationType = typeOf(setting);
            KvLocalDataLiveSetting.SaveLiveSetting(setting);
            Confirm();
        }

        KvDialogLiveResume.SetCodes(offer.Title, offer.Text);
        KvDialogCommonWindowBase.AddButton(false, c_LIVE__STOP_BTN, () => Answer(offer.Cancel));
        if (KvDialogLiveResume.IsCaughtErrorInLive)
        {
            KvDialogCommonWindowBase.AddButton(true, c_LIVE__RESUME_IN_2D, () =>
                ConfirmIn(_ => KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D));
            KvDialogCommonWindowBase.AddButton(true, c_LIVE__RESUME_IN_3D, () => ConfirmIn(setting => setting.last3dOperationType));
        }
        else KvDialogCommonWindowBase.AddButton(true, c_LIVE__RESTART_BTN, Confirm);
        KvDialogCommonWindowBase.SetOnPopDownEnd(() =>
        {
            // All the buttons that go on pass offer.Restart itself, so this comparison catches
            // each of them, in 2D and 3D too. The dialogs still waiting are dropped, as the player
            // is about to leave for the live.
            if (answer == offer.Restart) dialogProcess.ClearReservedDialog();
            else KvLocalDataLiveSetting.TryResetTemporaryLiveSettingFlag();
            answer?.Invoke();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.LIVE_RESUME);
    }

    private void DeleteWork()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvScreenWorkGroup.Delete(() =>
        {
            // The wait display is taken away even if the screen has been destroyed meanwhile; only
            // the icon needs a living screen.
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            isInProgress = false;
            if (!IsDestroyed) SetProducingIcon();
        });
    }

    private static void ReqApiBusy<T>(eAPITYPE eKind, object? request = null, Action<T>? cbOnSuccess = null) where T : new()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<T>(eKind, response =>
        {
            // Hidden before the callback runs, so that a callback may start a wait display or a
            // change of screen of its own.
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            cbOnSuccess?.Invoke(response);
        }, request);
    }
}
