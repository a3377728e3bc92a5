/*
 * Answers for an idol screen without input: ShowAsync copies the unit's idols, and the click
 * observable later emits the first of them.
 */
namespace Kv.Work;

/// <summary>Shows nothing and picks the first idol after so many milliseconds.</summary>
public sealed class PseudoIdolSelectorView(int wait) : IIdolSelectorView
{
    private Idol[] idols = [];

    public ValueTask ShowAsync(IWorkContext context, CancellationToken ct)
    {
        idols = [.. context.ProduceUnit.Idols];
        return default;
    }

    /// <summary>
    /// idols[0] is read at the call, not when the time is up, so it throws before ShowAsync or for
    /// an empty unit.
    /// </summary>
    public Observable<Idol> OnIdolClickedAsObservable() => Observable.Return(idols[0], TimeSpan.FromMilliseconds(wait),
        ObservableSystem.DefaultTimeProvider);

    public ValueTask HideAsync(CancellationToken ct) => default;
}
