/*
 * Checks the script language from single lines to whole runs, and the tables and packed files that
 * scripts read. Scripts that should work go through Say, which plays them in a Rig, demands one
 * end and no error, and returns the joined texts, so an expected "123" also proves the order of
 * execution. Faulty scripts use Rig directly, because they must stay open with one error until
 * they are ended by hand.
 */
using System.Text;
using Kv;

namespace Troupe.Tests.StoryTests;

public class ScriptTests : GameTest
{
    /// <summary>
    /// A comma separates even between quotation marks, and the empty piece in "1,," is dropped. Two
    /// slashes make a comment only at the start of a line; after a name they are an argument.
    /// </summary>
    [Theory]
    [InlineData("label:a;", "label:[a]")]
    [InlineData("  label: a ; ;", "label:[a ]")]
    [InlineData("12 ★move  x=1,, text=\"a,b\" ", "move[x=1|text=\"a|b\" ]")]
    [InlineData("wait // 2", "wait[// 2]")]
    [InlineData("\t// wait", null)]
    [InlineData("おはよう 123", null)]
    public void A_line_is_a_name_and_what_stands_between_commas(string line, string? expected) =>
        Assert.Equal(expected, LineParser.ParseLine(line) is { } data ? $"{data.CommandName}[{string.Join('|', data.Arguments)}]" : null);

    /// <summary>
    /// With n at 3, "n == 3.9" and "1.3 == n" both hold, because only the digits next to the
    /// operator count. Forms that are not recognised, such as a negative number or two blanks
    /// before the operator, make the condition false and raise no error.
    /// </summary>
    [Theory]
    [InlineData("n == 3", true)]
    [InlineData("n>=4", false)]
    [InlineData("n,<,4", true)]
    [InlineData("n == 3.9", true)]
    [InlineData("1.3 == n", true)]
    [InlineData("n > -1", false)]
    [InlineData("n  == 3", false)]
    [InlineData("s == \"はい\"", true)]
    [InlineData("s != 3", false)]
    [InlineData("s <= s", false)]
    public void The_first_match_decides_a_condition(string condition, bool holds) =>
        Assert.Equal(holds ? "y" : "", Say($"var int n=3 | var string s=\"はい\" | if {condition} | say y | endif"));

    /// <summary>
    /// In the third case gosub a enters b first, which says 1; the returns then lead back to 2 and
    /// 3. A second var of the same name keeps the old value, so n stays 3 until varSet. An included
    /// file has names of its own: p::n is 2 beside n = 1. An endif without its if ends the story
    /// quietly.
    /// </summary>
    [Theory]
    [InlineData("if 1 == 2 | say a | elif 1 == 3 | say b | elif 1 == 1 | say c | else | say d | endif | say e", "ce")]
    [InlineData("if 1 == 1 | if 1 == 2 | say a | else | say b | endif | elif 1 == 1 | say c | else | say d | endif | say e", "be")]
    [InlineData("gosub a | say 3 | exit | label: a | gosub b | say 2 | return | label: b | say 1 | return", "123")]
    [InlineData("var int n=3 | var int n=5 | say {n} | varSet n=4 | if n > 3 | say {n}{}{x{n}{gone | endif", "34{}4{N/A}")]
    [InlineData("include \"part.txt\", as p | var int n=1 | gosub p::in | say {n}{p::n} | exit", "212")]
    [InlineData("say a | endif | say b", "a")]
    public void Scripts_branch_call_and_remember(string script, string said) =>
        Assert.Equal(said, Say(script, "start | label: in | var int n=2 | goto on | say x | label: on | say {n} | return"));

    [Theory]
    [InlineData("say a | dance", "COMMAND not found : dance")]
    [InlineData("goto nowhere", "LABEL not found. 'nowhere'")]
    [InlineData("return", "return point stack is empty.")]
    [InlineData("label: start", "(2): the label 'start' stands twice")]
    [InlineData("include \"gone.txt\", as g", "there is no file 'gone.txt'")]
    [InlineData("include \"part.txt\", as p", "nested too deeply")]
    [InlineData("goto start", "without ever waiting")]
    [InlineData("gosub start", "without ever waiting")]
    [InlineData("var string s=\"ab\" | label: more | varSet s={s}{s} | goto more", "too long")]
    [InlineData("var bool b=true | if b == 1 | endif", "True")]
    [InlineData("move target=gone, x=left", "left")]
    [InlineData("textSet typeWriter=yes", "yes")]
    [InlineData("selector num=99999999", "99999999")]
    public void A_broken_script_is_reported_once_and_ends_when_told_to(string script, string error)
    {
        // The included text includes itself, which brings about the nesting error. The tap checks
        // that a stopped story does not report again.
        var story = new Rig(script.Replace("say ", "textSet text="), "include \"part.txt\", as again").Run(0.3).Tap();
        Assert.Contains(error, Assert.Single(story.Errors));
        Assert.Equal(0, story.Ends);
        CharagekiManager.EndCharagekiImmediately();
        // The second call must not count another end.
        CharagekiManager.EndCharagekiImmediately();
        Assert.Equal(1, story.Run(0.1).Ends);
        Assert.Null(CharagekiManager.I);
    }

    [Fact]
    public void Tables_keep_their_bytes_and_refuse_broken_records()
    {
        var pack = csvPack.Load([.. Encoding.UTF8.Preamble, .. "id,words,end\r\n1,あ\nい,x\r\n1,う,\n"u8]);
        // A line break ends a record only in the last column, so the one inside "words" stays in
        // the cell. The carriage return is kept too, in the value and in the heading "end\r".
        Assert.Equal(["あ\nい", "う"], pack.GetRows("id", "1").Select(row => row.GetCell("words")!.value));
        Assert.Equal("x\r", pack.GetRow(0)!.GetCell("end\r")!.value);
        // Three cells under two headings are refused, and so is a last record without its line
        // break.
        Assert.Throws<FormatException>(() => csvPack.Load("a,b\n1,2,3\n"u8.ToArray()));
        Assert.Throws<FormatException>(() => csvPack.Load("a,b\n1,2"u8.ToArray()));
    }

    [Fact]
    public void A_packed_drama_can_be_read_straight_from_its_file()
    {
        string file = Path.Combine(Engine.Files.DataFolder, "7");
        File.WriteAllBytes(file, new World.Stories.Drama(7, "exit", ["a/lines.csv"], new() { ["a/lines.csv"] = "id\n1\n" }).Pack());
        var asset = new Client.KvCharagekiAsset();
        asset.LoadAssetBundleAsync(file, true);
        // Loading ends some frames later, so they must pass before IsLoadAsyncEnd is asked.
        Step(2);
        Assert.Equal((true, "exit"), (asset.IsLoadAsyncEnd(out string? script), script));
        // Tables are asked for by file name without folder or ending, and an unknown name is
        // passed over.
        Assert.Equal(["lines"], asset.LoadCsvFromAssetBundle(["gone", "lines"]));
        Assert.Single(Assert.Single(asset.listCsv).csvRows);
        asset.Destroy();
    }

    private static string Say(string script, string included = "")
    {
        // "say " is shorthand of these tests only and is written out as textSet before the engine
        // sees it.
        var story = new Rig(script.Replace("say ", "textSet text="), included.Replace("say ", "textSet text=")).Run(0.2);
        Assert.Equal((1, 0), (story.Ends, story.Errors.Count));
        return story.Said;
    }
}
