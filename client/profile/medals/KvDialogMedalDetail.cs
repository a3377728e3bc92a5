/*
 * Shows the details of the medal whose id was left through SetInputParameter, which has to be
 * called before the dialog is created.
 */
namespace Troupe.Client;

/// <summary>Tells of a medal that is on offer.</summary>
public class KvDialogMedalDetail : Component
{
    private static readonly KvHandover<int> s_medalId = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvMedalDetail medalDetail;
    [Set] public KvButtonFast closeButton;

    private KvMasterMedals? masterMedal;

    public static void SetInputParameter(int medalId) => s_medalId.Leave(medalId);

    protected override void OnCreated()
    {
        // An id without master data gives null; then no sprite is requested and the details are
        // not filled, but the dialog can still be closed.
        masterMedal = KvMasterManager.GetMasterData<KvMasterMedals>().GetValueOrDefault(s_medalId.Take());
        KvLoadCounter.LoadOnAwake(this, loads => masterMedal?.GetSpriteAsync(loads.Add<Sprite?>()));
    }

    protected override void OnStarted()
    {
        if (masterMedal is not null) medalDetail.SetData(masterMedal);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
