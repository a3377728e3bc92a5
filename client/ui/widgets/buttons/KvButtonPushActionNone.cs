/*
 * Leaves the button unchanged; it stands for NONE and fills the buttons' field until their own
 * action is made.
 */
namespace Troupe.Client;

/// <summary>The button stays as it is.</summary>
public class KvButtonPushActionNone : KvButtonPushAction
{
    public override void Init(KvButtonBase pButton) { }

    public override void OnButtonPressed(SceneObject pTransform) { }

    public override void OnButtonReleased(SceneObject pTransform) { }
}
