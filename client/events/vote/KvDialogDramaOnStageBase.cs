namespace Troupe.Client;

/// <summary>A dialog of the vote. Only one of a chain is open at a time: the next is asked for when this one has closed.</summary>
public abstract class KvDialogDramaOnStageBase : Component
{
    [Set] public KvButtonFast closeButton;

    protected KvDialog Dialog => Get<KvDialog>()!;

    protected override void OnCreated()
    {
        closeButton.OnClickUp(Dialog.CloseDialog);
        Dialog.SetOnPopDownEnd(OnLeft);
    }

    /// <summary>It has closed, and leads to no other.</summary>
    protected virtual void OnLeft() { }

    protected void GoOnTo(KvDialogDef.eDIALOGPATHTYPE next)
    {
        Dialog.SetOnPopDownEnd(() => KvUIManager.ReqDialog(next));
        Dialog.CloseDialog();
    }

    /// <summary>For <c>OnCreated</c>: the dialog stays hidden until it has shown the server's answer.</summary>
    protected void LoadFrom<T>(KvAPIDef.eAPITYPE kind, Action<T> show) where T : new() =>
        KvLoadCounter.LoadOnAwake(this, loads => KvAPIManager.ReqAPI(kind, loads.Add(show)));
}
