namespace Troupe.Client;

/// <summary>Takes the width of another object, and follows it.</summary>
public class KvLayoutElementSizeFitter : Component
{
    [Set] public SceneObject reference;

    protected override void OnStarted() => SetSize();

    protected override void OnFrame() => SetSize();

    public void SetSize() => Object.SizeDelta = Object.SizeDelta with { X = reference.SizeDelta.X };
}
