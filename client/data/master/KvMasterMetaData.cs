namespace Troupe.Client;

/// <summary>The master files as a kind of downloaded files.</summary>
public class KvMasterMetaData(string keyName) : KvAssetMetaDataBase(keyName)
{
    public override string GetFileBasePath() => KvDef.MastersCstFilePath;

    /// <summary>Drops the tables that were read from the file.</summary>
    public override void OnAssetDeleted(KvClientAssetInfo assetInfo)
    {
        string file = Path.GetFileNameWithoutExtension(assetInfo.name);
        foreach (var (kind, name) in KvDef.MasterTableName)
            if (name == file) KvMasterManager.ClearMasterData(kind);
    }

    /// <summary>Fetches all master files at once; the update has ended when they are there.</summary>
    public override void OnUpdateEnded(string key) => KvAssetDownloadManager.ReqAssetsInBulk<KvMasterMetaData>(key, _ =>
    {
        OnMasterDataUpdate();
        isUpdateFinished = true;
    });

    public override bool IsUpdateFinished() => isUpdateFinished;

    public override bool ShouldUseBuiltInTutorialFiles() => KvDef.ShouldUseBuiltInTutorialFiles();

    /// <summary>Brings up to date what the player's tables have worked out from the old files.</summary>
    public void OnMasterDataUpdate() => KvUserData.UpdateUserCharacterTrustLevelAndExp();
}
