namespace Kv.Work;

/// <summary>The motivations of a run's idols; all begin at nothing.</summary>
public sealed class IdolMotivationContext(IEnumerable<Idol> idols) : ISubContext
{
    private readonly IdolMotivation[] idolMotivations = [.. idols.Select(idol => new IdolMotivation(idol, Motivation.Min))];
    [NonSerialized] private Subject<IdolMotivation>? changed;

    public IdolMotivation Find(Idol idol) => idolMotivations[IndexOf(idol)];

    public void Gain(MotivationGain gain)
    {
        var gained = idolMotivations[IndexOf(gain.Idol)] = Find(gain.Idol).Gain(gain.Value);
        changed?.OnNext(gained);
    }

    public Observable<IdolMotivation> OnIdolMotivationChangedAsObservable() => changed ??= new();

    /// <summary>By the master id of each idol's card in the deck, as lives take them.</summary>
    public Dictionary<int, float> ConvertToMotivationDectionary(KvUserDeck userDeck) => idolMotivations.ToDictionary(
        entry => userDeck.GetCards().First(card => !card.IsNotSet() && card.GetMasterCard().characterId == entry.Idol.CharacterId).cardId,
        entry => (float)entry.Motivation.Value);

    private int IndexOf(Idol idol) => Array.FindIndex(idolMotivations, entry => entry.Idol == idol) is var index and >= 0 ? index
        : throw new WorkPartException($"idol not found : {idol}");
}
