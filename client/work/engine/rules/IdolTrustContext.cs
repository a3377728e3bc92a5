namespace Kv.Work;

/// <summary>The trust of a run's idols. It begins as the player has it, and goes its own way from there.</summary>
public sealed class IdolTrustContext(IEnumerable<Idol> idols) : ISubContext
{
    private readonly IdolTrust[] idolTrusts = [.. idols.Select(IdolTrust.OfPlayer)];
    [NonSerialized] private Subject<IdolTrust>? changed;

    public IdolTrust Find(Idol idol) => idolTrusts[IdolTrust.IndexOf(idolTrusts, idol)];

    public void AddExp(Idol idol, int exp)
    {
        var grown = idolTrusts[IdolTrust.IndexOf(idolTrusts, idol)] = Find(idol).AddExp(exp);
        changed?.OnNext(grown);
    }

    public Observable<IdolTrust> OnIdolTrustChangedAsObservable() => changed ??= new();
}
