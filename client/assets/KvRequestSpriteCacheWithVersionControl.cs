/*
 * Has the files fetched or checked below "Sprite/" first and then decodes them; paths come in the
 * order of the addresses, so indexes match.
 */
namespace Troupe.Client;

/// <summary>Pictures of the downloads, in the server's present version.</summary>
public class KvRequestSpriteCacheWithVersionControl(string directoryName, List<string> urls, Action<List<Sprite?>>? cbSuccess)
    : KvRequestSpriteCacheBase(directoryName, urls, cbSuccess)
{
    protected override void StartProcess() => KvAssetDownloadManager.ReqAssets([.. mbrUrls.Select(url => "Sprite/" + url)], paths =>
    {
        for (int i = 0; i < paths.Length; i++) LoadSprite(i, paths[i]);
    });
}
