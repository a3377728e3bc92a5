namespace Troupe.Client;

/// <summary>
/// Fetches models and motions. Each load calls back once, in a later frame; the caller owns the bundle. One that is missing or
/// damaged is named in a warning and gives nothing.
/// </summary>
public static class KvModelViewerAssetLoader
{
    /// <param name="onComplete">Gets a copy of the model, in the scene.</param>
    public static void LoadIdol(string characterAssetBundlePath, Action<Bundle?, SceneObject?> onComplete) =>
        Load(characterAssetBundlePath, bundle =>
        {
            var template = bundle is null ? null : LoadIdolTemplateFromAssetBundle(bundle);
            if (bundle is not null && template is null) Log.Warning($"the bundle {characterAssetBundlePath} holds no idol");
            onComplete(bundle, template?.Copy());
        });

    public static void LoadAnimation(string animationAssetBundlePath, Action<Bundle?, Clip[]> onComplete) =>
        Load(animationAssetBundlePath, bundle => onComplete(bundle, bundle is null ? [] : ClipsOf(bundle, bundle.Names)));

    public static SceneObject? LoadIdolTemplateFromAssetBundle(Bundle bundle) =>
        bundle.Names.FirstOrDefault(IsValidIdolTemplateName) is { } name ? bundle.Load(name) as SceneObject : null;

    public static bool IsValidIdolTemplateName(string assetName) =>
        StemOf(assetName).Split('_', StringSplitOptions.RemoveEmptyEntries) is ["prefab", ..];

    public static Clip? LoadFacialMotionFromAssetBundle(Bundle bundle, string motionName) => bundle.Load(StemOf(motionName)) as Clip;

    /// <summary>The motions and faces that the performance of this number names.</summary>
    public static Clip[] LoadPerfomanceMotionFromAssetBundle(Bundle bundle, int index)
    {
        if (bundle.Names.FirstOrDefault(x => x.Contains("perform_txt_") && StemOf(x).Contains($"{index:0000}")) is not { } name) return [];
        var text = ZlPerformanceTxt.Import(bundle.Load<byte[]>(name)!);
        return ClipsOf(bundle, text.pPaths_ObjMotion.Concat(text.pPaths_FacialAnimClip).Select(StemOf).Distinct());
    }

    private static Clip[] ClipsOf(Bundle bundle, IEnumerable<string> names) => [.. names.Select(bundle.Load).OfType<Clip>()];

    private static string StemOf(string path) => Path.GetFileNameWithoutExtension(path);

    private static void Load(string path, Action<Bundle?> onLoaded) =>
        KvAssetDownloadManager.ReqAssets<KvAssetBundleMetaData>([path], files =>
        {
            Bundle? bundle = null;
            try { bundle = KvAssetBundle.LoadAssetBundle(files[0]); }
            catch (InvalidDataException) { File.Delete(files[0]); }
            if (bundle is null) Log.Warning($"the bundle {path} is missing or damaged");
            onLoaded(bundle);
        });
}
