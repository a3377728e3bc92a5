namespace Troupe.Client;

/// <summary>The guide with her speech balloon. While she is there, every touch is hers.</summary>
public class KvTutorialNavigationChara : Component
{
    private const string c_APPEARANCE_ANIMATION_NAME = "tutorial_navichara_in", c_EXIT_ANIMATION_NAME = "tutorial_navichara_out";

    [Set] public KvClipAnimation thisAnimation;
    [Set] public Text talkingText;

    /// <summary>It fills the screen behind the balloon.</summary>
    [Set] public KvButtonFast nextButton;

    public void Show(Action endCallBack)
    {
        thisAnimation.Reset();
        Object.Active = true;
        thisAnimation.Play(endCallBack, c_APPEARANCE_ANIMATION_NAME);
    }

    /// <summary>Calls back when she is gone, and not at all when she was not there.</summary>
    public void Hide(Action? endCallBack)
    {
        if (!Object.Active) return;
        KvUIManager.I!.InternalSetEnableBackkey(false);
        thisAnimation.Reset();
        thisAnimation.Play(() =>
        {
            KvUIManager.I!.InternalSetEnableBackkey(true);
            Object.Active = false;
            endCallBack?.Invoke();
        }, c_EXIT_ANIMATION_NAME);
    }

    public void SetTalkingText(string text) => talkingText.Content = text;

    public void SetEventAtBackgroundButton(Action callback)
    {
        nextButton.SetEnabled(true);
        nextButton.OnClickUp(callback);
    }
}
