/*
 * Loads the bond sets of the run once, when the dialog starts, and lists them; without bond models
 * the list is empty.
 */
namespace Troupe.Client;

/// <summary>The bonds among the idols of the saved run.</summary>
public class KvDialogWorkGroupKizunaList : Component
{
    [Set] public KvDialog dialogThis;
    [Set] public KvButtonFast buttonCloaseDialog;
    [Set] public SceneObject objectKizunaListParent;

    protected override void OnStarted()
    {
        buttonCloaseDialog.OnClickUp(dialogThis.CloseDialog);
        var list = KvKizunaList.Instantiate(objectKizunaListParent, KvScreenWorkGroup.LoadKizunaModelsByLocal()?.GetKizunaSets() ?? []);
        // The scroll position is reset only once the pop-up has ended.
        dialogThis.SetOnPopUpEnd(list.ResetScrollPosition);
    }
}
