namespace Troupe.Client;

/// <summary>A talk of up to three lines on the home screen.</summary>
public class KvMasterTalks : KvMasterData
{
    public int kind;
    public string title = "";
    public int word1Id, word2Id, word3Id, weight;
    public long startAt, endAt;

    public KvMasterWords? GetMasterWord1() => KvMasterManager.GetMasterDataSingle<KvMasterWords>(word1Id);

    public KvMasterWords? GetMasterWord2() => KvMasterManager.GetMasterDataSingle<KvMasterWords>(word2Id);

    public KvMasterWords? GetMasterWord3() => KvMasterManager.GetMasterDataSingle<KvMasterWords>(word3Id);

    /// <summary>The first line always, even when it is missing; the others only when they exist.</summary>
    public List<KvMasterWords?> GetCharacterWordList() =>
        [GetMasterWord1(), .. new[] { GetMasterWord2(), GetMasterWord3() }.Where(x => x is not null)];
}

/// <summary>A line on the home screen under conditions.</summary>
public class KvMasterSpeaks : KvMasterData
{
    public string title = "", condition = "";
    public int wordId, weight;
    public long startAt, endAt;

    public KvMasterWords? GetMasterWord() => KvMasterManager.GetMasterDataSingle<KvMasterWords>(wordId);
}

/// <summary>What an idol says in a scene.</summary>
public class KvMasterCharacterWords : KvMasterData
{
    public int characterId;
    public string scene = "", words = "";
}

/// <summary>An entry of the voice list.</summary>
public class KvMasterVoiceBookItem : KvMasterData
{
    public int wordId;
    public string title = "";
    public int priority;
    public long startAt;
    public int eventId, isLocked;
    public string releaseCondition = "";

    public bool IsLocked => isLocked != 0;

    public KvMasterWords? GetMasrterWords(KvMasterDataService service) => service.GetMasterDataSingle<KvMasterWords>(wordId);
}

/// <summary>What the guide says in a step of the tutorial.</summary>
public class KvMasterTutorialMessages : KvMasterData
{
    public int setId, faceType;
    public string message = "";
}

/// <summary>A file that the tutorial needs.</summary>
public class KvMasterTutorialAssets : KvMasterData
{
    public const int c_INGAME_ASSET_BUNDLE_TYPE = 0, c_OUTGAME_ASSET_BUNDLE_TYPE = 1, c_ASSET_TYPE = 2;

    public int assetType;
    public string path = "";

    public bool IsIngameAssetBundle() => assetType == c_INGAME_ASSET_BUNDLE_TYPE;

    public bool IsOutgameAssetBundle() => assetType == c_OUTGAME_ASSET_BUNDLE_TYPE;

    public bool IsAsset() => assetType == c_ASSET_TYPE;
}

/// <summary>A tip on a loading screen.</summary>
public class KvMasterTips : KvMasterData
{
    public int tipType;
    public string title = "", description = "";
}

/// <summary>Three values that stand for nothing.</summary>
public class KvMasterDummy : KvMasterData
{
    public float testVal;
    public int testNum;
    public string testText = "";
}
