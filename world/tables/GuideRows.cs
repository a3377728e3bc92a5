/*
 * Turns text tables into master rows for the tutorial's balloons, the tips and the rule pages, and
 * lists the pictures that the tutorial needs as asset rows. All builds the rows and sends balloon
 * text through BreakIntoRows, which packs whole sentences into rows. Examine then asks for the
 * rule pictures and the asset files behind those rows.
 */
using System.Text.RegularExpressions;
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>What the game explains: the tutorial's talks, rule pages and tips.</summary>
internal sealed partial class GuideRows : IRows
{
    public IEnumerable<KvMasterData> All() =>
    [
        .. TextTable.Read("tables/tutorial", f => new KvMasterTutorialMessages { setId = int.Parse(f[0]), message = BreakIntoRows(f[1]) }),
        .. TextTable.Read("tables/tips", f => new KvMasterTips { tipType = int.Parse(f[0]), title = f[1], description = f[2] }),
        .. TextTable.Read("tables/rules", f => new KvMasterDescriptions
        {
            eventType = f[0], eventId = int.Parse(f[1]), imagePath = Pictures.Rule(f[2]), description = f[3].Replace("<br>", "\n"),
        }),
        .. TutorialPictures().Select(x => new KvMasterTutorialAssets
        {
            assetType = KvMasterTutorialAssets.c_ASSET_TYPE, path = "Sprite/" + x,
        }),
    ];

    /// <summary>A balloon's rows end between sentences rather than within a word.</summary>
    private static string BreakIntoRows(string line)
    {
        // A row of 20 characters still takes a sentence of 7, while one of 8 starts a new row. A
        // single sentence above the limit stays whole.
        const int LongestRow = 27;
        // The empty row gives the loop a last row to look at from the start. It stays empty when
        // the first sentence is too long, and is dropped at the end.
        var rows = new List<string> { "" };
        foreach (string sentence in SentenceEnd().Split(line))
            if (rows[^1].Length + sentence.TrimEnd().Length <= LongestRow) rows[^1] += sentence;
            else rows.Add(sentence);
        return string.Join('\n', rows.Select(row => row.TrimEnd()).Where(row => row != ""));
    }

    /// <summary>
    /// Matches an empty spot, so Split loses no text. "えっ！？ はい。" parts before は and at its end,
    /// because a further mark, a closing bracket or a blank holds the break back.
    /// </summary>
    [GeneratedRegex("(?<=[。！？] ?)(?![。！？」） ])")]
    private static partial Regex SentenceEnd();

    /// <summary>What the tutorial shows besides the pictures that every player fetches first.</summary>
    private static IEnumerable<string> TutorialPictures() =>
    [
        .. Roster.Units.Select(x => Pictures.UnitTutorial(x.Id)), Pictures.Rule("tutorial_1"),
        Pictures.Jacket(QuestRows.TutorialSong), Pictures.SongBackground(QuestRows.TutorialSong),
    ];

    public void Examine(Check check)
    {
        check.Pictures<KvMasterDescriptions>(x => [x.imagePath]);
        foreach (var asset in check.Data.Rows<KvMasterTutorialAssets>().Where(x => x.IsAsset()))
            check.NeedFile(asset, "assets/" + asset.path);
    }
}
