/*
 * Fastens a crown to a model's bone through ZlOptional and then hides the idol, once with a bone
 * that exists and once with one that does not.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

public sealed class AccessoryTests : GameTest
{
    [Theory]
    [InlineData("j_head", true)]
    [InlineData("j_tail", false)]
    public void It_sits_on_its_bone_and_is_hidden_with_her(string bone, bool isWorn)
    {
        var model = new SceneObject("model");
        model.Add<ClipPlayer>();
        _ = new SceneObject("j_head", model) { LocalPosition = new(0, 1, 0) };
        var idol = ZlModelController.Create(1, 1, model, null);
        var crown = new SceneObject("crown").Add<MeshView>();
        var shared = crown.Material = new Material("Figure");

        ZlOptional.Process_CharaAttachment(idol, new() { pObj2attach = crown.Object, pBoneName = bone, vOffsetPos = new(0, 0.25f, 0) });
        idol.SetVisibility(false);

        // On j_head the crown sits at 1 + 0.25, is hidden with the idol and has a material of its
        // own. Without its bone it stays at 0, visible and with the shared material.
        Assert.Equal((isWorn ? 1.25f : 0, !isWorn, !isWorn), (crown.Object.Position.Y, crown.Enabled, crown.Material == shared));
    }
}
