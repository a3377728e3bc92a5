using System.Globalization;

namespace Troupe.Client;

/// <summary>The text that describes the cut of a bonded pair. Empty names stand for nothing.</summary>
public class ZlKizunaTxt
{
    private const string c_PATH_NULL = "null", c_ALTER_EMPTY = "/empty/", c_VEC_SEPARATOR = ",", c_KEY_SEPARATOR = "::";

    public float fDuration, fCamPers = ZlDef.s_fKIZUNA_CAMERAPERS;
    public bool bHideStage;
    public string pPath_CamAnim = "", pCamBoneName = ZlDef.s_CAMERABONENAME, pPath_TexForBG2D = "", pPath_Fx2D = "", pPath_SeAcb = "";

    /// <summary>For each idol: her place, and what the names of her model and of her facial clip contain.</summary>
    public List<Vector3> pChara_Pos = [];
    public List<string> pChara_KeyName = [], pChara_KeyFacial = [];
    public List<string> pPath_Props = [];
    public ZlKizunaTxtSerifAnim pSerif = new();

    /// <exception cref="FormatException">A line is missing, or is not what belongs there.</exception>
    public static ZlKizunaTxt Import(byte[] pBytes)
    {
        var lines = new Queue<string>(ZlDef.ReadLinesFromBytes(pBytes));
        var text = new ZlKizunaTxt
        {
            fDuration = Number(Line()), bHideStage = bool.Parse(Line()), pPath_CamAnim = Line(), fCamPers = Number(Line()),
            pCamBoneName = Line(),
        };
        for (int idols = int.Parse(Line()); idols > 0; idols--)
        {
            text.pChara_Pos.Add(StringToVector3(Line()));
            string[] keys = Array.ConvertAll(ZlDef.SeparateString(Line(), c_KEY_SEPARATOR), key => key == c_ALTER_EMPTY ? "" : key);
            text.pChara_KeyName.Add(keys.ElementAtOrDefault(0) ?? "");
            text.pChara_KeyFacial.Add(keys.ElementAtOrDefault(1) ?? "");
        }
        for (int props = int.Parse(Line()); props > 0; props--) text.pPath_Props.Add(Line());
        text.pSerif = new() { pAnimPath = Line(), pSerifObjName = Line(), fDelay = Number(Line()) };
        text.pPath_TexForBG2D = Line();
        text.pPath_Fx2D = Line();
        text.pPath_SeAcb = Line();
        return text;

        string Line() => !lines.TryDequeue(out string? line) ? throw new FormatException("the cut ends too early")
            : line == c_PATH_NULL ? "" : line;
    }

    /// <summary>As <see cref="Import"/> reads it.</summary>
    public void Export(string pDstTxtPath)
    {
        object[] values =
        [
            fDuration, bHideStage, pPath_CamAnim, fCamPers, pCamBoneName, pChara_Pos.Count,
            .. pChara_Pos.SelectMany((place, i) =>
                (object[])[Vector3ToString(place), Key(pChara_KeyName[i]) + c_KEY_SEPARATOR + Key(pChara_KeyFacial[i])]),
            pPath_Props.Count, .. pPath_Props, pSerif.pAnimPath, pSerif.pSerifObjName, pSerif.fDelay, pPath_TexForBG2D, pPath_Fx2D,
            pPath_SeAcb,
        ];
        ZlDef.WriteLines(pDstTxtPath, values.Select(value => value is "" ? c_PATH_NULL : value));

        static string Key(string key) => key.Length > 0 ? key : c_ALTER_EMPTY;
    }

    public static string Vector3ToString(Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X},{v.Y},{v.Z}");

    /// <summary>Zero for less than three numbers.</summary>
    public static Vector3 StringToVector3(string pText) =>
        ZlDef.SeparateString(pText, c_VEC_SEPARATOR) is [var x, var y, var z, ..] ? new(Number(x), Number(y), Number(z)) : default;

    private static float Number(string pText) => float.Parse(pText, CultureInfo.InvariantCulture);
}

/// <summary>The animation that shows the pair's words, the object in it that gets their picture, and the seconds before it.</summary>
public class ZlKizunaTxtSerifAnim
{
    public string pAnimPath = "", pSerifObjName = "";
    public float fDelay;
}
