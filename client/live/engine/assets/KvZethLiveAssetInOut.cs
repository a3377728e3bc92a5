namespace Troupe.Client;

/// <summary>All that was taken from the bundles of one 3D live.</summary>
public class KvZethLiveAssetInOut
{
    public object[]? pObjData, pObjStage, pObjStageDeco, pObjOutro, pObjKizuna, pObjOptional;

    /// <summary>By the places on the stage.</summary>
    public List<object[]> pObjChara = [], pObjDataEx = [], pObjPerform = [];
    public List<string> pCharaAssetBundleNames = [];
    public ZlSettings? pSettings;
    public ZlManualInputData pManualInputData = new();
    public ZlKizunaTxt? pKizunaText;
    public string pStageAssetName = "";
    public KvScreenZethLiveRhythmAssetPack? pRhythmAssetPack;

    /// <summary>Adds to each idol's own objects those of her cuts: the closing ones for the centre, then her performances.</summary>
    public void CombineCharaPack(int sCenterIndex)
    {
        for (int i = 0; i < pObjChara.Count; i++)
            pObjChara[i] = [.. pObjChara[i], .. (i == sCenterIndex ? pObjOutro : null) ?? [], .. pObjPerform.ElementAtOrDefault(i) ?? []];
    }
}
