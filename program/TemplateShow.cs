using Kv.TapEffect;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>
/// Shows a widget or another small template on a canvas of its own, anew whenever a file under resources changes.
/// </summary>
internal sealed class TemplateShow : Component
{
    private Options options = null!;
    private SceneObject? shown, template;
    private Task saving = Task.CompletedTask;

    public static void Run(Options options)
    {
        if (options.Data is { } folder) Files.DataFolder = folder;
        TypeNames.Add(typeof(KvDef).Assembly);
        TypeNames.Add(typeof(TemplateShow).Assembly);
        Loop.Begin(byHand: false);
        Window.Open($"Troupe: {options.Show}", unseen: options.Shot is not null);
        var root = new SceneObject("show");
        root.Add<KvLocalizeManager>();
        var camera = new SceneObject("camera", root) { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
        camera.Background = Color.Parse("#fffdf8");
        var canvas = new SceneObject("canvas", root).Add<Canvas>();
        canvas.Camera = camera;
        var show = canvas.Object.Add<TemplateShow>();
        show.options = options;
        var taps = root.Add<KvTapManager>();
        taps.drawingCamera = camera;
        taps.FxTapTemplate = Resources.Load<SceneObject>("Effects/Tap");
        taps.FxSwipeTemplate = Resources.Load<SceneObject>("Effects/Swipe");
        Loop.Run();
        Window.Close();
        if (show.saving.IsFaulted) show.saving.GetAwaiter().GetResult();
    }

    protected override void OnStarted()
    {
        if (options.Shot is not null) saving = SaveShot(options);
    }

    protected override void OnFrame()
    {
        Object.Size = Screen.Size;
        // Loading is cheap while nothing has changed, and gives a new template when something has.
        if (Time.Frame % 15 != 1) return;
        var latest = Resources.Load<SceneObject>(options.Show!);
        if (latest is null || ReferenceEquals(latest, template)) return;
        template = latest;
        Destroy(shown);
        shown = latest.Copy(Object);
        shown.Active = true;
    }

    /// <summary>Saves what is on the screen after a while, and ends.</summary>
    public static async Task SaveShot(Options options)
    {
        await Frames.RealSeconds(options.After);
        await Frames.End();
        try { Files.Write(options.Shot!, Screen.ToPng(Screen.Read())); }
        finally { Loop.Quit(); }
    }
}
