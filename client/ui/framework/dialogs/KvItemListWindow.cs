namespace Troupe.Client;

/// <summary>A window with rows of items.</summary>
public interface KvItemListWindow
{
    /// <summary>Null beyond the last row.</summary>
    KvDialogItemListWindowUnitData? GetItemData(int sIndex);
}
