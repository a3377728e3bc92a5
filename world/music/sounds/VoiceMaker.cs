/*
 * Lists the cue sheets that hold spoken lines: four for each idol, one for each talk and one for
 * the supporter. List only pairs speaker, cue and text; Sheet fixes those lines in a list and
 * wraps them in a file whose bytes come from a callback. When that callback runs, Make numbers the
 * lines in order, Cue has Talk.Say speak each, and CueSheetWriter packs them. The order of lines
 * therefore decides the cue ids.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World.Music;

/// <summary>What idols say: their lines, the names of the others, their calls in lives, and talks between two.</summary>
internal sealed class VoiceMaker : IMaker
{
    private const int Bits = 36_000;

    /// <summary>A text, or the occasion of a line that each has of her own.</summary>
    private static readonly (string Cue, string Text)[] System =
    [
        ("system01002_titleonstage", "トループ、オンステージ！"), ("system02002_request_event_to_produce", "イベント、いってきます！"),
        ("system02003_request_promotion_to_produce", "せんでん、まかせて！"), ("system02004_request_sales_to_produce", "えいぎょう、がんばります！"),
        ("system02005_request_meeting_to_produce", "うちあわせ、しましょう！"), ("system04001_gasha_initial_scout", "scout"),
        ("system04008_gasha_scout_general", "scout"), ("system05001_limitbreaking", "lesson"),
        ("system07002_profile_02", "hobby"), ("system10001_live_result_normal", "practice"),
        ("system10002_live_result_good", "won"), ("system10003_live_result_best", "won"),
        ("system03003_motivation_max", "call3"), ("system05002", "つよくなったよ！"), ("system05003_deck_select", "call1"),
        ("system05004", "つぎは、どうする？"), ("system08001_produce_select", "wish"),
    ];

    /// <summary>By the occasions of her lines.</summary>
    private static readonly (string Cue, string Occasion)[] Live =
    [
        ("live_01005", "call1"), ("live_03002", "bow1"), ("live_03003", "bow2"), ("live_03004", "bow3"), ("live_02012", "call1"),
        ("live_01001", "call1"), ("live_01002", "call2"), ("live_01003", "call2"), ("live_01004", "call3"),
    ];

    /// <summary>
    /// Spoken as they stand; unlike those in System, these texts are not looked up as occasions.
    /// </summary>
    private static readonly (string Cue, string Text)[] Supporter =
    [
        ("supporter_title", "トループ！"), ("supporter_tieleonstage", "トループ、オンステージ！"), ("supporter_companyname", "トループが、おおくりします。"),
        ("supporter_loginbonus", "きょうのプレゼントです！"), ("supporter_nextloginbonus", "あしたも、おまちしています。"), ("supporter_shop", "いらっしゃいませ！"),
        ("supporter_birthday01", "おたんじょうび、おめでとうございます！"), ("supporter_birthday02", "きょうは、とくべつなひですね。"),
        ("supporter_birthday03", "すてきないちねんに、なりますように。"), ("supporter_support", "おこまりですか？"), ("supporter_movie", "どうぞ、ごらんください。"),
    ];

    public IEnumerable<WorldFile> List()
    {
        // The key must equal the sheet path exactly, such as Voice/007/v007_mydesk for idol 7. A
        // lookup gives an empty sequence for a missing key, so an idol without rows gets a sheet
        // without lines instead of an exception.
        var words = Database.World.Rows<KvMasterWords>().Where(x => x.fileName.Length > 0).ToLookup(x => x.fileName);
        foreach (var idol in Roster.Idols)
        {
            string path = $"Voice/{idol.Id:000}/v{idol.Id:000}_";
            yield return Sheet(path + "mydesk", words[path + "mydesk"].Select(x => (idol, x.cueName, x.words)));
            // The text is first tried as an occasion. If Lines.Of finds nothing, the text itself
            // is spoken, so a mistyped occasion would be read aloud as a word.
            yield return Sheet(path + "systemvoice", System.Select(x => (idol, x.Cue, Lines.Of(x.Text, idol).FirstOrDefault(x.Text))));
            // Here the second value must be an occasion, as there is no fallback to the text.
            yield return Sheet(path + "live", Live.Select(x => (idol, x.Cue, Lines.One(x.Occasion, idol))), Master.CallLoudness);
            // A bonded pair calls each other's names while the band plays.
            yield return Sheet(path + "kosyou", Roster.Idols.Select(x => (idol, $"call_{x.Id:000}", x.Kana.Split(' ')[^1] + "！")),
                Master.CallLoudness);
        }
        // A second lookup by row number, which also holds the rows without a file name that the
        // first one leaves out.
        var byId = Database.World.Rows<KvMasterWords>().ToLookup(x => x.keyId);
        foreach (var talk in Database.World.Rows<KvMasterTalks>())
        {
            int[] lines = [talk.word1Id, talk.word2Id, talk.word3Id];
            // The three word ids set the order of speaking, and an id without a row adds no cue.
            // Each row names its own speaker, so one sheet can hold both voices.
            yield return Sheet($"Kakeai/{talk.keyId:0000}_kakeai",
                lines.SelectMany(id => byId[id]).Select(x => (Roster.Idol(x.targetId), x.cueName, x.words)));
        }
        yield return Sheet("Voice/supporter/supporter", Supporter.Select(x => (Roster.Idol(3), x.Cue, x.Text)));
    }

    private static WorldFile Sheet(string path, IEnumerable<(Idol Idol, string Cue, string Text)> lines,
        double loudness = Master.VoiceLoudness)
    {
        // Runs the query once, so that the count, the source text and the later Make all see the
        // same lines.
        var all = lines.ToList();
        return WorldFile.Asset($"Audio/{path}.acb", () => Make(all, loudness), 12 * all.Count) with
        {
            Source = string.Join('\n', all.Select(x => $"{x.Idol.Id} {x.Idol.Temper} {x.Idol.Height} {x.Cue} {x.Text}")),
        };
    }

    /// <summary>Lines as the cues of one sheet, in their order.</summary>
    public static byte[] Make(IEnumerable<(Idol Idol, string Cue, string Text)> lines, double loudness = Master.VoiceLoudness) =>
        CueSheetWriter.Write([.. lines.Select((x, i) => Cue(x.Idol, x.Cue, x.Text, i, loudness))], withBank: false).Sheet;

    /// <summary>
    /// The position in the sheet is both the cue id and part of the number given to Talk.Say: the
    /// third line of idol 7 gets 7 * 1000 + 2 = 7002. Inserting a line shifts both for the lines
    /// after it.
    /// </summary>
    private static CueSource Cue(Idol idol, string name, string text, int id, double loudness) =>
        new(name, id, Talk.Say(idol, text, idol.Id * 1000 + id, loudness)) { BitRate = Bits };
}
