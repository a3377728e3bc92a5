using System.Security.Cryptography;
using System.Text;
using Velto.CurlClient;

namespace Vorlane.AssetBundleSystem;

/// <summary>Downloads bundles and keeps them by address and version: a known version is never fetched again.</summary>
internal static class BundleCache
{
    private const int HttpOk = 200;

    public static string Folder => KvDefinedPathSetter.PersistentDataPath + "/BundleCache";

    /// <summary>Calls back in a later frame, with null when it failed.</summary>
    /// <param name="version">0 for what is to be fetched each time.</param>
    public static void Fetch(string url, UInt128 version, Action<Bundle?> done)
    {
        string key = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)))[..32];
        string path = $"{Folder}/{key}.{version:x32}";
        if (version != 0 && KvDownloadedFile.IsWhole(path, $"{version:x32}")) Open(() => File.ReadAllBytes(path));
        else
            KvWeb.OpenURL(url, response =>
            {
                if (response.Result != CURLE.CURLE_OK || response.StatusCode != HttpOk) done(null);
                else
                    Open(() =>
                    {
                        if (version != 0) Store(response.ResponseBody!);
                        return response.ResponseBody!;
                    });
            }, false, KvWeb.ePARAMMETHOD.GET, null, "", AssetBundleDef.TIMEOUT_SECONDS);

        void Open(Func<byte[]> read) => Background.Run(() => Bundle.Open(read()), done, e =>
        {
            // A full disk has a window of its own, which only an error opens.
            if (Files.IsDiskFull(e)) Log.Exception(e);
            else Log.Warning($"the bundle {url} cannot be used: {e.Message}");
            Files.Delete(path);
            done(null);
        });

        // Older versions of the same bundle are of no use any more.
        void Store(byte[] bytes)
        {
            Directory.CreateDirectory(Folder);
            foreach (string old in Directory.GetFiles(Folder, key + ".*")) File.Delete(old);
            KvDownloadedFile.Write(path, $"{version:x32}", bytes);
        }
    }
}
