using Troupe.World;
using Xunit;

namespace Troupe.Tests.WorldTests;

public sealed class MakeTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("troupe-world-").FullName;
    private readonly List<string> made = [];

    private sealed class Maker(string rules, params WorldFile[] files) : IMaker
    {
        public string[] RuleFolders => [rules];
        public IEnumerable<WorldFile> List() => files;
    }

    private WorldFile File(string name, string content = "x") => WorldFile.Asset(name, () =>
    {
        lock (made) made.Add(name);
        return content == "fail" ? throw new IOException("no") : System.Text.Encoding.UTF8.GetBytes(content);
    });

    private string Make(params IMaker[] makers)
    {
        made.Clear();
        World.World.Make(folder, makers);
        return string.Join(" ", made.Order());
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Only_what_is_missing_or_ruled_anew_is_made()
    {
        Assert.Equal("a b", Make(new Maker("cast", File("a"), File("b"))));
        Assert.Equal("", Make(new Maker("cast", File("a"), File("b"))));
        Assert.Equal("a b", Make(new Maker("tables", File("a"), File("b"))));

        System.IO.File.Delete(Path.Combine(folder, "assets/a"));
        Assert.Equal("a", Make(new Maker("tables", File("a"), File("b"))));
        System.IO.File.WriteAllText(Path.Combine(folder, "assets/a"), "half of it");
        Assert.Equal("a", Make(new Maker("tables", File("a"))));
        Assert.False(System.IO.File.Exists(Path.Combine(folder, "assets/b")));
        Assert.Equal("2d711642b726b04401627ca9fbac32f5", Assert.Single(new WorldFolder(folder).ReadList()).Value.Hash);
    }

    [Fact]
    public void A_world_begins_where_there_is_no_folder_yet()
    {
        string none = Path.Combine(folder, "none");
        Assert.Throws<OperationCanceledException>(() => Troupe.World.World.Make(none, null, new CancellationToken(true)));
    }

    [Fact]
    public void A_failure_is_named_and_what_was_made_stays()
    {
        var error = Assert.Throws<AggregateException>(() => Make(new Maker("cast", File("a"), File("b", "fail"))));
        Assert.Contains("assets/b: no", error.InnerException!.Message);
        Assert.Equal("b", Make(new Maker("cast", File("a"), File("b"))));
    }
}
