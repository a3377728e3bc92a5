/*
 * Opens one bundle at a time and sorts the assets asked for into a list per kind. Begin drops the
 * previous bundle, and Take keeps the new one and reads its main script. After
 * LoadAssetBundleAsync the caller must poll IsLoadAsyncEnd, because Take runs only there. The
 * lists are then filled through Fill, which finds nothing while no bundle is held.
 */
using Kv;

namespace Troupe.Client;

/// <summary>
/// Reads a drama's bundle straight from a file, without the loader. Each Load…FromAssetBundle fills its list anew and answers with
/// those of the names that it found, in the bundle's order.
/// </summary>
public class KvCharagekiAsset
{
    public readonly List<Sprite> listSprite = [];
    public readonly List<CharagekiFont> listFont = [];
    public readonly List<csvPack> listCsv = [];
    public readonly List<SceneObject> listTemplate = [];
    public readonly List<byte[]> listBinary = [];
    public string? mainScript;

    private Bundle? theAssetBundle;
    /// <summary>
    /// Empty means that no script was asked for.
    /// </summary>
    private string mainScriptName = "";
    private Task<Bundle>? loadAsyncReq;

    /// <returns>The script that is named as the file is, if it was asked for.</returns>
    public string? LoadAssetBundle(string pPersistentFilePath, bool bLoadMainScript)
    {
        Begin(pPersistentFilePath, bLoadMainScript);
        return Take(KvAssetBundle.LoadAssetBundle(pPersistentFilePath));
    }

    public void LoadAssetBundleAsync(string pPersistentFilePath, bool bLoadMainScript)
    {
        Begin(pPersistentFilePath, bLoadMainScript);
        loadAsyncReq = KvAssetBundle.LoadAssetBundleAsync(pPersistentFilePath);
    }

    public bool IsLoadAsyncEnd(out string? script)
    {
        // A failed load also counts as done, but leaves no bundle and a null script. Result is
        // read only after success, as it would throw otherwise.
        bool isDone = loadAsyncReq is { IsCompleted: true };
        script = isDone ? Take(loadAsyncReq!.IsCompletedSuccessfully ? loadAsyncReq.Result : null) : null;
        return isDone;
    }

    public List<string> LoadTextureFromAssetBundle(List<string> names) => Fill(listSprite, names, file => Load(file) as Sprite);

    public List<string> LoadFontFromAssetBundle(List<string> names) => Fill(listFont, names, file => Load(file) as CharagekiFont);

    public List<string> LoadTemplateFromAssetBundle(List<string> names) => Fill(listTemplate, names, file => Load(file) as SceneObject);

    /// <summary>
    /// Fill compares names without their endings, so "a" would match "a.txt" as well; the test for
    /// ".csv" sorts that out.
    /// </summary>
    public List<string> LoadCsvFromAssetBundle(List<string> names) =>
        Fill(listCsv, names, file => file.EndsWith(".csv") ? csvPack.Load(theAssetBundle!.Load<byte[]>(file)!) : null);

    public List<string> LoadScriptsFromAssetBundle(List<string> names) =>
        Fill(listBinary, names, file => file.EndsWith(".txt") ? theAssetBundle!.Load<byte[]>(file) : null);

    /// <summary>Sounds never lie in a bundle.</summary>
    public List<string> LoadAudioFromAssetBundle(List<string> names) => [];

    /// <summary>
    /// Only empties the list; the bundle stays open until Destroy.
    /// </summary>
    public void DestroySprite() => listSprite.Clear();

    public void DestroyCSV() => listCsv.Clear();

    public void Destroy()
    {
        DestroySprite();
        DestroyCSV();
        listFont.Clear();
        listTemplate.Clear();
        listBinary.Clear();
        theAssetBundle?.Destroy();
        theAssetBundle = null;
        loadAsyncReq = null;
        mainScript = null;
    }

    private void Begin(string path, bool wantsScript)
    {
        Destroy();
        mainScriptName = wantsScript ? Path.GetFileNameWithoutExtension(path) : "";
    }

    /// <summary>
    /// The bundle is kept even when no script is wanted.
    /// </summary>
    private string? Take(Bundle? bundle) =>
        mainScript = (theAssetBundle = bundle) is not null && mainScriptName.Length > 0 ? Load(mainScriptName + ".txt") as string : null;

    /// <summary>
    /// Fill calls this only for names that the bundle listed, and Take only after its null test.
    /// </summary>
    private object? Load(string file) => theAssetBundle!.Load(file);

    private List<string> Fill<T>(List<T> list, List<string> names, Func<string, T?> read) where T : class
    {
        list.Clear();
        var served = new List<string>();
        foreach (string file in theAssetBundle?.Names ?? [])
        {
            // Folder and ending are ignored on both sides: "x/face.png" finds "y/face.bin", and
            // the answer holds "x/face.png", as it was asked for.
            string? name = names.Find(x => Path.GetFileNameWithoutExtension(x) == Path.GetFileNameWithoutExtension(file));
            // An asset of another kind reads as null and is passed over, so list and served keep
            // matching positions.
            if (name is null || read(file) is not { } asset) continue;
            list.Add(asset);
            served.Add(name);
        }
        return served;
    }
}
