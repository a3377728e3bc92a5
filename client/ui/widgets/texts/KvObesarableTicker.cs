namespace Troupe.Client;

/// <summary>A ticker that chooses anew between running and standing still whenever a rectangle changes its size.</summary>
public class KvObesarableTicker : KvTicker
{
    [Set] public KvRectSizeChangeObserver? observer;

    protected override void OnStarted()
    {
        if (observer == null) return;
        observer.SetAction(() =>
        {
            SetTickerMode(eTickerMode.Auto);
            Init();
        });
    }
}
