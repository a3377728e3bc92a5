namespace Kv.Work;

/// <summary>Works weeks that the server has planned: those with rewards by its answer, all others by the client's own rule.</summary>
public abstract class ReservedWeekExecuter<TWeek>(IIdolMotivationGainer idolMotivationGainer, int idolFriendshipExp, int idolTrustExp,
                                                  IWorkExecuterView view) : IWorkExecuter where TWeek : ReservedWeekCondition
{
    /// <summary>The view needs no showing before a week's results.</summary>
    protected bool shown;

    protected IWorkExecuterView View => view;

    public abstract ValueTask<WorkResult> ExecuteAsync(IWorkContext context, Schedule schedule, CancellationToken ct);

    public async ValueTask ShowResultAsync(IWorkContext context, Schedule schedule, CancellationToken ct)
    {
        if (shown) return;
        shown = true;
        await view.ShowAsync(context, schedule, withEffects: false, ct);
    }

    public ValueTask HideAsync(CancellationToken ct) => view.HideAsync(ct);

    protected static TWeek WeekOf(IWorkContext context) => context.CurrentWeekCondition as TWeek
        ?? throw new WorkPartException($"conditionの型が不正です : {context.CurrentWeekCondition.GetType().Name}");

    /// <summary>The week's picture, its motivations, and the trust of one who worked alone or the bond of a pair.</summary>
    /// <param name="update">The server's answer on its way; null in a week without rewards.</param>
    protected async ValueTask<CompositeAction> CollectAsync(IWorkContext context, Schedule schedule, Task<KvResponseWorkUpdate>? update)
    {
        var gains = update is null ? idolMotivationGainer.Gain(WeekOf(context), schedule)
            : new(context.ProduceUnit.Idols.Zip((await update).characters,
                (idol, told) => new MotivationGain(idol, new(told.motivation - context.MotivationOf(idol).Value))));
        if (update is not null) KvLoadingManager.HideAllLoading();
        IAction[] closeness = schedule.Assignments.First(x => x.Idols.Contains(schedule.ProduceIdol)).Idols switch
        {
            [var alone] => [new IdolTrustGetAction(alone, idolTrustExp)],
            [var first, var second] => [new IdolFriendshipGetAction(first, second, idolFriendshipExp)],
            _ => [],
        };
        return new([new ShowWorkResultAction(schedule), gains, .. closeness]);
    }
}
