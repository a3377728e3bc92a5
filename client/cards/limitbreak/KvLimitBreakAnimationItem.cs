namespace Troupe.Client;

/// <summary>The stage on which the clips of a limit break play: the card, and its count before and after a step.</summary>
public class KvLimitBreakAnimationItem : Component
{
    [Set] public ClipPlayer thisAnimation;
    [Set] public KvAnimationAudioEvent animationAudioEvent;
    [Set] public Image cardImage;
    [Set] public Text prevLimitBreakCount, afterLimitBreakCount;

    private ClipState? playing;

    public void InitAnimationCardData(KvLimitBreakCardData pCard)
    {
        cardImage.Expect(true)(pCard.GetMydeskSprite());
        prevLimitBreakCount.Content = $"{Math.Max(0, pCard.GetPrevCount())}";
        afterLimitBreakCount.Content = $"{pCard.GetCurrentCount()}";
        animationAudioEvent.ClearSystemVoiceData();
        animationAudioEvent.ClearCallByNameVoiceData();
    }

    /// <summary>She says it at the clip's event, if her voice has come by then.</summary>
    public void AddSystemVoice(int sCharacterId, KvAcbManager.eSYSTEM_VOICE_CUE_ID eCueId) =>
        KvUIAudioPlayer.RequestSystemVoice(sCharacterId, () =>
        {
            if (!IsDestroyed) animationAudioEvent.AddSystemVoiceData(sCharacterId, eCueId, false);
        }, nameof(KvLimitBreakAnimationItem));

    public void Play(string pClipName)
    {
        Object.Active = true;
        thisAnimation.Play(pClipName);
        playing = thisAnimation[pClipName];
    }

    public bool IsPlaying() => thisAnimation.IsPlaying;

    public void Skip() => playing?.Time = playing.Length;

    public void SetDisable() => Object.Active = false;
}
