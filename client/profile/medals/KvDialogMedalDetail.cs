namespace Troupe.Client;

/// <summary>Tells of a medal that is on offer.</summary>
public class KvDialogMedalDetail : Component
{
    private static int s_MEDAL_ID;

    [Set] public KvDialog thisDialog;
    [Set] public KvMedalDetail medalDetail;
    [Set] public KvButtonFast closeButton;

    private KvMasterMedals? masterMedal;

    public static void SetInputParameter(int medalId) => s_MEDAL_ID = medalId;

    protected override void OnCreated()
    {
        masterMedal = KvMasterManager.GetMasterData<KvMasterMedals>().GetValueOrDefault(s_MEDAL_ID);
        KvLoadCounter.LoadOnAwake(this, loads => masterMedal?.GetSpriteAsync(loads.Add<Sprite?>()));
    }

    protected override void OnStarted()
    {
        if (masterMedal is not null) medalDetail.SetData(masterMedal);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
