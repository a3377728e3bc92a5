namespace Kv;

/// <summary>
/// Answers to choose from. The story stands still while they are shown; a choice goes into "_SELECTION" and removes them.
/// </summary>
public abstract class CharagekiSelectorBase : Component
{
    /// <summary>The labels, the first answer's first.</summary>
    public List<Text> selectTexts = [];

    private bool hasChosen;

    public void InternalSetVisibility(bool bShow)
    {
        Object.Active = bShow;
        CharagekiManager.I?.InternalPause(bShow);
    }

    protected void SetText(int sId, string pText) => selectTexts.ElementAtOrDefault(sId)?.Content = pText;

    protected void Choose(int number)
    {
        if (hasChosen) return;
        hasChosen = true;
        SetSelection(number);
        CharagekiManager.I?.AddSelectedId(number);
        Destroy(Object);
    }

    protected static void SetSelection(int number) =>
        ScriptVM.GetInstance().GetEnvironment()?.SetVarClassValue(Environment.c_RESERVED_VAR_NAME_SELECTION, number, true);

    protected override void OnFrame() => CharagekiManager.I?.InternalPause(true);

    protected override void OnDestroyed() => CharagekiManager.I?.InternalPause(false);
}
