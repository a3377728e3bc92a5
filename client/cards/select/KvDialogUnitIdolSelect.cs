/*
 * Takes the parameter that its opener left, builds a domain from it, and fills the list with rows
 * for the domain's unit sets. A choice comes back through the domain's event, which refreshes the
 * rows and closes the dialog.
 */
namespace Troupe.Client;

/// <summary>Lets the player choose one idol from the rows of the units.</summary>
public class KvDialogUnitIdolSelect : Component
{
    private static readonly KvHandover<KvDialogUnitIdolSelectParameter> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public KvScrollListFast unitList;
    [Set] public KvButtonFast closeButton;

    protected KvDialogUnitIdolSelectDomain domain = null!;

    private Action? onCanceled;

    public static void SetInputParameter(KvDialogUnitIdolSelectParameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        var input = s_input.Take();
        domain = new(input);
        onCanceled = input.onCanceled;
        domain.OnCharacterSelected += _ =>
        {
            foreach (var row in unitList.Object.GetAllBelow<KvDialogUnitIdolSelectListItem>()) row.RefreshView();
            // Cleared before closing, since the pop-down handler calls it: a choice must not also
            // be reported as cancelled.
            onCanceled = null;
            dialog.CloseDialog();
        };
        // Added second, so the caller hears of the choice after the dialog has been told to close.
        domain.OnCharacterSelected += input.onCharacterSelected;
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(dialog.CloseDialog);
        dialog.SetOnPopDownEnter(() => onCanceled?.Invoke());
        InitIdolList();
    }

    protected virtual void InitIdolList() =>
        unitList.Fill<KvDialogUnitIdolSelectListItem, KvUnitIdolSet>(domain.UnitSets, (row, unit) => row.Show(unit, domain));
}
