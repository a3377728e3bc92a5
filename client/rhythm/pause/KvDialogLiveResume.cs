namespace Troupe.Client;

/// <summary>Offers to go on with a live that was broken off. Its buttons are staged like those of every common window.</summary>
public class KvDialogLiveResume : KvDialogCommonWindowBase
{
    private static string s_title = "", s_body = "";
    private static Action? s_onClosePressed;
    private static bool s_caughtErrorInLive;

    [Set] public Text titleText, bodyText;
    [Set] public KvButtonFast closeButton;

    /// <summary>The live was broken off by an error; read it before the dialog starts.</summary>
    public static bool IsCaughtErrorInLive => s_caughtErrorInLive;

    public static void SetCaughtErrorLiveFlag() => s_caughtErrorInLive = true;

    public static void SetCodes(string title, string body) => (s_title, s_body) = (TextOf(title), TextOf(body));

    /// <summary>Runs before the window closes.</summary>
    public static void SetOnCloseClicked(Action? callback) => s_onClosePressed = callback;

    protected override void OnStarted()
    {
        s_caughtErrorInLive = false;
        titleText.Content = s_title;
        bodyText.Content = s_body;
        closeButton.OnClickUp(() =>
        {
            s_onClosePressed?.Invoke();
            Close();
        });
        base.OnStarted();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        s_title = "";
        s_body = "";
        s_onClosePressed = null;
    }
}
