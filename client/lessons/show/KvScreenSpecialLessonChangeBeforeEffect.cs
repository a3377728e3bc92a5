/*
 * Plays the first half of the costume change: a clip over the stairs and the speaker, with her
 * line as text and voice. PlayEffect fills the scene and starts the clip, whose Cb calls then
 * start the voice and the audience sound and allow skipping. OnFrame watches for the end and
 * reports it through the callback given to PlayEffect.
 */
namespace Troupe.Client;

/// <summary>At the foot of the stairs she says her line. It ends when both the clip and her voice have.</summary>
public class KvScreenSpecialLessonChangeBeforeEffect : Component
{
    private const int s_ONE_LINE_TEXT_NUM = 25;
    private const float c__FADE_IN_TIME = 0.5f;

    [Set] public KvClipAnimation stageAnimation;
    [Set] public Text serifText;
    [Set] public Image stairsImage, speakerImage;

    private bool isEffectAnimEnd, isSkippable;
    private Action<KvAudioSource?>? onPlayedAudienceSe;
    private Action? effectCompleted;
    private KvMasterWords? changeWord;
    private KvAudioSource? changeVoice;

    public void PlayEffect(KvSpLessonCardChangeSet pSet, Action cbCompleted, Action<KvAudioSource?> cbOnPlayedAudienceSe)
    {
        changeWord = pSet.changeWord;
        effectCompleted = cbCompleted;
        onPlayedAudienceSe = cbOnPlayedAudienceSe;
        isSkippable = isEffectAnimEnd = false;
        serifText.Content = changeWord?.GetText(s_ONE_LINE_TEXT_NUM, true) ?? "";
        stairsImage.Expect()(pSet.stairs);
        speakerImage.Expect()(pSet.speaker);
        stageAnimation.Replay(() => isEffectAnimEnd = true);
    }

    public bool IsSkippable() => isSkippable;

    public void SkipEffect()
    {
        if (changeVoice != null) changeVoice.Stop(0);
        // With no voice left and the clip marked as ended, the next OnFrame finds the effect
        // complete.
        changeVoice = null;
        isEffectAnimEnd = true;
    }

    // ---- called by the clip

    public void CbDisplaySerif()
    {
        if (changeWord is { HasVoice: true }) changeVoice = KvUIAudioPlayer.PlayVoice(changeWord.fileName, changeWord.cueName, false, 0, 0);
    }

    public void CbArrivalSkippableAnim() => isSkippable = true;

    public void CbPlayAudienceSe() =>
        onPlayedAudienceSe?.Invoke(KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_CHANGE_05_A, true, false, c__FADE_IN_TIME));

    protected override void OnFrame()
    {
        // The callback is not cleared, so it would run again on each frame in which this holds;
        // the one that KvScreenSpecialLessonChangeEffect passes hides this object.
        if (isEffectAnimEnd && (changeVoice == null || changeVoice.IsPlayEndVoice || changeVoice.IsStopVoice)) effectCompleted?.Invoke();
    }
}
