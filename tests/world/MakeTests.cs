/*
 * Makes small worlds in a temporary folder and checks what is made anew, what comes from the cache
 * and what is left on disk. The files' content functions write their names into a shared list, and
 * Make clears that list, runs the world maker and returns the names, so an empty answer means that
 * everything came from the cache. Worlds within a test share one cache folder. The Rules tests
 * need no files: they ask which classes and texts a maker depends on.
 */
using Troupe.World;
using Troupe.World.Art;
using Troupe.World.Tables;

namespace Troupe.Tests.WorldTests;

public sealed class MakeTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("troupe-world-").FullName;
    private readonly List<string> made = [];

    private sealed class Maker(params WorldFile[] files) : IMaker
    {
        public IEnumerable<WorldFile> List() => files;
    }

    /// <summary>
    /// Content is only produced when the world maker calls for it, which is what puts the name into
    /// the list. The word "fail" makes it throw instead, after the name has been noted.
    /// </summary>
    private WorldFile File(string name, string content = "x") => WorldFile.Asset(name, () =>
    {
        // Files may be made on several threads at once, and a List does not bear that.
        lock (made) made.Add(name);
        return content == "fail" ? throw new IOException("no") : System.Text.Encoding.UTF8.GetBytes(content);
    });

    private string In(string path) => Path.Combine(folder, path);

    /// <summary>Answers which files had to be made.</summary>
    private string Make(string world, params WorldFile[] files)
    {
        made.Clear();
        World.World.Make(In(world), [new Maker(files)], new Cache(In("made")));
        return string.Join(" ", made.Order());
    }

    /// <summary>
    /// The test framework creates an instance per test, so each has a folder of its own to delete.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_file_is_made_once_for_the_same_rules_whichever_world_asks()
    {
        Assert.Equal("a b", Make("one", File("a"), File("b")));
        Assert.Equal("", Make("two", File("a"), File("b")));
        // The changed Source makes b anew for the second world; the first world's copy must keep
        // its old content.
        Assert.Equal("b", Make("two", File("a"), File("b", "y") with { Source = "changed" }));
        Assert.Equal("x", System.IO.File.ReadAllText(In("one/assets/b")));

        // A file altered in the world is put back from the cache without being made, and b, no
        // longer listed, is removed.
        System.IO.File.WriteAllText(In("one/assets/a"), "y");
        Assert.Equal("", Make("one", File("a")));
        Assert.Equal("x", System.IO.File.ReadAllText(In("one/assets/a")));
        Assert.False(System.IO.File.Exists(In("one/assets/b")));
        Assert.Equal("2d711642b726b04401627ca9fbac32f5", Assert.Single(new WorldFolder(In("one")).ReadList()).Value.Hash);
    }

    [Fact]
    public void A_game_begins_with_its_opening_and_gets_next_what_it_asks_for()
    {
        var requests = new Requests();
        var opened = new ManualResetEventSlim();
        var told = new List<string>();
        WorldFile[] files =
        [
            // All cores are busy with what nobody waits for, until the one that was asked for is there.
            .. Enumerable.Range(0, Environment.ProcessorCount).Select(i => WorldFile.Asset($"Movie/{i}", () =>
            {
                // There are as many of these as processors, and each waits for the wanted file. If
                // a request did not get past them, they would run into the 30 seconds and fail.
                if (!opened.IsSet) requests.Add("assets/Movie/wanted");
                Assert.True(opened.Wait(TimeSpan.FromSeconds(30)));
                return [];
            }, 100)),
            WorldFile.Asset("Movie/wanted", () => { opened.Set(); return [1]; }),
            File("Audio/Se/first"),
        ];
        World.World.Make(In("one"), [new Maker(files)], new Cache(In("made")), new Told(told), requests: requests);
        // Progress already stands at 1 when the opening sound is reported, although films may
        // still be outstanding.
        Assert.Contains("1 assets/Audio/Se/first", told);
        Assert.Equal(files.Length, told.Count);
        Assert.Empty(new WorldFolder(In("one")).ReadPromises());
    }

    private sealed class Told(List<string> lines) : IProgress<WorldProgress>
    {
        public void Report(WorldProgress value) => lines.Add($"{value.Done:0.##} {value.File}");
    }

    [Fact]
    public void The_cache_may_be_damaged_or_deleted_and_keeps_within_its_limit()
    {
        Make("one", File("a"));
        // Single also proves that one made file leaves one file in the cache.
        System.IO.File.AppendAllText(Directory.GetFiles(In("made"), "*", SearchOption.AllDirectories).Single(), "!");
        Assert.Equal("a", Make("two", File("a")));
        Directory.Delete(In("made"), true);
        Assert.Equal("a", Make("three", File("a")));

        // Two entries of 100 bytes exceed the limit of 150, so one must go. The date set by hand
        // makes "old" the older beyond doubt, and the 100 bytes left fit.
        var cache = new Cache(In("small"), limit: 150);
        cache.Write("old", new byte[100]);
        System.IO.File.SetLastWriteTimeUtc(In("small/ol/old"), DateTime.UnixEpoch);
        cache.Write("new", new byte[100]);
        cache.Trim();
        Assert.Equal((false, true), (cache.Read("old") is not null, cache.Read("new") is not null));
    }

    [Fact]
    public void Rules_follow_calls_into_other_classes_found_families_and_texts()
    {
        Assert.Contains(typeof(Face), new Rules(typeof(CardPictures)).Classes);
        // The negative cases matter as much: rules that took in everything would make files anew
        // for unrelated changes.
        Assert.DoesNotContain(typeof(PosterArt), new Rules(typeof(CardPictures)).Classes);
        Assert.Contains(typeof(MissionRows), new Rules(typeof(TableMaker)).Classes);
        Assert.Contains("art/rules.txt", new Rules(typeof(RulePictures)).NamedTexts);
        Assert.DoesNotContain("art/rules.txt", new Rules(typeof(CardPictures)).NamedTexts);
    }

    [Fact]
    public void Rules_know_generated_expressions_by_a_name_that_every_checkout_shares()
    {
        var names = new Rules(typeof(Troupe.World.Music.SongMaker)).Classes.Select(Rules.NameOf).Where(x => x.Contains("Regex")).ToList();
        Assert.NotEmpty(names);
        // Neither a 64-digit hash nor an underscore with a number may be in the name, as such
        // parts can differ between checkouts.
        Assert.All(names, name => Assert.DoesNotMatch(@"[0-9A-F]{64}|_\d", name));
    }

    /// <summary>
    /// The token is cancelled from the start, so the call must get as far as noticing that and not
    /// stumble over the missing folder first.
    /// </summary>
    [Fact]
    public void A_world_begins_where_there_is_no_folder_yet() =>
        Assert.Throws<OperationCanceledException>(() => Troupe.World.World.Make(In("none"), null, new CancellationToken(true)));

    [Fact]
    public void A_failure_is_named_and_what_was_made_stays()
    {
        var error = Assert.Throws<AggregateException>(() => Make("one", File("a"), File("b", "fail")));
        Assert.Contains("assets/b: no", error.InnerException!.Message);
        // Only b is made on the second try, so a had been kept despite the failure beside it.
        Assert.Equal("b", Make("one", File("a"), File("b")));
    }
}
