namespace Troupe.Client;

/// <summary>States that buttons of many screens have.</summary>
public static class KvButtonExtension
{
    /// <summary>A button that cannot be used takes no touches, and looks it.</summary>
    public static void SetUsable(this KvButtonBase pButton, bool bIsUsable)
    {
        pButton.SetEnabled(bIsUsable);
        pButton.SwitchToggle(bIsUsable);
    }

    /// <summary>Its presses from now on, for as long as it lives.</summary>
    public static Observable<Unit> OnClickUpAsObservable(this KvButtonBase pButton)
    {
        var clicks = new Subject<Unit>();
        pButton.OnClickUp(() => clicks.OnNext(Unit.Default));
        return clicks;
    }

    /// <summary>Shows one of several choices as chosen; none for an index that none has.</summary>
    public static void ToggleOnly(this IEnumerable<KvButtonBase> pButtons, int sChosen)
    {
        foreach (var (index, button) in pButtons.Index()) button.SwitchToggle(index == sChosen);
    }
}
