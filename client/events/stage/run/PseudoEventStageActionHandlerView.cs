/*
 * Lets the handler run a stage with nothing drawn: a start is reported half a second after the
 * wait begins, and cancel and timeout never come. The effects and the result complete at once.
 * InitializeAsync must run before the performer is read, and SetUpAsync before the boost.
 */
namespace Kv.Work;

/// <summary>Plays stages without a screen: each attempt starts by itself, with the unit's first idol and the first boost.</summary>
public sealed class PseudoEventStageActionHandlerView : EventStageActionHandler.IView
{
    public Idol PerformanceIdol { get; private set; }

    public KvMasterEventBoosts ApBoost { get; private set; }

    public ValueTask InitializeAsync(IWorkContext context, CancellationToken ct)
    {
        PerformanceIdol = context.ProduceUnit.Idols[0];
        return default;
    }

    public ValueTask SetUpAsync(IWorkContext context, bool isFirstPlay, KvUserDeck marathonDeck, KvChallengeStageDataSet dataSet,
        CancellationToken ct)
    {
        // Taken anew for each attempt; an empty list would throw here.
        ApBoost = dataSet.apBoostList[0];
        return default;
    }

    /// <summary>
    /// Each call makes its own timer, which counts from subscription, so a further attempt waits
    /// its own half second.
    /// </summary>
    public Observable<Unit> OnStartAsObservable() => Observable.Timer(TimeSpan.FromSeconds(0.5));

    public Observable<Unit> OnCancelAsObservable() => Observable.Never<Unit>();

    public Observable<Unit> OnTimeoutAsObservable() => Observable.Never<Unit>();

    public ValueTask PlayOpeningEffectAsync(KvChallengeStageDataSet dataSet, bool isReturned, CancellationToken ct) => default;

    public ValueTask PlayStageEffectAsync(KvEventStageEffectParam parameter, CancellationToken ct) => default;

    public ValueTask PlayResultAsync(KvMarathonChallengeStageDataSet dataSet, CancellationToken ct) => default;

    public void Show() { }

    public void Hide() { }

    public void FadeIn() { }
}
