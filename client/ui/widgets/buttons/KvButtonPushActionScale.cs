/*
 * Remembers the scale at rest in Init and works from it each time, so repeated presses do not add
 * up: 1 becomes 0.95 at a factor of 0.95, however often.
 */
namespace Troupe.Client;

/// <summary>The button shrinks.</summary>
public class KvButtonPushActionScale : KvButtonPushAction
{
    /// <summary>
    /// A scale given to the button after Init is overwritten at the next press or release.
    /// </summary>
    private Vector3 mbrInitScale;

    public override void Init(KvButtonBase pButton) => mbrInitScale = pButton.GetRectTransform().Scale;

    public override void OnButtonPressed(SceneObject pTransform) => pTransform.Scale = mbrInitScale * floatParam;

    public override void OnButtonReleased(SceneObject pTransform) => pTransform.Scale = mbrInitScale;
}
