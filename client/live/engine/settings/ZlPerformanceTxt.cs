using System.Globalization;

namespace Troupe.Client;

/// <summary>The text that describes an idol's cut: what it is made of, and how it is filmed. Empty names stand for nothing.</summary>
public class ZlPerformanceTxt
{
    public bool bHideStagesEtc, bHideOtherCharas, bCamOffsetEnable;
    public float fDuration, fCamPers = ZlDef.s_CAMERAPERS, fCamOffsetHeightScale = 1;
    public string pPath_CamTemplate = "", pPath_2dTemplate = "", pPath_2dTexForBg = "", pPath_AcbFile = "";
    public string pName_BoneCam = "", pName_BoneFacial = "";

    /// <summary>An entry in each for every object of the cut.</summary>
    public List<string> pPaths_ObjTemplate = [], pPaths_ObjMotion = [], pPaths_FacialAnimClip = [];
    public int sCamOffsetObjId;

    /// <summary>A text that ends early leaves the rest as it is, unless it ends among its objects.</summary>
    /// <exception cref="FormatException">A line is not what belongs there.</exception>
    public static ZlPerformanceTxt Import(byte[] pBytes)
    {
        var text = new ZlPerformanceTxt();
        var lines = new Queue<string>(ZlDef.ReadLinesFromBytes(pBytes));
        Action<string>[] fields =
        [
            x => text.bHideStagesEtc = bool.Parse(x), x => text.bHideOtherCharas = bool.Parse(x), x => text.fDuration = Number(x),
            x => text.fCamPers = Number(x), x => text.pPath_CamTemplate = x, x => text.pPath_2dTemplate = FlatName(x),
            x => text.pPath_2dTexForBg = FlatName(x), x => text.pName_BoneCam = x, x => text.pName_BoneFacial = x,
            x => ReadObjects(int.Parse(x)),
            x => text.pPath_AcbFile = Name(x), x => text.bCamOffsetEnable = bool.Parse(x), x => text.sCamOffsetObjId = int.Parse(x),
            x => text.fCamOffsetHeightScale = Number(x),
        ];
        foreach (var read in fields)
            if (lines.TryDequeue(out string? line)) read(line);
        return text;

        void ReadObjects(int count)
        {
            for (int i = 0; i < count; i++)
            {
                if (!lines.TryDequeue(out string? line) || ZlDef.SeparateString(line, "::") is not { Length: >= 2 } names)
                    throw new FormatException($"object {i} of the cut is missing");
                text.pPaths_ObjTemplate.Add(names[0]);
                text.pPaths_ObjMotion.Add(names.Length > 2 ? Name(names[1]) : "");
                text.pPaths_FacialAnimClip.Add(Name(names[names.Length > 2 ? 2 : 1]));
            }
        }

        static float Number(string line) => float.Parse(line, CultureInfo.InvariantCulture);
        static string Name(string line) => line == "null" ? "" : line;
        // Only for the overlay and the background may "null" have capitals.
        static string FlatName(string line) => line.Equals("null", StringComparison.OrdinalIgnoreCase) ? "" : line;
    }
}
