namespace Troupe.Client;

/// <summary>Bundles of files.</summary>
public class KvAssetBundleMetaData(string keyName) : KvAssetMetaDataBase(keyName)
{
    public override string GetFileBasePath() => KvDef.AssetBundlesCstFilePath;

    public override void OnAssetDeleted(KvClientAssetInfo assetInfo) => isUpdateFinished = false;

    public override void OnUpdateEnded(string key)
    {
        isUpdateFinished = true;
        if (key == KvDef.LiveAssetCstName) KvAssetBundleManager.ResetLiveAssetResolver();
    }

    public override bool IsUpdateFinished() => isUpdateFinished;

    public override bool ShouldUseBuiltInTutorialFiles() => KvDef.ShouldUseBuiltInTutorialFiles();
}
