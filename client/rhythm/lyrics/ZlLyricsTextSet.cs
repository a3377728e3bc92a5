/*
 * Lays out a lyric line as a row of text pieces, centred on this object, with a reading above each
 * piece that has one. OnCreated copies a fixed set of text slots and picks their type size from
 * the screen's shape. SetString then has Parse cut the line, fills the slots, measures them and
 * places them from left to right. Slots are reused from line to line, so OnCreated must have run
 * first.
 */
namespace Troupe.Client;

/// <summary>Shows one line of a song, with small readings over the words that have them.</summary>
public class ZlLyricsTextSet : Component
{
    private const float c_fDesignHeight = 750;

    /// <summary>The type grows with the screen's width: up to each of these, and beyond the last.</summary>
    private static readonly float[] pSW = [1020.875f, 1062.625f, 1104.375f, 1146.125f, 1187.875f, 1229.625f, 1271.375f, 1313.125f];
    /// <summary>
    /// One entry more than pSW, for widths beyond its last step.
    /// </summary>
    private static readonly int[] pLFS = [32, 33, 34, 35, 36, 37, 38, 39, 40], pRFS = [18, 19, 20, 21, 22, 23, 24, 25, 26];

    [Set] public Text pTextRubySrc, pTextLyricsSrc;

    /// <summary>Pieces of a line beyond these are not shown.</summary>
    public int sMaxSize = 20;
    public float fAddWidth = 3;

    private readonly List<Text> pTextRubyList = [], pTextLyricsList = [];
    private string pStringCache = "";

    protected override void OnCreated()
    {
        // The width the screen would have at a height of 750: 1920 by 1080 gives 1333, past all
        // eight steps, so size is 8 and the type 40 and 26.
        float width = Screen.Size.X * c_fDesignHeight / Screen.Size.Y;
        int size = 0;
        while (size < pSW.Length && width >= pSW[size]) size++;
        for (int i = 0; i < sMaxSize; i++)
        {
            pTextRubyList.Add(Slot(pTextRubySrc, $"TextRuby{i}", pRFS[size]));
            pTextLyricsList.Add(Slot(pTextLyricsSrc, $"TextLyrics{i}", pLFS[size]));
        }
        // Hidden only after the copying, so that the slots are made from active sources.
        pTextRubySrc.Object.Active = pTextLyricsSrc.Object.Active = false;
    }

    private Text Slot(Text pSource, string pName, int sFontSize)
    {
        var text = Copy(pSource, Object);
        text.Object.Name = pName;
        text.FontSize = sFontSize;
        text.Content = "";
        return text;
    }

    public void SetString(string pStr)
    {
        // Skips the parsing and measuring when the line has not changed.
        if (pStr == pStringCache) return;
        pStringCache = pStr;
        var pairs = Parse(pStr);
        float width = 0;
        // Runs over all the slots, not just the used ones, to blank what a longer line left
        // behind. The width is read after the content is set, as it depends on it.
        for (int i = 0; i < sMaxSize; i++)
        {
            bool used = i < pairs.Count;
            pTextLyricsList[i].Content = used ? pairs[i].pLyrics : "";
            pTextRubyList[i].Content = used ? pairs[i].pRuby : "";
            if (used) width += pTextLyricsList[i].PreferredWidth + fAddWidth;
        }
        // Pieces of 97 and 47 with 3 added make 150 in all: they start at -75 and 25, and their
        // readings stand at -25 and 50. The words are placed by their left end and the readings by
        // their middle, so the sources' pivots must match.
        float x = -width / 2;
        for (int i = 0; i < sMaxSize && i < pairs.Count; i++)
        {
            float own = pTextLyricsList[i].PreferredWidth + fAddWidth;
            MoveTo(pTextLyricsList[i], x);
            MoveTo(pTextRubyList[i], x + own / 2);
            x += own;
        }

        static void MoveTo(Text pText, float fX) => pText.Object.LocalPosition = pText.Object.LocalPosition with { X = fX };
    }

    /// <summary>Cuts a line at its marked words; a mark without a reading is plain text.</summary>
    internal static List<ZlLyricsRubyPair> Parse(string pLine)
    {
        var pairs = new List<ZlLyricsRubyPair>();
        // "ab<cd,ef>gh" splits into "ab" and "cd,ef>gh", giving the pieces ab, cd with the reading
        // ef, and gh. A mark at the very start still leaves an empty piece before it, which takes
        // a slot.
        foreach (string piece in pLine.Split('<'))
        {
            string[] parts = piece.Split('>');
            if (parts.Length > 1)
            {
                string[] word = parts[0].Split(',');
                pairs.Add(new ZlLyricsRubyPair { pLyrics = word[0], pRuby = word.Length > 1 ? word[1] : "" });
            }
            pairs.Add(new ZlLyricsRubyPair { pLyrics = parts[Math.Min(1, parts.Length - 1)] });
        }
        return pairs;
    }
}
