namespace Troupe.Client;

/// <summary>The ten services of the game. They are filled in once, when the game starts.</summary>
public sealed class KvServiceLocator
{
    public KvUIService pUIService;
    public KvWaitService pWaitService;
    public KvMasterDataService pMasterDataService;
    public KvUserDataService pUserDataService;
    public KvApiService pApiService;
    public KvLocalDataService pLocalDataService;
    public KvFileSystemService pFileSystemService;
    public KvAssetDownloadService pAssetDownloadService;
    public KvLocalizeService pLocalizeService;
    public KvSpriteService pSpriteService;

    public static KvServiceLocator? I { get; private set; }

    /// <summary>Replaces the locator with a new one, all services empty.</summary>
    public static KvServiceLocator CreateInstance() => I = new();

    public static KvServiceLocator GetOrCreateInstance() => I ?? CreateInstance();
}
