namespace Troupe.Client;

/// <summary>
/// A text field of the game's dialogs. It is edited in place; until the player has finished, all buttons of the screen
/// and its dialogs are off. What was typed then becomes the valid text.
/// </summary>
public class KvInputText : Component
{
    public enum eMODE { IDLE, INPUT }

    /// <summary>A tap on it begins the editing.</summary>
    [Set] public KvButtonFast buttonArea;
    [Set] public Text? theText;

    /// <summary>Of the valid text, in characters.</summary>
    public int textMaxLength = 256;

    /// <summary>It takes a number, an id or a password: what an input method has made wide becomes plain, and blanks go.</summary>
    public bool takesCode;

    /// <summary>Runs whenever there is a new valid text.</summary>
    protected Action? OnFinishedSetText;

    protected string mbrInputText = "", mbrValidText = "";
    protected bool mbrIsTextTruncated;
    private string? proposal;
    private eMODE mbrMode;
    private TextEntry? mbrTheKeyboard;

    /// <summary>Those that answered before the typing. The others stay asleep.</summary>
    private List<KvButtonBase> mbrStoppedButtons = [];

    public string GetText() => mbrValidText;

    /// <summary>Takes the text as it is, unless the player is typing.</summary>
    public void SetText(string pText)
    {
        if (mbrMode != eMODE.IDLE) return;
        mbrValidText = pText;
        OnFinishedSetText?.Invoke();
    }

    /// <summary>Sets a text that is selected whenever the player begins to type, until she has put another in its place.</summary>
    public void Propose(string text)
    {
        proposal = text;
        SetText(text);
    }

    /// <summary>What was typed was longer than the valid text.</summary>
    public bool IsTextTruncated() => mbrIsTextTruncated;

    public eMODE GetMode() => mbrMode;

    public void SetOnFinishedSetText(Action? pFunc) => OnFinishedSetText = pFunc;

    public int _GetLineFeedNum(string pText) => pText.Count(c => c == '\n');

    protected override void OnStarted() => buttonArea.OnClickUp(OpenInputKeyboard);

    protected override void OnFrame()
    {
        if (mbrMode != eMODE.IDLE || theText == null || theText.Content == mbrValidText) return;
        theText.Content = mbrValidText;
        OnFinishedSetText?.Invoke();
    }

    public void OpenInputKeyboard()
    {
        if (mbrMode != eMODE.IDLE) return;
        if (mbrTheKeyboard == null) mbrTheKeyboard = MakeKeyboard();
        mbrMode = eMODE.INPUT;
        mbrStoppedButtons = KvDef.SetEnabledAllKvButtons(false);
        mbrInputText = mbrTheKeyboard.Content = mbrValidText;
        mbrTheKeyboard.Edit();
        if (mbrValidText == proposal) mbrTheKeyboard.SelectAll();
    }

    private TextEntry MakeKeyboard()
    {
        var entry = buttonArea.Object.Add<TextEntry>();
        entry.Label = theText;
        entry.Interactable = false;
        entry.MultiLine = TakesLineBreaks;
        entry.Ended += CloseKeyboard;
        return entry;
    }

    protected virtual bool TakesLineBreaks => true;

    /// <summary>Also when the field goes away while it is edited.</summary>
    private void CloseKeyboard(string typed)
    {
        string before = mbrValidText;
        // The new text is shown, and told, by the frame's own step.
        if (theText != null) theText!.Content = mbrValidText;
        if (!mbrTheKeyboard!.WasCanceled)
        {
            mbrInputText = takesCode ? ToCode(typed) : typed;
            _GenerateValidText();
        }
        mbrMode = eMODE.IDLE;
        foreach (var button in mbrStoppedButtons.Where(Alive)) button.SetEnabled(true);
        // At once, because the tap that ends the typing may be on a button that was waiting for the text.
        if (mbrValidText != before && GetAbove<KvDialog>() is { } dialog) KvDef.SetButtonEnabled(dialog.Object, true, false);
        if (mbrTheKeyboard.WasTabbed) OpenNext();
    }

    /// <summary>The next field of the dialog, and after the last one the first.</summary>
    private void OpenNext()
    {
        var fields = GetAbove<KvDialog>()?.Object.GetAllBelow<KvInputText>().Where(field => field.IsActiveAndEnabled).ToList();
        if (fields is { Count: > 1 }) fields[(fields.IndexOf(this) + 1) % fields.Count].OpenInputKeyboard();
    }

    /// <summary>Makes the valid text from what was typed.</summary>
    protected virtual void _GenerateValidText() => SetValidText(CutInputText());

    protected void SetValidText(string pText)
    {
        mbrValidText = pText;
        mbrIsTextTruncated = pText.Length != mbrInputText.Length;
    }

    /// <summary>Wide and plain letters stand in the same order.</summary>
    private static string ToCode(string typed) => string.Concat(typed.Where(letter => !char.IsWhiteSpace(letter))
        .Select(letter => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter));

    /// <summary>As much of what was typed as may stay, without half a pair at its end.</summary>
    protected string CutInputText()
    {
        if (mbrInputText.Length <= textMaxLength) return mbrInputText;
        bool splits = textMaxLength > 0 && char.IsHighSurrogate(mbrInputText[textMaxLength - 1]);
        return mbrInputText[..(splits ? textMaxLength - 1 : textMaxLength)];
    }
}
