/*
 * Shows the player's paid, free and total stones, read once from the user data when the dialog
 * starts, so a change made while it is open does not appear.
 */
namespace Troupe.Client;

/// <summary>The player's stones, paid and free.</summary>
public class KvDialogConfirmPossessionStar : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text V_PAID_STONE_NUM, V_FREE_STOEN_NUM, V_SUM_STONE_NUM;

    protected override void OnStarted()
    {
        var common = KvUserData.GetUserDataCommon();
        closeButton.OnClickUp(thisDialog.CloseDialog);
        V_PAID_STONE_NUM.ShowPlain(common.PaidStone.Value);
        V_FREE_STOEN_NUM.ShowPlain(common.FreeStone.Value);
        V_SUM_STONE_NUM.ShowPlain(common.TotalStone.Value);
    }
}
