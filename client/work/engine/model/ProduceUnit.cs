namespace Kv.Work;

/// <summary>The idols of a run, in the order of their deck.</summary>
public sealed class ProduceUnit(ulong unitId, IEnumerable<Idol> idols)
{
    private readonly Idol[] idols = [.. idols];

    /// <summary>Empty slots are left out.</summary>
    public ProduceUnit(KvUserDeck deck)
        : this(deck.id, deck.GetCards().Where(card => !card.IsNotSet()).Select(card => new Idol(card.GetMasterCard().characterId))) { }

    public ulong UnitId { get; } = unitId;

    public IReadOnlyList<Idol> Idols => idols;

    public int FindIndex(Idol idol) => Array.IndexOf(idols, idol) is var index and >= 0 ? index
        : throw new WorkPartException($"指定されたIdolはProduceUnit内に存在しません : {idol}");

    public override string ToString() => $"{{ UnitId = {UnitId}, Idols = [{string.Join(", ", idols)}] }}";
}
