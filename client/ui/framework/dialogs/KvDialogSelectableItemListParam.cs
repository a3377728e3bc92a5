namespace Troupe.Client;

/// <summary>The items to choose from, and what follows. An empty text stands for the usual one.</summary>
public class KvDialogSelectableItemListParam(KvUserItem[]? pItems, Action<KvDialogSelectableItemListResult>? pCbOnSelected)
{
    public KvUserItem[]? pItems = pItems;
    public string? pTitleText, pNullListText, pSelectText;

    /// <summary>The dialog stays open until this closes it.</summary>
    public Action<KvDialogSelectableItemListResult>? pCbOnSelected = pCbOnSelected;
    public Action? pCbOnCancel;

    /// <summary>Without it every item can be used.</summary>
    public Func<KvUserItem, bool>? pCanUseItem;

    public bool IsValid() => pItems is not null && pCbOnSelected is not null;
}
