namespace Troupe.Client;

/// <summary>Pictures by their address. Once downloaded, a file is used until the folder is cleared.</summary>
public class KvRequestSpriteCache(string directoryName, List<string> urls, Action<List<Sprite?>>? cbSuccess)
    : KvRequestSpriteCacheBase(directoryName, urls, cbSuccess)
{
    protected override void StartProcess()
    {
        for (int i = 0; i < mbrUrls.Count; i++)
        {
            int index = i;
            string path = Files.Inside(Path.Combine(KvDef.PathSprite, mbrDirectoryName), mbrUrls[i][(mbrUrls[i].LastIndexOf('/') + 1)..]);
            if (File.Exists(path)) LoadSprite(index, path);
            else
                KvAPIManager.Download(mbrUrls[i], bytes =>
                {
                    Files.Write(path, bytes);
                    LoadSprite(index, path, () => bytes);
                });
        }
    }
}
