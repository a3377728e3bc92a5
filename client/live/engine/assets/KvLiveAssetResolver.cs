namespace Troupe.Client;

/// <summary>Knows which bundles a live needs. All paths begin with "Resources/".</summary>
public partial class KvLiveAssetResolver
{
    private const string Folder = "Resources/";

    private readonly Dictionary<int, KvLiveAssetResolverEntry> mbrLiveAssetEntries = [];

    /// <summary>What belongs to one live, whoever plays it.</summary>
    private sealed record KvLiveAssetResolverEntry(string DataAssetPath, string StageDecorationAssetPath, string StageDecorationAsset2dPath,
        Dictionary<int, string> DataExAssetPaths, string DataAsset2DPath);

    public KvLiveAssetResolver() => BuildEntries();

    /// <summary>Reads the tables anew. A live without a decorated stage has no entry.</summary>
    public void BuildEntries()
    {
        mbrLiveAssetEntries.Clear();
        var decorations = KvMasterManager.GetMasterData<KvMasterLiveStageDeco>();
        var extras = KvMasterManager.GetMasterData<KvMasterLiveCharacterEx>().Values.ToLookup(x => x.liveId);
        foreach (var (id, live) in KvMasterManager.GetMasterData<KvMasterLive>())
        {
            if (!decorations.TryGetValue(live.stageDecoId, out var decoration)) continue;
            var ofIdols = new Dictionary<int, string>();
            foreach (var extra in extras[id]) ofIdols[extra.characterId] = extra.assetPath;
            mbrLiveAssetEntries[id] = new(live.assetPath, decoration.assetPath, decoration.asset2dPath, ofIdols, live.asset2dPath);
        }
    }

    /// <summary>The song's bundles for both shows; none for a live without an entry.</summary>
    public List<string> ResolveDataAssets(int liveId) =>
        mbrLiveAssetEntries.GetValueOrDefault(liveId) is { } live ? [Folder + live.DataAssetPath, Folder + live.DataAsset2DPath] : [];

    /// <summary>The stage's bundles for both shows; none for a live without an entry.</summary>
    public List<string> ResolveStageDecorationAssets(int liveId) => mbrLiveAssetEntries.GetValueOrDefault(liveId) is { } live
        ? [Folder + live.StageDecorationAssetPath, Folder + live.StageDecorationAsset2dPath] : [];

    /// <summary>The bundles that single idols need in this live, each once.</summary>
    public List<string> ResolveAllDataExAssets(int liveId) => [.. KvMasterManager.GetMasterData<KvMasterLiveCharacterEx>().Values
        .Where(x => x.liveId == liveId).Select(x => Folder + x.assetPath).Distinct()];

    /// <summary>What the drawn show downloads; empty for a live without an entry.</summary>
    public KvZethLive2DAssetPathPack Resolve2DLiveAssets(int liveId, int stageId, ulong deckId)
    {
        var pack = new KvZethLive2DAssetPathPack();
        if (!mbrLiveAssetEntries.TryGetValue(liveId, out var live) || KvUserData.FindUserDeckByID(deckId) is not { } deck) return pack;
        var costumes = Enumerable.Range(0, KvUserDeck.DefaultMaxCardCount)
            .Select(slot => deck.GetLiveCostume(slot)?.GetMasterCharacterLiveCostume()?.asset2dPath);
        var names = KvAssetDownloadManager.GenerateFilePathsWithHash<KvAssetBundleMetaData>(
            [Folder + live.DataAsset2DPath, Folder + live.StageDecorationAsset2dPath, .. costumes.Select(path => Folder + path)]);
        pack.baseUrl = KvAssetDownloadManager.GetBaseURL<KvAssetBundleMetaData>();
        pack.dataAssetPath = names.ElementAtOrDefault(0) ?? "";
        pack.stageAssetPath = names.ElementAtOrDefault(1) ?? "";
        pack.characterAssetPath = [.. names.Skip(2)];
        return pack;
    }
}
