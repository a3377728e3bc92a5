/*
 * Fetches an item's icon, then creates the drop's view and updates it each frame until it reports
 * its end. The view removes itself through Dispose, which the host may call again.
 */
namespace Kv.CutinEffect;

/// <summary>An item drops in and waits for a tap.</summary>
public sealed class WorkItemGetCutin(SceneObject parent, KvMasterItems masterItem, int quantity, Observable<Unit> clickSource)
    : ICutinEffect
{
    private KvItemDrop? itemDrop;

    public async Task PlayAsync(CancellationToken cancellationToken)
    {
        Sprite? icon;
        // No view exists yet, so only the host's token can cancel this wait; the view's lifetime
        // joins in below.
        using (CutinSteps.ShowLoading()) icon = await KvAwait.Answer<Sprite?>(masterItem.GetSpriteIcon, cancellationToken);
        var view = itemDrop = KvDef.LoadObjectTemplate<KvItemDrop>(CutinSteps.Folder + nameof(WorkItemGetCutin), parent)!;
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, view.Lifetime);
        view.Initialize();
        view.SetUp();
        view.SetItem(icon, masterItem.name, quantity);
        view.Play(clickSource);
        while (!view.GetIsFinished())
        {
            view.MainUpdate();
            await Frames.Next(either.Token);
        }
        await Frames.Next(either.Token);
        Dispose();
    }

    public void Dispose()
    {
        // Forgetting the view afterwards makes a second call do nothing.
        if (itemDrop != null) EngineObject.Destroy(itemDrop.Object);
        itemDrop = null;
    }
}
