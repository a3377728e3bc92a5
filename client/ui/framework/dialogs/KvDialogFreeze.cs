namespace Troupe.Client;

/// <summary>A dialog that the player cannot close.</summary>
public class KvDialogFreeze : Component
{
    [Set] public KvDialog thisDialog;

    protected override void OnStarted() => thisDialog.OnBackKeyPressed(() => { });
}
