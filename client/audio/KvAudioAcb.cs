namespace Troupe.Client;

/// <summary>A loaded cue sheet.</summary>
public class KvAudioAcb
{
    public string cueSheetName = "";

    /// <summary>In the order of the sheet.</summary>
    public List<string> cueNameList = [];
    public CueSheet? theAcb;

    public KvAudioAcb(CueSheet pSheet, string pSheetName) => Init(pSheet, pSheetName);

    public void Init(CueSheet pSheet, string pSheetName)
    {
        theAcb = pSheet;
        cueSheetName = pSheetName;
        cueNameList = [.. pSheet.Cues.Select(cue => cue.Name)];
    }

    /// <summary>Empties the record; the sheet itself goes only when asked.</summary>
    public void Destroy(bool bDisposeAcb)
    {
        if (bDisposeAcb) EngineObject.DestroyNow(theAcb);
        theAcb = null;
        cueSheetName = "";
        cueNameList.Clear();
    }

    public bool IsEmpty() => cueSheetName.Length == 0;

    /// <summary>The name of a cue by its number; empty when there is none.</summary>
    public string GetCueName(int cueId) => theAcb?.Find(cueId)?.Name ?? "";

    public override string ToString() =>
        $"{cueSheetName}\n{new string('-', 42)}\n" + string.Concat(cueNameList.Select((name, i) => $"{i}> {name}\n"));
}
