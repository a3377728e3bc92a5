namespace Troupe.Client;

/// <summary>A window with a title, a text, the staged buttons and one that closes it.</summary>
public class KvDialogMessageWindow : KvDialogCommonWindowBase
{
    private static readonly Vector3 c_NORMAL_BODY_TEXT_POS = new(0, 22, 0), c_NO_BUTTON_BODY_TEXT_POS = new(0, -22, 0);

    private static string s_title = "", s_body = "";
    private static Action? s_onClosePressed;
    private static KvDialogMessageWindow? s_textsOwner;

    [Set] public Text titleText, bodyText;
    [Set] public KvButtonFast closeButton;

    /// <summary>Hidden when there is no title.</summary>
    public SceneObject? titleBand;

    private string mbrTitle = "", mbrBody = "";
    private Action? onClosePressed;

    /// <summary>The texts stay staged for further windows as long as the one that took them is open.</summary>
    public static void SetTexts(string title, string body)
    {
        s_title = title;
        s_body = body;
        s_textsOwner = null;
    }

    /// <summary>A code that the table lacks is shown itself.</summary>
    public static void SetCodes(string title, string body) => SetTexts(TextOf(title), TextOf(body));

    /// <summary>Runs when the close button is pressed, before the window closes.</summary>
    public static void SetOnCloseClicked(Action? callback) => s_onClosePressed = callback;

    protected override void OnCreated()
    {
        base.OnCreated();
        mbrTitle = s_title;
        mbrBody = s_body;
        (onClosePressed, s_onClosePressed) = (s_onClosePressed, null);
        s_textsOwner = this;
    }

    protected override void OnStarted()
    {
        titleText.Content = mbrTitle;
        if (titleBand != null) titleBand.Active = mbrTitle.Length > 0;
        bodyText.Content = mbrBody;
        closeButton.OnClickUp(() =>
        {
            onClosePressed?.Invoke();
            Close();
        });
        bodyText.Object.LocalPosition = buttonList.Count > 0 ? c_NORMAL_BODY_TEXT_POS : c_NO_BUTTON_BODY_TEXT_POS;
        base.OnStarted();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // What the next window's caller has staged meanwhile is not ours to clear.
        if (ReferenceEquals(s_textsOwner, this)) SetTexts("", "");
    }
}
