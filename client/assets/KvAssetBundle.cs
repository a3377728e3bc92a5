namespace Troupe.Client;

/// <summary>Opens bundles that lie on this machine.</summary>
public static class KvAssetBundle
{
    /// <summary>Null when there is no such file.</summary>
    public static Bundle? LoadAssetBundle(string pFullPath) => File.Exists(pFullPath) ? Bundle.Open(File.ReadAllBytes(pFullPath)) : null;

    public static Bundle LoadAssetBundle(byte[] pData) => Bundle.Open(pData);

    /// <summary>Reads beside the frames; null when there is no such file.</summary>
    public static Task<Bundle>? LoadAssetBundleAsync(string pFullPath) =>
        File.Exists(pFullPath) ? Open(() => Bundle.Open(File.ReadAllBytes(pFullPath))) : null;

    public static Task<Bundle> LoadAssetBundleAsync(byte[] pData) => Open(() => Bundle.Open(pData));

    private static Task<Bundle> Open(Func<Bundle> open)
    {
        var task = new TaskCompletionSource<Bundle>();
        Background.Run(open, task.SetResult, task.SetException);
        return task.Task;
    }
}
