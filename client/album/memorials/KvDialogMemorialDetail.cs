namespace Troupe.Client;

/// <summary>Tells which memorial card an offer is.</summary>
public class KvDialogMemorialDetail : Component
{
    private static int s_MEMORIAL_ID;

    [Set] public KvDialog thisDialog;
    [Set] public KvMemorialDetail memorialDetail;
    [Set] public KvButtonFast closeButton;

    /// <param name="sMemorialId">The id of a <see cref="KvMasterMemorialCard"/>.</param>
    public static void SetInputParameter(int sMemorialId) => s_MEMORIAL_ID = sMemorialId;

    protected override void OnStarted()
    {
        if (KvMasterManager.GetMasterDataSingle<KvMasterMemorialCard>(s_MEMORIAL_ID) is { } card) memorialDetail.SetData(card);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
