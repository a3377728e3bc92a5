namespace Troupe.Client;

/// <summary>Offers to go on with a live that was broken off. Its buttons are staged like those of every common window.</summary>
public class KvDialogLiveResume : KvDialogCommonWindowBase
{
    private static readonly KvHandover<(string Title, string Body)> s_texts = new(("", ""));
    private static readonly KvHandover<Action?> s_onClosePressed = new();
    private static bool s_caughtErrorInLive;

    [Set] public Text titleText, bodyText;
    [Set] public KvButtonFast closeButton;

    private Action? onClosePressed;

    /// <summary>The live was broken off by an error; read it before the dialog starts.</summary>
    public static bool IsCaughtErrorInLive => s_caughtErrorInLive;

    public static void SetCaughtErrorLiveFlag() => s_caughtErrorInLive = true;

    public static void SetCodes(string title, string body) => s_texts.Leave((TextOf(title), TextOf(body)));

    /// <summary>Runs before the window closes.</summary>
    public static void SetOnCloseClicked(Action? callback) => s_onClosePressed.Leave(callback);

    protected override void OnCreated()
    {
        base.OnCreated();
        (titleText.Content, bodyText.Content) = s_texts.Take();
        onClosePressed = s_onClosePressed.Take();
    }

    protected override void OnStarted()
    {
        s_caughtErrorInLive = false;
        closeButton.OnClickUp(() =>
        {
            onClosePressed?.Invoke();
            Close();
        });
        base.OnStarted();
    }
}
