/*
 * Shows a deck's members with their live costumes, in rows filled from the deck in its parameter.
 * The opener calls SetInputParameter before it requests the dialog, and OnCreated takes what was
 * left. Holding a face or clicking a costume closes this dialog and opens another, whose end leads
 * to Reopen, which requests this one again with the same input.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>
/// The members of a deck, each with the live costume that she wears. It gives way to the dialogs that it opens, and comes back.
/// </summary>
public class KvDialogDeckAssignmentsCostumeChange : Component
{
    private static readonly KvHandover<(KvDialogDeckAssignmentsCostumeChangeParameter, eDIALOGPATHTYPE DialogTypeToReopen)> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;

    /// <summary>By slot.</summary>
    [Set] public List<KvDialogDeckAssignmentsCostumeChangeListItem> assignments;

    private KvDialogDeckAssignmentsCostumeChangeParameter parameter = null!;
    private eDIALOGPATHTYPE dialogTypeToReopen;

    public static void SetInputParameter(KvDialogDeckAssignmentsCostumeChangeParameter parameter, eDIALOGPATHTYPE dialogTypeToReopen) =>
        s_input.Leave((parameter, dialogTypeToReopen));

    protected override void OnCreated() => (parameter, dialogTypeToReopen) = s_input.Take();

    protected override void OnStarted()
    {
        dialog.SetOnPopDownEnter(parameter.OnClose);
        closeButton.OnClickUp(dialog.CloseDialog);
        // Zip stops at the shorter side, so rows beyond the deck's assignments are not
        // initialized.
        foreach (var (row, assignment) in assignments.Zip(parameter.Deck.GetAssignments()))
        {
            row.Initialize(assignment,
                onHold: () => GiveWay(() => KvDialogIdolDetail.OpenToRead(assignment.FindUserCard(), false, Reopen)),
                onCostumeClicked: () => GiveWay(() => OpenCostumes(assignment)));
        }
    }

    private void OpenCostumes(KvUserDeckAssignment assignment)
    {
        KvDialogLiveCostumeChange.SetParam(new()
        {
            deckAssignment = assignment, liveCostumes = [.. assignment.FindUserCard().FindValidLiveCostumes()], cbCloseDialog = Reopen,
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.DECK_EDIT_LIVE_COSTUME_CHANGE);
    }

    private void GiveWay(Action open)
    {
        // OnClose belongs to the end of the whole visit, so it must not run when the dialog merely
        // gives way. The reopened dialog sets it again in OnStarted.
        dialog.SetOnPopDownEnter(null);
        dialog.CloseDialog();
        open();
    }

    private void Reopen()
    {
        SetInputParameter(parameter, dialogTypeToReopen);
        KvUIManager.ReqDialog(dialogTypeToReopen);
    }
}
