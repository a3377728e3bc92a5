using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

/// <summary>The game from its start scene on, with small screens and dialogs that a test may ship beside the real ones.</summary>
public abstract class StartedGameTest : GameTest
{
    private static readonly string Shipped = Files.ShippedFolder;

    /// <summary>Links to all that is shipped. The tests share them, so that a template is read once for all.</summary>
    private static readonly string folder = LinkShipped();

    private readonly HashSet<string> own = [];

    protected StartedGameTest()
    {
        Files.ShippedFolder = folder;
        TypeNames.Add(typeof(StartedGameTest).Assembly);
        Ship("Screen/ScreenTitle", "<Object anchor='fill'><KvScreen/></Object>");
        KvStartScene.Begin();
    }

    protected static KvUIManager UI => KvUIManager.I!;

    protected void Ship(string path, string xml)
    {
        string file = Path.Combine(folder, path + ".xml");
        File.Delete(file);
        File.WriteAllText(file, xml);
        own.Add(path + ".xml");
    }

    /// <summary>Steps until the screens have come to rest.</summary>
    protected static void Rest()
    {
        for (int i = 0; i < 300; i++)
        {
            Step();
            if (UI.InternalIsIdle() && !UI.IsWaiting() && KvUIManager.GetCurrentScreen() != null) return;
        }
        Assert.Fail($"the screens do not come to rest: {UI.thisState}");
    }

    protected static void PressEscape()
    {
        Input.Inject(Key.Escape);
        Step();
    }

    public override void Dispose()
    {
        base.Dispose();
        Files.ShippedFolder = Shipped;
        foreach (string path in own)
        {
            File.Delete(Path.Combine(folder, path));
            if (File.Exists(Path.Combine(Shipped, path))) Link(path);
        }
        GC.SuppressFinalize(this);
    }

    private static string LinkShipped()
    {
        string made = Directory.CreateTempSubdirectory("troupe-shipped-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(made, true);
        foreach (string file in Directory.GetFiles(Shipped, "*", SearchOption.AllDirectories))
            Link(Path.GetRelativePath(Shipped, file), made);
        return made;
    }

    private static void Link(string path, string? into = null)
    {
        string link = Path.Combine(into ?? folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(link)!);
        File.CreateSymbolicLink(link, Path.Combine(Shipped, path));
    }
}
