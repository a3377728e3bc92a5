/*
 * Registers its loading step on creation, sends a test request from it, and ends the loading when
 * the reply arrives.
 */
namespace Troupe.Client;

/// <summary>A dialog that asks the server something before it shows.</summary>
public class KvTestDialog2 : Component
{
    [Set] public KvButtonFast buttonClose;

    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(LoadingBeforeDialog);

    protected override void OnStarted() => buttonClose.OnClickUp(Get<KvDialog>()!.CloseDialog);

    private void LoadingBeforeDialog() => KvServiceLocator.GetOrCreateInstance().pApiService.ReqAPI<KvResponseTest>(
        KvAPIDef.eAPITYPE.TEST, _ => EndLoading(),
        new KvRequestTest { count = Loop.Random.Next(2) * 12, value = 5.5f, test = "hello" });

    /// <summary>
    /// The reply may come after the dialog is gone; it must not then end a loading that belongs to
    /// something else.
    /// </summary>
    private void EndLoading()
    {
        if (!IsDestroyed) KvLoadingManager.EndLoading();
    }
}
