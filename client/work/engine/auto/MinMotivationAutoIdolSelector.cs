/*
 * SetUp stores the week's choice and the observable repeats it at each tick, so SetUp has to run
 * before a tick may count.
 */
namespace Kv.Work;

/// <summary>Picks the least motivated idol; of equals the first.</summary>
public sealed class MinMotivationAutoIdolSelector(IAutoModeFlag autoModeFlag, int autoSelectMilliSec) : IAutoIdolSelector
{
    private Idol selectedIdol;

    /// <summary>
    /// Flag and choice are both read at the tick, not at the subscription: a change of either
    /// counts from the next one.
    /// </summary>
    public Observable<Idol> OnIdolSelectedAsObservable() =>
        Observable.Interval(TimeSpan.FromMilliseconds(autoSelectMilliSec)).Where(_ => autoModeFlag.IsEnabled).Select(_ => selectedIdol);

    public void SetUp(IWorkContext context)
    {
        var motivations = context.SubContextRegistry.Find<IdolMotivationContext>()!;
        // Motivations of 30, 10 and 10 give the second idol.
        selectedIdol = context.ProduceUnit.Idols.MinBy(idol => motivations.Find(idol).Motivation.Value);
    }
}
