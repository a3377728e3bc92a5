namespace Troupe.Client;

/// <summary>The opening of a draw: its title once, then the search, which goes on until it is finished.</summary>
public class KvScreenGashaTitleEffect : Component
{
    [Set] public ClipPlayer thisAnimation;
    [Set] public Image background;

    /// <summary>What is hidden when the title is skipped.</summary>
    [Set] public List<SceneObject> titleTemplates = [];

    public string titleAnimClip = "", searchLoopAnimClip = "";

    private Action? animationEndCallBack;
    private bool isPlayingAnimation;

    public void StartTitleAnimation(Action endCallBack, bool isSkip)
    {
        if (!isSkip)
        {
            PlayAnimation(titleAnimClip, endCallBack);
            return;
        }
        foreach (var part in titleTemplates) part.Active = false;
        endCallBack();
    }

    public void StartIdolSearchAnimation(Action endCallBack) => PlayAnimation(searchLoopAnimClip, endCallBack);

    public void FinishIdolSearchAnimation()
    {
        if (isPlayingAnimation) FinishAnimation();
    }

    protected override void OnStarted() => background.Sprite = KvScreenGashaCommonUI.I!.GetEffectBackground();

    protected override void OnFrame()
    {
        if (!isPlayingAnimation || thisAnimation.IsPlaying) return;
        // The search takes the stage over as it stands; hiding it in between would start its lights afresh.
        isPlayingAnimation = false;
        animationEndCallBack?.Invoke();
    }

    private void PlayAnimation(string pClip, Action pEndCallBack)
    {
        animationEndCallBack = pEndCallBack;
        isPlayingAnimation = true;
        thisAnimation.Object.Active = true;
        thisAnimation.Play(pClip);
    }

    private void FinishAnimation()
    {
        isPlayingAnimation = thisAnimation.Object.Active = false;
        animationEndCallBack?.Invoke();
    }
}
