namespace Troupe.Client;

/// <content>The cue sheets that are loaded.</content>
public partial class KvAudioManager
{
    /// <summary>In the order in which they were loaded.</summary>
    private readonly List<KvAudioAcb> mbrRegisteredAcb = [];
    private string mbrAcfPath = "";

    /// <summary>Takes a file of settings for all sheets; those loaded under the one before it go.</summary>
    public static void Initialize(string pACFpath)
    {
        UnregisterAcf();
        I!.mbrAcfPath = pACFpath;
    }

    /// <summary>Unloads all sheets, if there was a file of settings.</summary>
    public static void UnregisterAcf()
    {
        if (I!.mbrAcfPath.Length == 0) return;
        I.mbrAcfPath = "";
        foreach (var sheet in I.mbrRegisteredAcb.ToArray()) UnloadAudioData(sheet);
    }

    /// <summary>
    /// Loads a sheet with its bank of long sounds, where it has one. Relative paths lie among the files that the game ships
    /// with. Throws an <see cref="IOException"/> for what cannot be read, like the others here.
    /// </summary>
    public static KvAudioAcb LoadAcbData(string pAcbPath, string pAwbPath) => Register(CueSheet.Load(
        Path.Combine(KvDefinedPathSetter.StreamingAssetsPath, pAcbPath),
        pAwbPath.Length == 0 ? null : Path.Combine(KvDefinedPathSetter.StreamingAssetsPath, pAwbPath)));

    public static KvAudioAcb LoadAcbData(string pAcbSheetName, byte[] pAcbInBytes, string pAwbPath) =>
        Register(CueSheet.Load(pAcbSheetName, pAcbInBytes, pAwbPath));

    /// <summary>A sheet from the folder of the song that is played. Loaded twice, it is one sheet with two records.</summary>
    public static KvAudioAcb LoadStreamingCueSheet(string cueSheetName)
    {
        var loaded = I!.mbrRegisteredAcb.Find(sheet => sheet.cueSheetName == cueSheetName && sheet.theAcb != null);
        if (loaded is not null) return Register(loaded.theAcb!);
        string path = $"{ZrDef.s_pSONG_DATA_PATH_PERSISTANT}/{cueSheetName}";
        return LoadAcbData(path + ".acb", path + ".awb");
    }

    /// <summary>Ends what still sounds from the sheet.</summary>
    public static void UnloadAudioData(KvAudioAcb pAcbData)
    {
        if (I != null) I.mbrRegisteredAcb.Remove(pAcbData);
        pAcbData.Destroy(true);
        ReportLoaded();
    }

    private static KvAudioAcb Register(CueSheet pSheet)
    {
        var sheet = new KvAudioAcb(pSheet, pSheet.Name);
        if (I != null) I.mbrRegisteredAcb.Add(sheet);
        KvCrashReport.AddLoadCueSheetName(sheet.cueSheetName);
        ReportLoaded();
        return sheet;
    }

    private static void ReportLoaded()
    {
        if (I != null) KvCrashReport.AddLastLoadedCueSheetName(I.mbrRegisteredAcb.Select(sheet => sheet.cueSheetName).Distinct());
    }
}
