namespace Troupe.Client;

/// <summary>Black borders at both sides, but not on screens with a notch.</summary>
public class KvGameBlackFrame : Component
{
    [Set] public SceneObject leftBorder, rightBorder;

    protected override void OnStarted() => leftBorder.Active = rightBorder.Active = !KvNotchedScreenJudger.IsNotchedScreen();
}
