namespace Kv.Work;

/// <summary>The bonds of all pairs of a run's idols. They begin as the player has them, and go their own way from there.</summary>
public sealed class IdolFriendshipContext(bool kizunaPerformanceEnabled, IReadOnlyList<Idol> idols) : ISubContext
{
    private readonly bool kizunaPerformanceEnabled = kizunaPerformanceEnabled;
    private readonly IdolFriendship[] idolFriendships =
    [
        .. idols.SelectMany((_, i) => idols.Skip(i + 1), (first, second) =>
            new IdolFriendship(first, second, KvUserData.FindUserKizunaByIDs(first.CharacterId, second.CharacterId)?.GetExp() ?? 0)),
    ];
    private IdolFriendship lastUpdatedIdolFriendship;
    [NonSerialized] private Subject<IdolFriendship>? changed;

    /// <summary>In either order.</summary>
    public IdolFriendship Find(Idol idol1, Idol idol2) => idolFriendships[IndexOf(idol1, idol2)];

    public void AddExp(Idol idol1, Idol idol2, int exp)
    {
        var grown = idolFriendships[IndexOf(idol1, idol2)] = Find(idol1, idol2).AddExp(exp);
        if (grown.Level > 1) lastUpdatedIdolFriendship = grown;
        changed?.OnNext(grown);
    }

    /// <summary>The pair that grew last among those who are past their first level.</summary>
    public bool TryGetIdolFriendshipPerformanceAvailable(out IdolFriendship friendship)
    {
        friendship = lastUpdatedIdolFriendship;
        return kizunaPerformanceEnabled && friendship.Level > 1;
    }

    /// <summary>The pairs as the screens of a live take them.</summary>
    public List<KvUserKizuna> ConvertToKizunaList() =>
    [
        .. idolFriendships.Select(pair => new KvUserKizuna(new KvResponseCharacterFriendshipDetail
        {
            exp = pair.TotalExp,
            characterFriendshipId = (int)KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().Values
                .First(row => pair.Contains(new(row.character1Id)) && pair.Contains(new(row.character2Id))).keyId,
        })),
    ];

    public Observable<IdolFriendship> OnIdolFriendshipChangedAsObservable() => changed ??= new();

    private int IndexOf(Idol idol1, Idol idol2) =>
        Array.FindIndex(idolFriendships, pair => idol1 != idol2 && pair.Contains(idol1) && pair.Contains(idol2)) is var index and >= 0
            ? index : throw new WorkPartException($"no friendship found : {idol1.CharacterId} & {idol2.CharacterId}");
}
