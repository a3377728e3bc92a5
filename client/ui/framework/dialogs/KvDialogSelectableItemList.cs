/*
 * Lists staged items and reports the player's choice through the callbacks in the parameter.
 * SetInputParam has to run before creation; the start then builds the rows and gives each one its
 * item, its usability and Select as its handler.
 */
namespace Troupe.Client;

/// <summary>Lets the player choose one of the items that they have.</summary>
public class KvDialogSelectableItemList : Component
{
    private static readonly KvHandover<KvDialogSelectableItemListParam> s_param = new(new([], null));

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, noAvailableItemText;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollList scrollList;

    private KvDialogSelectableItemListParam mbrParam;

    public static void SetInputParam(KvDialogSelectableItemListParam pParam) => s_param.Leave(pParam);

    protected override void OnCreated() => mbrParam = s_param.Take();

    protected override void OnStarted()
    {
        thisDialog.OnBackKeyPressed(Cancel);
        closeButton.OnClickUp(Cancel);
        // Cancelling is wired before this check, so an invalid parameter still leaves a way out.
        if (!mbrParam.IsValid()) return;
        var items = mbrParam.pItems!;
        if (!string.IsNullOrEmpty(mbrParam.pTitleText)) titleText.Content = mbrParam.pTitleText;
        if (!string.IsNullOrEmpty(mbrParam.pNullListText)) noAvailableItemText.Content = mbrParam.pNullListText;
        noAvailableItemText.Enabled = items.Length == 0;
        scrollList.itemNumPerGroup = items.Length;
        scrollList.Create(0);
        if (items.Length == 0) return;
        // Rows exist only after Create. Zip pairs them with the items in order and stops at the
        // shorter side; an item counts as usable when no pCanUseItem is given.
        foreach (var (row, item) in scrollList.GetScrollItems()!.Zip(items))
            row.Get<KvSelectableItemListItem>()!.SetData(item, mbrParam.pSelectText, mbrParam.pCanUseItem?.Invoke(item) ?? true, Select);
    }

    /// <summary>
    /// Does not close the dialog but passes it to the callback along with the row. The chosen item
    /// also goes to whichever of the two episode screens exists.
    /// </summary>
    private void Select(KvSelectableItemListItem row)
    {
        mbrParam.pCbOnSelected!(new(thisDialog, row));
        KvScreenDramaOnStageEpisodeSelectGroup.I?.AppealItemData = row.GetShowingItem();
        KvScreenMarathonEpisodeSelectGroup.I?.AppealItemData = row.GetShowingItem();
    }

    private void Cancel()
    {
        // The callback runs before the dialog starts to close.
        mbrParam.pCbOnCancel?.Invoke();
        thisDialog.CloseDialog();
    }
}
