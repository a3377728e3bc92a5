/*
 * Changes the layout in place, then lets Commit note a snapshot, write the backup and tell the
 * views. The selection is an index into the layout's placements, whose order is also the order of
 * layers, so whatever adds, removes or reorders them must keep that index right. Undo and Redo
 * walk through the snapshots and put copies of them in place of the layout, without noting new
 * ones.
 */
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <content>Edits, the selection and the history. What needs a selection does nothing without one.</content>
public static partial class KvCustomMemorialDomain
{
    /// <summary>
    /// The top layer; -1 when nothing is placed.
    /// </summary>
    private static int LastIndex => Layout.GetItemPlacementCount() - 1;

    /// <summary>In the middle, on top of all others. The menus keep the count within its limit.</summary>
    public static void PlaceItem(int memorialCustomItemId)
    {
        Layout.AddItemPlacement(new(memorialCustomItemId));
        Commit(LastIndex);
    }

    /// <summary>
    /// Leaves the selection alone; whoever removes the selected item deselects it first.
    /// </summary>
    public static void UnplaceItem(int index)
    {
        Layout.RemoveItemPlacementAt(index);
        Commit();
    }

    public static void UnplaceSelectedItem()
    {
        if (selectedItemIndex is not { } index) return;
        // Done before the removal, so that no listener meets an index whose item is gone.
        DeselectItem();
        UnplaceItem(index);
    }

    /// <summary>
    /// Three values but one Commit, so a gesture is undone in one step.
    /// </summary>
    public static void MoveSelectedItemPosition(Vector2 position, float angle, Vector2 scale)
    {
        if (selectedItemIndex is not { } index) return;
        Layout.SetItemPlacementPosition(index, position);
        Layout.SetItemPlacementAngle(index, angle);
        Layout.SetItemPlacementScale(index, scale);
        Commit();
    }

    public static void ChangeSelectedItemExpression(Expression expression)
    {
        if (selectedItemIndex is not { } index) return;
        Layout.SetItemPlacementExpression(index, expression);
        Commit();
    }

    private static void Commit(int? newPlacedItemIndex = null)
    {
        TakeSnapshot(true);
        onLayoutChanged?.Invoke(new(newPlacedItemIndex));
    }

    // ---- layers ------------------------------------------------------------------------------------------

    public static bool CanMoveSelectedItemToFrontLayer() => selectedItemIndex < LastIndex;

    /// <summary>
    /// Without a selection the comparison with null is false.
    /// </summary>
    public static bool CanMoveSelectedItemToBackLayer() => selectedItemIndex > 0;

    public static void MoveSelectedItemToFrontLayer() => MoveSelectedItemToLayer(selectedItemIndex + 1);

    public static void MoveSelectedItemToBackLayer() => MoveSelectedItemToLayer(selectedItemIndex - 1);

    public static void MoveSelectedItemToTopLayer() => MoveSelectedItemToLayer(LastIndex);

    public static void MoveSelectedItemToBottomLayer() => MoveSelectedItemToLayer(0);

    /// <summary>
    /// The layer is null when it was reckoned from a missing selection; the first line returns
    /// before it is read.
    /// </summary>
    private static void MoveSelectedItemToLayer(int? layer)
    {
        if (selectedItemIndex is not { } index) return;
        var placement = Layout.GetItemPlacement(index);
        // Clamped while the item is still in the layout, as LastIndex drops by one after the
        // removal. In A B C, moving A to 1 leaves B C and then gives B A C. The index is set
        // before Commit, so its listeners already find the item at its new place.
        selectedItemIndex = Math.Clamp(layer!.Value, 0, LastIndex);
        Layout.RemoveItemPlacementAt(index);
        Layout.InsertItemPlacement(selectedItemIndex.Value, placement);
        Commit();
        // The same item is still selected, merely elsewhere. Deselecting sends false too, so
        // listeners must ask ExistSelectedItem to tell the two apart.
        onSelectedItemChanged?.Invoke(new(false));
    }

    // ---- the selection -----------------------------------------------------------------------------------

    public static bool ExistSelectedItem() => selectedItemIndex is not null;

    /// <summary>Only while there is a selection.</summary>
    public static int GetSelectedItemIndex() => selectedItemIndex!.Value;

    public static void SelectItem(int index) => Select(index);

    public static void DeselectItem() => Select(null);

    private static void Select(int? index)
    {
        if (selectedItemIndex == index) return;
        selectedItemIndex = index;
        onSelectedItemChanged?.Invoke(new(index is not null));
    }

    // ---- history -----------------------------------------------------------------------------------------

    /// <summary>Notes the layout after an edit; what was undone before it is lost.</summary>
    public static void TakeSnapshot(bool updateBackupFile)
    {
        // With four snapshots and the index at 1, the last two go; at -1 all go.
        snapshots.RemoveRange(currentSnapshotIndex + 1, snapshots.Count - currentSnapshotIndex - 1);
        // A copy, because later edits change Layout in place.
        snapshots.Add(Layout.CreateDeepCopy());
        // Beyond the limit the oldest goes; undoing past the first one kept still ends at the
        // initial layout.
        if (snapshots.Count > MaxSnapshotNum) snapshots.RemoveAt(0);
        currentSnapshotIndex = snapshots.Count - 1;
        if (updateBackupFile) SaveCurrentLayoutAsBackup();
    }

    public static bool CanUndoMore() => currentSnapshotIndex >= 0;

    public static bool CanRedoMore() => currentSnapshotIndex < snapshots.Count - 1;

    public static bool CanResetLayout() => !Layout.IsSameLayoutAs(UserData!.GetDefaultLayout());

    public static void Undo()
    {
        // From index 0 the step goes to -1, which stands for the initial layout and has no entry
        // in the list.
        if (CanUndoMore()) Restore(--currentSnapshotIndex < 0 ? initialLayout : snapshots[currentSnapshotIndex]);
    }

    public static void Redo()
    {
        if (CanRedoMore()) Restore(snapshots[++currentSnapshotIndex]);
    }

    /// <summary>Back to the card's default layout. It can be undone, and leaves the backup alone.</summary>
    public static void ResetLayout()
    {
        if (!CanResetLayout()) return;
        DeselectItem();
        Layout = UserData!.GetDefaultLayout();
        TakeSnapshot(false);
        onLayoutChanged?.Invoke(default);
    }

    private static void Restore(KvCustomMemorialLayout layout)
    {
        // Checked against the layout to come, before it is put in place. An index still in range
        // is kept and then means the item that lies there.
        if (selectedItemIndex >= layout.GetItemPlacementCount()) DeselectItem();
        // Copied so that further edits do not reach into the history.
        Layout = layout.CreateDeepCopy();
        onLayoutChanged?.Invoke(default);
    }
}
