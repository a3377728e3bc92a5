/*
 * Keeps its files in "Assets/" below the download cache; deleting an outdated file clears the flag
 * for a finished update, and a table reaching its new version sets it.
 */
namespace Troupe.Client;

/// <summary>Plain files: pictures, sounds, pages.</summary>
public class KvAssetMetaData(string keyName) : KvAssetMetaDataBase(keyName)
{
    public override string GetFileBasePath() => KvDef.GetDownloadCachePath() + "Assets/";

    public override void OnAssetDeleted(KvClientAssetInfo assetInfo) => isUpdateFinished = false;

    public override void OnUpdateEnded(string key) => isUpdateFinished = true;

    public override bool IsUpdateFinished() => isUpdateFinished;

    public override bool ShouldUseBuiltInTutorialFiles() => KvDef.ShouldUseBuiltInTutorialFiles();
}
