namespace Troupe.Client;

/// <summary>The bonds between idols: first those that have grown, then one for every other pair of the database.</summary>
public class KvUserKizunas : KvUserTableBase
{
    public List<KvUserKizuna> kizunas = [];

    public KvUserKizunas() => eUserTable = KvDef.eUSERTABLE.KIZUNA;

    public override void RequestAPI(Action? pCbOnEnd) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.CHARACTER_FRIENDSHIP_GET_ALL, Filler(pCbOnEnd), Request());

    public override void AddApiCacheToCluster(KvAPICacheCluster pCluster, Action? pCbOnEnd) =>
        pCluster.AddCache(KvAPIDef.eAPITYPE.CHARACTER_FRIENDSHIP_GET_ALL, Filler(pCbOnEnd), Request());

    private static KvRequestGeneric Request() => new() { user_id = KvDef.GetUserIDFromPersistent() };

    private Action<KvResponseCharacterFriendship> Filler(Action? onEnd) => response =>
    {
        kizunas.Clear();
        Parse(response);
        onEnd?.Invoke();
    };

    /// <summary>Appends the bonds of an answer, without those of unknown pairs, and then every pair that is missing.</summary>
    public void Parse(KvResponseCharacterFriendship pResponseCharacterFriendship)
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
