namespace Troupe.Client;

/// <summary>Hides an object once its states have come to the one named "end".</summary>
public class ZrUiAnimatorDisabler : Component
{
    [Set] public StatePlayer pCheckAnimator;
    [Set] public SceneObject pTarget;

    protected override void OnFrame()
    {
        if (pTarget.Active && pCheckAnimator.Current == "end") pTarget.Active = false;
    }
}
