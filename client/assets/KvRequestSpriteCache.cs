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
            string path = FilePathOf(mbrUrls[i]);
            if (path.Length == 0 || File.Exists(path)) LoadSprite(index, path);
            else
                KvAPIManager.Download(mbrUrls[i], bytes =>
                {
                    // One that cannot be kept is shown all the same.
                    KvFile.WriteAllBytes(path, bytes);
                    LoadSprite(index, path, () => bytes);
                });
        }
    }

    /// <summary>Empty for an address that ends in no name of a file; addresses come from the server.</summary>
    private string FilePathOf(string url)
    {
        try { return Files.Inside(Path.Combine(KvDef.PathSprite, mbrDirectoryName), url[(url.LastIndexOf('/') + 1)..]); }
        catch (IOException)
        {
            Log.Warning($"'{url}' is no address of a picture");
            return "";
        }
    }
}
