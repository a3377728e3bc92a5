namespace Troupe.Client;

/// <summary>The cue sheets of a drama, loaded by whole folders.</summary>
public class KvCharagekiAudio
{
    private readonly List<(string Name, KvAudioAcb Sheet)> acbData = [];
    private readonly List<(string Path, KvFileAsyncRequest Request)> fileAsyncReq = [];

    /// <summary>Loads every sheet in the folder and below it.</summary>
    /// <exception cref="IOException">One cannot be read.</exception>
    public void LoadFromDirectory(string pFullFolderPath, bool bAppendExisting)
    {
        string[] sheets = FindSheets(pFullFolderPath, bAppendExisting);
        if (Find(pFullFolderPath, "*.acf") is [var settings, ..]) KvAudioManager.Initialize(settings);
        foreach (string path in sheets) acbData.Add((Path.GetFileName(path), KvAudioManager.LoadAcbData(path, BankOf(path))));
    }

    /// <summary>The same beside the frames; ask <see cref="IsLoadAsyncDone"/> until it is true.</summary>
    public void LoadFromDirectoryAsync(string pFullFolderPath, bool bAppendExisting) =>
        fileAsyncReq.AddRange(FindSheets(pFullFolderPath, bAppendExisting).Select(path => (path, KvFileAsync.ReadAllBytes(path))));

    public bool IsLoadAsyncDone()
    {
        if (!fileAsyncReq.TrueForAll(file => file.Request.isDone)) return false;
        foreach (var (path, request) in fileAsyncReq)
            if (request.bytes is { } bytes)
                acbData.Add((Path.GetFileName(path),
                    KvAudioManager.LoadAcbData(Path.GetFileNameWithoutExtension(path), bytes, BankOf(path))));
        fileAsyncReq.Clear();
        return true;
    }

    /// <summary>By its file's name, whatever folder and ending stand with it; of two alike the one loaded last.</summary>
    public KvAudioAcb? GetAcbData(string pAcbName)
    {
        string name = Path.GetFileNameWithoutExtension(pAcbName) + ".acb";
        return acbData.FindLast(loaded => loaded.Name == name).Sheet is { } sheet && !sheet.IsEmpty() ? sheet : null;
    }

    /// <summary>Unloads all sheets, and with that ends what sounds from them.</summary>
    public void Destroy()
    {
        foreach (var (_, sheet) in acbData) KvAudioManager.UnloadAudioData(sheet);
        acbData.Clear();
    }

    public override string ToString() => $"{acbData.Count} cue sheets\n" + string.Concat(acbData.Select(loaded => loaded.Sheet));

    private string[] FindSheets(string folder, bool appends)
    {
        if (!appends) Destroy();
        return Find(folder, "*.acb");
    }

    private static string[] Find(string folder, string pattern) =>
        [.. Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    private static string BankOf(string sheet) => Path.ChangeExtension(sheet, ".awb") is var bank && File.Exists(bank) ? bank : "";
}
