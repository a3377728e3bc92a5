/*
 * Opens gallery pages, touches them, closes them and then looks for parts that are still in
 * memory. OpenAndClose returns only weak references, so what survives the collection is held by
 * something else, such as a static list or the root, which stays open on purpose.
 */
using System.Runtime.CompilerServices;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

/// <summary>What a long evening of play leaves behind.</summary>
public sealed class LeakTests : GameTest
{
    [Theory]
    [InlineData("Gallery/Carousels")]
    [InlineData("Gallery/Clips")]
    [InlineData("Gallery/Particles")]
    [InlineData("Gallery/SmallWidgets")]
    [InlineData("Gallery/ToolkitWidgets")]
    [InlineData("Gallery/Touches")]
    public void Nothing_holds_on_to_a_closed_page(string path)
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        var root = new SceneObject("root");
        root.Add<KvLocalizeManager>();
        root.Add<Canvas>().Camera = root.Add<Camera>();
        var parts = OpenAndClose(path, root);
        Step(3);
        GC.Collect();
        // Collected parts have a null target and drop out. The rest are told by name, once for
        // each name.
        Assert.Equal([], parts.Select(part => part.Target?.ToString()).OfType<string>().Distinct());
    }

    /// <summary>Apart, so that no local variable here holds anything.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> OpenAndClose(string path, SceneObject root)
    {
        var page = Resources.Load<SceneObject>(path)!.Copy(root);
        // The touch makes widgets take hold of a finger, so that what they register then is
        // covered too.
        Input.Inject(0, TouchPhase.Began, new(600, 300));
        Step(10);
        Input.Inject(0, TouchPhase.Ended, new(640, 350));
        Step(5);
        // The list is made before the page is destroyed, while its tree is still whole, and
        // includes hidden parts.
        var parts = page.GetAllBelow<EngineObject>(true).Append(page).Select(part => new WeakReference(part)).ToList();
        EngineObject.Destroy(page);
        Step();
        return parts;
    }
}
