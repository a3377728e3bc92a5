namespace Troupe.Client;

/// <summary>Buttons of which exactly one is on.</summary>
public static class KvToggleGroup
{
    /// <summary>Turns the chosen one on and tells of it, now and after each tap. A button's number is its place in the list.</summary>
    public static void Connect(IReadOnlyList<KvButtonFast> pButtons, int sChosen, Action<int> cbChosen)
    {
        foreach (var (index, button) in pButtons.Index()) button.OnClickUp(() => Choose(index));
        Choose(sChosen);

        void Choose(int chosen)
        {
            pButtons.ToggleOnly(chosen);
            cbChosen(chosen);
        }
    }

    public static void Connect(KvButtonFast pOn, KvButtonFast pOff, bool bIsOn, Action<bool> cbChosen) =>
        Connect([pOn, pOff], bIsOn ? 0 : 1, chosen => cbChosen(chosen == 0));
}
