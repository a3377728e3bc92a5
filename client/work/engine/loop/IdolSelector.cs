namespace Kv.Work;

/// <summary>Asks for the week's produce idol. A click counts only once the view has finished showing.</summary>
public sealed class IdolSelector(IIdolSelectorView view)
{
    public async ValueTask<Idol> SelectIdolAsync(IWorkContext context, CancellationToken ct)
    {
        await view.ShowAsync(context, ct);
        var idol = await view.OnIdolClickedAsObservable().FirstAsync(ct);
        await view.HideAsync(ct);
        return idol;
    }
}
