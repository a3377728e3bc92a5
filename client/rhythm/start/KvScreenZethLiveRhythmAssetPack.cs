/*
 * Reads a song's sound, lyrics and charts out of its bundle once, in LoadFromAssetBundle, and
 * keeps them for BindRhythmParam to pick from.
 */
namespace Troupe.Client;

/// <summary>What a song's bundle holds for playing it. What the bundle lacks is null.</summary>
public class KvScreenZethLiveRhythmAssetPack
{
    /// <summary>
    /// Indexed by the number of the difficulty; a null entry is a difficulty without a chart.
    /// </summary>
    private readonly byte[]?[] bntData = new byte[]?[(int)ZrDef.eDIFFICULTY.MAX];

    public byte[]? AcbData { get; private set; }

    public byte[]? AwbData { get; private set; }

    public ZlLyrics? Lyrics { get; private set; }

    public static KvScreenZethLiveRhythmAssetPack LoadFromAssetBundle(Bundle assetBundle)
    {
        var pack = new KvScreenZethLiveRhythmAssetPack
        {
            AcbData = assetBundle.Load(ZrDef.s_pACB_NAME) as byte[],
            AwbData = assetBundle.Load(ZrDef.s_pAWB_NAME) as byte[],
            Lyrics = assetBundle.Load(ZrDef.s_pLYRICS_NAME) as ZlLyrics,
        };
        // A missing chart, or one that is no byte array, becomes null and does not stop the
        // others.
        for (int i = 0; i < pack.bntData.Length; i++) pack.bntData[i] = assetBundle.Load(ZrDef.GetBntName((ZrDef.eDIFFICULTY)i)) as byte[];
        return pack;
    }

    /// <summary>The chart of a difficulty.</summary>
    public byte[]? FetchBnt(ZrDef.eDIFFICULTY difficulty) => bntData.ElementAtOrDefault((int)difficulty);
}
