using System.Globalization;
using System.Text;

namespace Troupe.Client;

/// <summary>A cut's cues as a text: the sheet, its bank, their number, then kind, second and name of each, a line apiece.</summary>
public class ZlAudioIo
{
    public const string s_pFILE_EXT = ".txt";

    public string pPathAcbFile = "", pPathAwbFile = "";
    public List<ZlAudioKey> pKeyList = [];

    /// <summary>Whatever ending the path has, the file gets that of a text.</summary>
    public static void Export(string pDstPath, ZlAudioIo pRecord) => ZlDef.WriteLines(Path.ChangeExtension(pDstPath, s_pFILE_EXT),
    [
        pRecord.pPathAcbFile, pRecord.pPathAwbFile, pRecord.pKeyList.Count,
        .. pRecord.pKeyList.SelectMany(key => (object[])[(int)key.eType, key.fStartTime, key.pCueName]),
    ]);

    /// <exception cref="FormatException">A kind or a second is no number.</exception>
    public static ZlAudioIo Import(byte[] pBytes)
    {
        string[] lines = Encoding.UTF8.GetString(pBytes).Split('\n');
        return new()
        {
            pPathAcbFile = lines[0], pPathAwbFile = lines.ElementAtOrDefault(1) ?? "",
            pKeyList = [.. lines.Skip(3).Chunk(3).Where(key => key.Length == 3).Select(key => new ZlAudioKey
            {
                eType = (ZlAudioPlayer.eAUDIOTYPE)int.Parse(key[0]), fStartTime = float.Parse(key[1], CultureInfo.InvariantCulture),
                pCueName = key[2],
            })],
        };
    }
}
