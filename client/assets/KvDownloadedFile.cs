using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>
/// Finds downloads that the disk has spoiled, before anybody reads them. A server may name its files by their content; where the
/// name says nothing of it, the sum is noted beside the file when it arrives.
/// </summary>
internal static class KvDownloadedFile
{
    private const string c_SUM = ".sum";
    private const float c_SECONDS_TO_NEXT_TRY = 0.5f;
    private const int c_TRIES = 10;

    /// <summary>A file is read through once in a run, and again when it has changed.</summary>
    private static readonly HashSet<(string Path, string Hash, long Length, DateTime Written)> s_whole = [];

    /// <summary>Stores what has come from the server under the name of this version. May be called on any thread.</summary>
    public static void Write(string pFullPath, string pHash, byte[] pContent)
    {
        // An older version has put bundles of the 2D live where their folders belong.
        if (Path.GetDirectoryName(pFullPath) is { } folder && Path.GetDirectoryName(folder) == KvDef.PathAssetLive2d && File.Exists(folder))
            Files.Delete(folder);
        string sum = Convert.ToHexStringLower(SHA256.HashData(pContent));
        if (sum.StartsWith(pHash, StringComparison.Ordinal)) Files.Delete(pFullPath + c_SUM);
        else Files.Write(pFullPath + c_SUM, sum);
        Files.Write(pFullPath, pContent, outlivesPower: false);
    }

    /// <summary>
    /// Writes beside the frames, which many small files would hold up. After a failure it tries again; the last failure is logged, which
    /// opens the error window with the way to the title. No second error window opens beside another, so tries count only without one.
    /// </summary>
    /// <param name="pIsWanted">Somebody still waits.</param>
    /// <param name="sTries">How many are left while no window is open.</param>
    public static void Store(Action pWrite, Func<bool> pIsWanted, Action pDone, int sTries = c_TRIES) => Background.Run(() =>
    {
        pWrite();
        return true;
    }, _ => pDone(), failure =>
    {
        int left = KvDialogErrorMessageWindow.IsShown() ? c_TRIES : sTries - 1;
        if (left == 0) Log.Exception(failure);
        else KvWait.Release(c_SECONDS_TO_NEXT_TRY, () =>
        {
            if (pIsWanted()) Store(pWrite, pIsWanted, pDone, left);
        });
    });

    /// <summary>Whether the file is there as it has arrived. A damaged one is deleted, so that it is fetched again.</summary>
    /// <param name="pHash">The version's name; empty when the server no longer offers the file.</param>
    public static bool IsWhole(string pFullPath, string pHash)
    {
        var file = new FileInfo(pFullPath);
        if (!file.Exists) return false;
        var state = (pFullPath, pHash, file.Length, file.LastWriteTimeUtc);
        if (pHash.Length == 0 || s_whole.Contains(state)) return true;
        string sum = File.Exists(pFullPath + c_SUM) ? File.ReadAllText(pFullPath + c_SUM) : pHash;
        using (var content = file.OpenRead())
        {
            if (Convert.ToHexStringLower(SHA256.HashData(content)).StartsWith(sum, StringComparison.Ordinal)) return s_whole.Add(state);
        }
        Log.Plain($"{pFullPath} is damaged and will be fetched again");
        file.Delete();
        return false;
    }
}
