/*
 * Plays the announcement as a sequence that its host steps through: LoadAsync fetches the idol's
 * picture, words and voice, PlaySerif starts her line, PlayFinish switches to the reveal, and
 * SkipFinish, ShowTouchEffect and HideFinish close it. The host watches IsSerifOver and
 * IsFinishOver to know when to move on, since nothing here advances by itself. The voice is
 * started by OnFrame, not by PlaySerif, and isPlayedSerifVoice tells whether that start is still
 * due. LoadAsync has to come first, because mstWord decides whether there is a voice to start and,
 * at the end, to unload.
 */
namespace Troupe.Client;

/// <summary>
/// The announcement of an appeal time, for its cut-in and its two screens: a focus idol says her line, then bonus and time are revealed.
/// An idol, a line or a voice that is missing is left out.
/// </summary>
public class KvAppealTimeShow : Component
{
    public const int c_SECONS_TO_MINUTE = 60;

    private const string c_WORDS_SCENE_TYPE = "AppealTime", c_SERIF_EFFECT_ANIM = "appeal_time_serif";
    private const string c_CONTINUATION_TITLE_ANIM = "appeal_time_continuation_title";
    private const string c_CONTINUATION_APPEALTIME_ANIM = "appeal_time_continuation_time";
    private const string c_CONTINUATION_BONUSVALUE_ANIM = "appeal_time_continuation_points";

    [Set] private Image idolImage;
    [Set] private Text idolSerifText;
    [Set] private ClipPlayer serifEffect, finishEffect, titleEffect, changeAppealValueEffect, addtionalAppealTimeEffect;
    [Set] private SceneObject speech, titleTextBeginning, titleTextContinuation, touchEffect;
    [Set] private Text appealBonusValueText, appealBonusChangedValueText, appealTimeText, appealAddTimeText;

    /// <summary>How far into the line's clip her voice begins.</summary>
    [Set] private float serifPlayVoiceTime;

    private KvMasterWords? mstWord;
    private KvAudioSource? idolSerifVoice;
    /// <summary>
    /// False only between PlaySerif and the moment the voice is started, found missing or cut off.
    /// It begins as true so that OnFrame has nothing to do before the line is played.
    /// </summary>
    private bool isPlayedSerifVoice = true;

    /// <summary>The line's clip has ended, and no voice runs.</summary>
    public bool IsSerifOver => !serifEffect.IsPlaying && isPlayedSerifVoice && !IsSpeaking;

    /// <summary>
    /// Only the main clip counts; the title, value and time clips may still be running when this
    /// turns true.
    /// </summary>
    public bool IsFinishOver => !finishEffect.IsPlaying;

    private bool IsSpeaking => idolSerifVoice is { } voice && voice != null && !voice.IsPlayEndVoice && !voice.IsStopVoice;

    public static string BackgroundOf(KvResponseStageEvent pEvent, KvDef.eEVENT_STAGE_TYPE eStageType) => eStageType switch
    {
        KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE => pEvent.challengeImagePath,
        KvDef.eEVENT_STAGE_TYPE.ENCORE_STAGE => pEvent.encoreImagePath,
        _ => pEvent.eventImagePath,
    };

    /// <summary>Any of the event's changed focus cards; null where it has none.</summary>
    public static KvMasterCardCostume? DrawFocusCostume(int sMarathonId) => KvStage.CostumeOf(KvStage.RandomFocusCard(sMarathonId));

    public static KvMasterCardCostume? CostumeOf(KvMasterEventFocusCard pCard) =>
        KvDef.GetCardCostumeFromMasterCard(KvDef.GetMasterCardByCardID(pCard.cardId), KvDef.eCHANGE_STATE.CHANGE);

