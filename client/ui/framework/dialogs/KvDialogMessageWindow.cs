namespace Troupe.Client;

/// <summary>
/// A window with a title, a text, the staged buttons and one that closes it. Its texts stay staged until it is gone, for another one
/// that opens over it and brings none.
/// </summary>
public class KvDialogMessageWindow : KvDialogCommonWindowBase
{
    private const int c_MANY_LINES = 4;
    private const float c_BUTTON_ROOM = 74;
    private static readonly Vector3 c_NORMAL_BODY_TEXT_POS = new(0, 22, 0), c_NO_BUTTON_BODY_TEXT_POS = new(0, -22, 0);

    private static readonly KvHandover<(string Title, string Body)> s_texts = new(("", ""));
    private static readonly KvHandover<Action?> s_onClosePressed = new();

    [Set] public Text titleText, bodyText;
    [Set] public KvButtonFast closeButton;

    /// <summary>The type of a few words, whose lines all fit in it.</summary>
    [Set] public float largeFontSize;

    /// <summary>Hidden when there is no title.</summary>
    public SceneObject? titleBand;

    private string mbrTitle, mbrBody;
    private Action? onClosePressed;

    public static void SetTexts(string title, string body) => s_texts.Leave((title, body));

    /// <summary>A code that the table lacks is shown itself.</summary>
    public static void SetCodes(string title, string body) => SetTexts(TextOf(title), TextOf(body));

    /// <summary>Runs when the close button is pressed, before the window closes.</summary>
    public static void SetOnCloseClicked(Action? callback) => s_onClosePressed.Leave(callback);

    protected override void OnCreated()
    {
        base.OnCreated();
        (mbrTitle, mbrBody) = s_texts.Peek();
        onClosePressed = s_onClosePressed.Take();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        s_texts.Drop((mbrTitle, mbrBody));
    }

    protected override void OnStarted()
    {
        titleText.Content = mbrTitle;
        if (titleBand != null) titleBand.Active = mbrTitle.Length > 0;
        bodyText.Content = mbrBody;
        if (mbrBody.Count('\n') < c_MANY_LINES && bodyText.PreferredWidth * largeFontSize <= bodyText.Object.Width * bodyText.FontSize)
            bodyText.FontSize = largeFontSize;
        closeButton.OnClickUp(() =>
        {
            onClosePressed?.Invoke();
            Close();
        });
        if (buttonList.Length > 0) bodyText.Object.LocalPosition = c_NORMAL_BODY_TEXT_POS;
        else TakeRoomOfButtons();
        base.OnStarted();
    }

    private void TakeRoomOfButtons()
    {
        bodyText.Object.LocalPosition = c_NO_BUTTON_BODY_TEXT_POS;
        bodyText.Object.Height += c_BUTTON_ROOM;
        if (Get<KvDialogFitter>() is { } fitter) fitter.least -= c_BUTTON_ROOM;
    }
}
