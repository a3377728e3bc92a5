namespace Troupe.Client;

/// <summary>
/// The base of all dialogs that sort and filter a list. A dialog adds its buttons, shows the saved conditions with
/// <see cref="InitConditions"/> and calls <see cref="SetEvents"/>. Only the decide button saves.
/// </summary>
public abstract class KvDialogSortBase : Component
{
    /// <summary>The first filter button: nothing is filtered.</summary>
    public const int c_FILTER_ALL = 1;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonCancel, buttonReset, buttonDecide;

    protected readonly List<KvButtonBase> filterButtonList = [], sortButtonList = [], orderButtonList = [];
    protected Action? cbOnDecideClicked;

    /// <summary>One bit for each filter button that is on.</summary>
    protected int filter = c_FILTER_ALL;

    /// <summary>The numbers of the chosen buttons.</summary>
    protected int sort, order;

    /// <summary>A dialog may look over its template here before it adds its buttons.</summary>
    protected virtual void CheckInitObjects() { }

    /// <summary>Keeps the conditions for the list's screen.</summary>
    protected abstract void CbSaveConditions();

    protected virtual void CbDecide()
    {
        CbSaveConditions();
        cbOnDecideClicked?.Invoke();
        thisDialog.CloseDialog();
    }

    protected virtual void CbReset() => InitConditions(c_FILTER_ALL, 0, 0);

    /// <summary>Makes all buttons work; once all have been added.</summary>
    protected virtual void SetEvents()
    {
        Listen(filterButtonList, PressFilter);
        Listen(sortButtonList, PressSort);
        Listen(orderButtonList, PressOrder);
        buttonCancel.OnClickUp(thisDialog.CloseDialog);
        buttonDecide.OnClickUp(CbDecide);
        buttonReset.OnClickUp(CbReset);
    }

    private static void Listen(List<KvButtonBase> buttons, Action<int> press)
    {
        for (int i = 0; i < buttons.Count; i++)
        {
            int index = i;
            buttons[i].OnClickUp(() => press(index));
        }
    }

    /// <summary>For the list's screen, on the open dialog.</summary>
    public void SetOnDecideClicked(Action? cbAction) => cbOnDecideClicked = cbAction;

    /// <summary>A button's number is its place among those added.</summary>
    public void AddFilterButton(KvButtonBase pButton) => filterButtonList.Add(pButton);

    public void AddSortButton(KvButtonBase pButton) => sortButtonList.Add(pButton);

    public void AddOrderButton(KvButtonBase pButton) => orderButtonList.Add(pButton);

    /// <summary>Shows saved conditions on the buttons.</summary>
    public void InitConditions(int sFilter, int sSort, int sOrder)
    {
        ShowMask(filterButtonList, filter = sFilter);
        PressSort(sSort);
        PressOrder(sOrder);
    }

    /// <summary>The mask after a press: the first button stands for all, and comes on again when no other is.</summary>
    protected static int Flip(int sMask, int sIndex) =>
        sIndex > 0 && ((sMask & ~c_FILTER_ALL) ^ (1 << sIndex)) is var flipped and not 0 ? flipped : c_FILTER_ALL;

    protected static void ShowMask(IEnumerable<KvButtonBase> pButtons, int sMask)
    {
        foreach (var (bit, button) in pButtons.Index()) button.SwitchToggle((sMask >> bit & 1) != 0);
    }

    private void PressFilter(int index) => ShowMask(filterButtonList, filter = Flip(filter, index));

    private void PressSort(int index) => sortButtonList.ToggleOnly(sort = index);

    private void PressOrder(int index) => orderButtonList.ToggleOnly(order = index);
}