    /// <summary>Says that the time ran out before it could be used; calls back when that has been read.</summary>
    public static void TellOfEnd(Action cbOnClosed)
    {
        // Texts and callback are set before the dialog is requested. Sound effects are stopped
        // before the callback runs, so what the callback starts is not cut off.
        KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__END_APPEALTIME_DIALOG));
        KvDialogCommonWindowBase.SetOnPopDownEnd(() =>
        {
            KvUIAudioPlayer.StopSe(0);
            cbOnClosed();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    public async Task LoadAsync(KvMasterCardCostume? pCostume, CancellationToken ct)
    {
        // Without a costume the idol is 0, so only a words row whose target is 0 can match.
        int idol = pCostume is null ? 0 : KvDef.GetMasterCardByCardID(pCostume.cardId).characterId;
        // The first matching row in table order wins. No match leaves null, which hides the
        // speech, empties its text and skips the voice.
        mstWord = KvMasterManager.GetMasterData<KvMasterWords>().Values
            .FirstOrDefault(row => row.scene == c_WORDS_SCENE_TYPE && row.targetId == idol);
        // Switched off before the load, so that without a costume no earlier picture stays
        // visible.
        idolImage.Enabled = false;
        speech.Active = mstWord is not null;
        idolSerifText.Content = mstWord?.GetText(KvIdolScout.c_LINE_LENGTH, true) ?? "";
        // Picture and voice are awaited in turn, so the task completes only when both have
        // reported back and the line can be played without a gap.
        if (pCostume is not null) await KvAwait.Done(done => pCostume.GetSpriteStanding(idolImage.Expect(cbThen: done)), ct);
        if (mstWord is { HasVoice: true }) await KvAwait.Done(done => KvUIAudioPlayer.RequestVoice(mstWord.fileName, done, ""), ct);
    }

    public void PlaySerif()
    {
        Object.Active = serifEffect.Object.Active = true;
        // Arms OnFrame to start the voice. It also keeps IsSerifOver false until that has
        // happened.
        isPlayedSerifVoice = false;
        serifEffect.Play();
    }

    /// <summary>Cuts the line short, if it still runs.</summary>
    /// <param name="pTime">The text for the time that is granted.</param>
    public void PlayFinish(KvResponseEventAppealTime? pBefore, KvResponseEventAppealTime pAfter, string pTime)
    {
        // A first appeal time shows its own bonus, an extension the change. If 20 percent ran
        // before and 10 are added for a total of 30, the extension shows 20 and then 30; with no
        // earlier time known it starts from 0.
        bool isExtended = pAfter.isExtended;
        // Also drops a voice that is still waiting for its moment, so that it cannot begin during
        // the reveal.
        StopVoice();
        serifEffect.Object.Active = false;
        finishEffect.Object.Active = true;
        titleTextBeginning.Active = !isExtended;
        titleTextContinuation.Active = isExtended;
        appealBonusValueText.ShowPlain(isExtended ? pBefore?.additionalPercent ?? 0 : pAfter.additionalPercent);
        appealBonusChangedValueText.ShowPlain(pAfter.totalAdditionalPercent);
        appealTimeText.Object.Active = !isExtended;
        // Both texts get the same time; for an extension the plain one has just been hidden,
        // leaving the added time.
        appealTimeText.Content = appealAddTimeText.Content = pTime;
        finishEffect.Play();
        titleEffect.Play(isExtended ? c_CONTINUATION_TITLE_ANIM : null);
        changeAppealValueEffect.Play(isExtended ? c_CONTINUATION_BONUSVALUE_ANIM : null);
        addtionalAppealTimeEffect.Play(isExtended ? c_CONTINUATION_APPEALTIME_ANIM : null);
    }

    /// <summary>All stands in its last pose.</summary>
    public void SkipFinish()
    {
        // Moves each clip state to its own length, so a clip of 2.5 seconds jumps to 2.5, whether
        // or not it had got there.
        foreach (var player in (ClipPlayer[])[finishEffect, titleEffect, changeAppealValueEffect, addtionalAppealTimeEffect])
            foreach (var state in player.States) state.Time = state.Length;
    }

    public void ShowTouchEffect() => touchEffect.Active = true;

    public void HideFinish() => finishEffect.Object.Active = touchEffect.Active = false;

    protected override void OnFrame()
    {
        // With a voice time of 0.5, a frame at 0.3 seconds returns and one at 0.52 goes on. Once
        // the clip no longer plays its time is not asked, so a clip shorter than the delay still
        // lets the voice start, and IsSerifOver can come true.
        if (isPlayedSerifVoice || serifEffect.IsPlaying && serifEffect[c_SERIF_EFFECT_ANIM]!.Time < serifPlayVoiceTime) return;
        // Set even when there is no voice; otherwise a silent line would never count as over.
        isPlayedSerifVoice = true;
        if (mstWord is { HasVoice: true }) idolSerifVoice = KvUIAudioPlayer.PlayVoice(mstWord.fileName, mstWord.cueName, false, 0, 0);
    }

    protected override void OnDestroyed()
    {
        // The voice is stopped before its file is unloaded. The audio player itself may already be
        // gone at this point, hence the test on it.
        StopVoice();
        if (KvUIAudioPlayer.I != null && mstWord is { HasVoice: true }) KvUIAudioPlayer.UnloadVoice(mstWord.fileName);
    }

    private void StopVoice()
    {
        if (IsSpeaking) idolSerifVoice!.Stop(0);
        // Taken as played, so that OnFrame does not start it later.
        isPlayedSerifVoice = true;
        idolSerifVoice = null;
    }
}
