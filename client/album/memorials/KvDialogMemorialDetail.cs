/*
 * Shows the icon and title of the one memorial card whose id was left with SetInputParameter
 * before the dialog was created.
 */
namespace Troupe.Client;

/// <summary>Tells which memorial card an offer is.</summary>
public class KvDialogMemorialDetail : Component
{
    private static readonly KvHandover<int> s_memorialId = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvMemorialDetail memorialDetail;
    [Set] public KvButtonFast closeButton;

    private int memorialId;

    /// <param name="sMemorialId">The id of a <see cref="KvMasterMemorialCard"/>.</param>
    public static void SetInputParameter(int sMemorialId) => s_memorialId.Leave(sMemorialId);

    protected override void OnCreated() => memorialId = s_memorialId.Take();

    protected override void OnStarted()
    {
        // An id without a master row leaves the detail unfilled, but the dialog still opens and
        // can be closed.
        if (KvMasterManager.GetMasterDataSingle<KvMasterMemorialCard>(memorialId) is { } card) memorialDetail.SetData(card);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
