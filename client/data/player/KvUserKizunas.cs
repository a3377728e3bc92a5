namespace Troupe.Client;

/// <summary>The bonds between idols: first those that have grown, then one for every other pair of the database.</summary>
public class KvUserKizunas : KvUserTable<KvResponseCharacterFriendship>
{
    public List<KvUserKizuna> kizunas = [];

    public KvUserKizunas() : base(KvAPIDef.eAPITYPE.CHARACTER_FRIENDSHIP_GET_ALL) => eUserTable = KvDef.eUSERTABLE.KIZUNA;

    protected override void Clear() => kizunas.Clear();

    /// <summary>Appends the bonds of an answer, without those of unknown pairs, and then every pair that is missing.</summary>
    public override void Parse(KvResponseCharacterFriendship pResponseCharacterFriendship)
    {
        kizunas.AddRange(pResponseCharacterFriendship.userCharacterFriendships.Select(x => new KvUserKizuna(x))
            .Where(x => x.GetKizunaId() != 0));
        var known = kizunas.Select(x => x.GetKizunaId()).ToHashSet();
        kizunas.AddRange(KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().Values
            .Where(x => !known.Contains((int)x.keyId)).Select(x => new KvUserKizuna(x)));
    }

    /// <summary>The closest pair; of equals the first.</summary>
    public KvUserKizuna? FindHighestLevel() => kizunas.MaxBy(x => (x.GetLevel(), x.CalcCurrentExp()));
}
