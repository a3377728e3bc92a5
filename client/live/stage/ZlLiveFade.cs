namespace Troupe.Client;

/// <summary>A change that runs on the live's clock: it stands still in a pause and follows a seek. A new one replaces the last.</summary>
public sealed class ZlLiveFade
{
    private IDisposable? m_pSubscription;

    public bool IsRunning => m_pSubscription is not null;

    /// <summary>Each frame how much of the duration has passed since this call, from 0 to 1; it completes instead of giving 1.</summary>
    public static Observable<float> GetFadeStream(float duration)
    {
        float start = ZethLiveManager.GetLiveTime();
        return Observable.EveryUpdate().Select(_ => ZethLiveManager.GetLiveTime() - start)
            .TakeWhile(elapsed => duration > 0 && elapsed < duration).Select(elapsed => Math.Clamp(elapsed / duration, 0, 1));
    }

    /// <param name="apply">Is given 0 at once and exactly 1 in the end; without a duration only that.</param>
    public void Start(float duration, Action<float> apply)
    {
        End();
        apply(duration > 0 ? 0 : 1);
        if (duration <= 0) return;
        m_pSubscription = GetFadeStream(duration).Subscribe(apply, _ =>
        {
            m_pSubscription = null;
            apply(1);
        });
    }

    /// <summary>The value stays where it is.</summary>
    public void End()
    {
        m_pSubscription?.Dispose();
        m_pSubscription = null;
    }
}
