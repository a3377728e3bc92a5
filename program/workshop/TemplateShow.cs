/*
 * Builds a small scene by hand, with localisation, a camera, a canvas and tap effects, and puts a
 * copy of one template on the canvas. Begin registers the type names of both assemblies before it
 * loads anything, and adds this component to the canvas so that its size follows the screen's on
 * each frame.
 */
using Kv.TapEffect;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>A canvas for one widget or gallery page, with texts and tap effects but without the game.</summary>
internal sealed class TemplateShow : Component
{
    public static void Begin(string template)
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        TypeNames.Add(typeof(TemplateShow).Assembly);
        var root = new SceneObject("show");
        root.Add<KvLocalizeManager>();
        var camera = new SceneObject("camera", root) { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
        camera.Background = Color.Parse("#fffdf8");
        var canvas = new SceneObject("canvas", root) { Size = Screen.Size };
        canvas.Add<Canvas>().Camera = camera;
        canvas.Add<TemplateShow>();
        var taps = root.Add<KvTapManager>();
        taps.drawingCamera = camera;
        taps.FxTapTemplate = Resources.Load<SceneObject>("Effects/Tap");
        taps.FxSwipeTemplate = Resources.Load<SceneObject>("Effects/Swipe");
        // When Load gives null, the canvas stays empty.
        if (Resources.Load<SceneObject>(template)?.Copy(canvas) is { } shown) shown.Active = true;
    }

    protected override void OnFrame() => Object.Size = Screen.Size;
}
