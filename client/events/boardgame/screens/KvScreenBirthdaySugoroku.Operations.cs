namespace Troupe.Client;

/// <content>What keeps the screen busy for a while: a roll, a zoom, a change of attendant, fever by a ticket.</content>
public partial class KvScreenBirthdaySugoroku
{
    /// <summary>A roll and a change of attendant have zooms within them, so there may be more than one.</summary>
    private int operations;

    /// <summary>Only while the die waits for its tap: until then nothing is paid, and the roll can be called off.</summary>
    private CancellationTokenSource? waitingDie;

    public bool IsAnyAsyncOperationRunning => operations > 0;

    private bool IsCloseView => scrollRectCamera.Zoom >= cameraZoomTo;

    /// <summary>The player's taps, and those of auto mode; each listener's are timed from when it began to listen.</summary>
    public Observable<Unit> OnClickAsObservable() => mainInputButton.OnClickUpAsObservable().Merge(AutoTaps());

    /// <summary>One roll, or the offer to recover the stamina for it.</summary>
    public Task TryRollDiceAsync()
    {
        if (KvScreenBirthdaySugorokuDomain.CanRollDice()) return Operate(RollDiceAsync);
        StopAutoMode();
        KeepInput();
        KvDialogStaminaLpRecovery.SetRecoveryType(KvDef.eRECOVERY_TYPE.STAMINA);
        KvDialogStaminaLpRecovery.SetRecoveredCallback(() => s_input.Take());
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY);
        return Task.CompletedTask;
    }

    /// <summary>From the close view to the whole board, or back.</summary>
    /// <param name="enableSubscription">A tap on the whole board leads back.</param>
    public Task ZoomAsync(bool enableSubscription) => Operate(async cancel =>
    {
        zoomOperationSubscription.Disposable = null;
        attendantCharacterView.SetButtonEnabled(false);
        scrollRectCamera.Focus(null);
        if (IsCloseView)
        {
            StopAutoMode();
            uiParent.Active = false;
            attendantCharacterView.SetFeverGaugeVisibility(false);
            await scrollRectCamera.ZoomTo(Vector3.Zero, cameraZoomFrom, cameraZoomDuration, cancel);
            if (enableSubscription)
                zoomOperationSubscription.Disposable = mainInputButton.OnClickUpAsObservable()
                    .Where(_ => !IsAnyAsyncOperationRunning).Take(1).Subscribe(_ => KvAwait.Start(ZoomAsync(false)));
        }
        else
        {
            await ZoomOntoAttendant(cancel);
            uiParent.Active = true;
            attendantCharacterView.SetFeverGaugeVisibility(true);
        }
    });

    /// <summary>The camera steps back, she drops onto her cell, and it goes there.</summary>
    public Task ChangeAttendantCharacterAsync(int attendantCharacterId) => Operate(async cancel =>
    {
        scrollRectCamera.Focus(null);
        var zoom = IsCloseView ? ZoomAsync(false) : Task.CompletedTask;
        attendantCharacterView.SetButtonEnabled(false);
        using (new KvSiblingIndexController(mapView.GetObjects())) await Domain.ChangeAttendantCharacterAsync(attendantCharacterId, cancel);
        await zoom;
        await ZoomAsync(false);
    });

    /// <summary>Busy meanwhile; being cancelled is no failure. After the last one the idol can be tapped again.</summary>
    private async Task Operate(Func<CancellationToken, Task> operation)
    {
        operations++;
        try { await operation(Lifetime); }
        catch (OperationCanceledException) { StopAutoMode(); }
        finally
        {
            if (--operations == 0 && !IsDestroyed) attendantCharacterView.SetButtonEnabled(true);
        }
    }

    private Observable<Unit> AutoTaps() => Observable.Interval(TimeSpan.FromSeconds(autoTapInterval)).Where(_ => isAutoMode.Value);

    private Task ZoomOntoAttendant(CancellationToken cancel) =>
        scrollRectCamera.ZoomTo(attendantCharacterView.ViewRect.LocalPosition, cameraZoomTo, cameraZoomDuration, cancel);

    private void Roll()
    {
        if (!IsAnyAsyncOperationRunning && Domain.AttendantCharacter is not null) KvAwait.Start(TryRollDiceAsync());
    }

    private void PutDieAway() => waitingDie?.Cancel();

    private async Task RollDiceAsync(CancellationToken cancel)
    {
        attendantCharacterView.SetButtonEnabled(false);
        attendantCharacterView.SetFeverGaugeVisibility(true);
        mutableUiParent.Active = false;
        try
        {
            if (!IsCloseView) await ZoomAsync(false);
            scrollRectCamera.Focus(attendantCharacterView.ViewRect);
            using var sorting = new KvSiblingIndexController(mapView.GetObjects());
            using (waitingDie = CancellationTokenSource.CreateLinkedTokenSource(cancel))
                await diceView.PlayRollingDiceAnimationAsync(OnClickAsObservable(), waitingDie.Token);
            waitingDie = null;
            RememberPlayer();
            await Domain.RollDiceAsync(isAutoMode.Value, StopAutoMode, cancel);
        }
        finally
        {
            waitingDie = null;
            if (!IsDestroyed) EndRoll();
        }
    }

    private void EndRoll()
    {
        diceView.Initialize();
        mutableUiParent.Active = true;
        if (IsFever || !feverEffect.Active) return;
        KvUIAudioPlayer.StopSe(animationSeFadeOutDuration);
        feverEffect.Active = false;
        PlayBGM();
    }

    private void OfferTickets()
    {
        bool wasFever = Attendant.IsFever;
        int before = Attendant.FeverPoint;
        Domain.RequestItemUseDialog(() =>
        {
            if (Attendant.FeverPoint <= before) return;
            KvDialogStaminaLpRecoveryComplete.SetParams(new()
            {
                parameterName = KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_FEVER_GAUGE),
                descriptionFormat = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__APPEND_COMPLETE)?.message,
                valueBefore = before, valueAfter = Attendant.FeverPoint, onClosed = ShowGain,
            });
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_COMPLETE);
        });

        void ShowGain()
        {
            if (IsDestroyed) return;
            attendantCharacterView.RefreshFeverGauge(Attendant);
            if (wasFever || !IsFever) return;
            attendantCharacterView.SetButtonEnabled(false);
            KvAwait.Start(Operate(PlayFeverStartAnimationAsync));
        }
    }
}
