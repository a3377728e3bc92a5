/*
 * Lets the player choose a dress for one slot. SetParam leaves the parameter in a static handover,
 * OnCreated wraps it in the domain object, and OnStarted builds the grid, whose items read their
 * dresses back through this dialog. A tapped item calls CloseDialog with its index, which changes
 * the slot, redraws the items and closes.
 */
namespace Troupe.Client;

/// <summary>The dresses of one slot; a tap puts one on and closes the dialog.</summary>
public class KvDialogLiveCostumeChange : Component
{
    private static readonly KvHandover<KvLiveCostumeChangeParameter?> s_input = new();

    /// <summary>Tints the dress that is worn.</summary>
    public Color selectedColor = new(0.5f, 0.5f, 0.5f, 1);
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollGridFast scrollGrid;

    private List<KvScrollCostumeItem> gridItems = [];
    private KvDialogLiveCostumeChangeDomain domain;

    public static void SetParam(KvLiveCostumeChangeParameter param) => s_input.Leave(param);

    public int GetLiveCostumeCount() => domain.GetLiveCostumeCount();

    public KvUserCharacterLiveCostume? GetLiveCostume(int index) => domain.GetLiveCostume(index);

    public KvUserCharacterLiveCostume? GetCurrentCostume() => domain.GetCurrentCostume();

    /// <param name="index">The dress to put on; -1 for no change.</param>
    public void CloseDialog(int index)
    {
        // An index outside the list, such as -1, yields null here, so the slot keeps its dress.
        if (GetLiveCostume(index) is { } costume)
        {
            domain.SetLiveCostume(costume);
            // Moves the tint and the frame to the new dress while the dialog is still closing.
            UpdateItemIcons();
        }
        // Registered before closing starts, so that the caller's callback runs once the dialog has
        // gone, whether or not a dress was chosen.
        thisDialog.SetOnPopDownEnd(domain.InvokeParameterCallback);
        thisDialog.CloseDialog();
    }

    protected override void OnCreated() => domain = new(s_input.Take());

    protected override void OnStarted()
    {
        scrollGrid.itemNumPerGroup = GetLiveCostumeCount();
        scrollGrid.Create(0);
        SetGridItemCostumeInfo();
        // Button and back key both go through CloseDialog and not straight to thisDialog, or the
        // caller's callback would be skipped.
        closeButton.OnClickUp(() => CloseDialog(-1));
        thisDialog.OnBackKeyPressed(() => CloseDialog(-1));
    }

    private void SetGridItemCostumeInfo()
    {
        // Needs the items that Create has made; those with a negative index stand for no dress and
        // are left out.
        gridItems = [.. scrollGrid.Get<ScrollView>()!.Content!.GetAllBelow<KvScrollCostumeItem>(true)
            .Where(x => x.scrollItem.itemIndex >= 0)];
        foreach (var item in gridItems) item.Initialize(this, item.scrollItem.itemIndex);
    }

    private void UpdateItemIcons() => gridItems.ForEach(item => item.UpdateIcon());
}
