namespace Kv;

/// <summary>The typewriter. The line is set once, whole, and uncovered letter by letter: nothing moves, and nothing is allocated.</summary>
public class TextController : Component
{
    public float intervalForCharacterDisplay = 0.05f;

    private Text uiText;
    private string currentText = "", cursorName = "";
    private float timeUntilDisplay;
    private double timeElapsed;
    private bool taskActive;

    public bool IsCompleteDisplayText => Time.Now > timeElapsed + timeUntilDisplay;

    /// <summary>Some of the line is still covered.</summary>
    public bool IsTyping => uiText.Revealed < 1;

    /// <param name="pCursorName">The object that is shown when the line is complete, or nothing.</param>
    public void Prepare(string value, string pCursorName)
    {
        currentText = value;
        cursorName = pCursorName;
        taskActive = true;
        timeElapsed = Time.Now;
        timeUntilDisplay = intervalForCharacterDisplay * value.Length;
        uiText.Content = value;
        uiText.Revealed = 0;
    }

    public string GetOriginalText() => currentText;

    public float GetTimeUntilDisplay() => timeUntilDisplay;

    /// <summary>Shows the whole line now.</summary>
    public void Finish()
    {
        if (!taskActive) return;
        taskActive = false;
        uiText.Revealed = 1;
        CommandText.ShowCursorObject(cursorName, true);
    }

    /// <summary>Lets go of the text, which another hand writes now.</summary>
    public void Stop()
    {
        taskActive = false;
        uiText.Revealed = 1;
    }

    protected override void OnCreated() => uiText = Get<Text>()!;

    protected override void OnFrame()
    {
        if (!taskActive) return;
        if (IsCompleteDisplayText || currentText.Length == 0) Finish();
        else if (CharagekiManager.I is { } story && story.GetVMState() is { AllowSkipInput: true }
            && story.InputHandler.GetMouseButtonDown())
        {
            // The release of this very press then ends the wait for the line, and no more.
            CharagekiManager.EnableSingleTap();
            Finish();
        }
        else uiText.Revealed = MathF.Floor((float)(Time.Now - timeElapsed) / intervalForCharacterDisplay) / currentText.Length;
    }
}
