namespace Troupe.Client;

/// <summary>A dialog of the story's own, on its front canvas and unknown to the UI manager. The story stands while it lives.</summary>
public abstract class KvScreenCharagekiDialogBase : Component
{
    public event Action? OnDialogDestroyed;

    public abstract void CloseDialog();

    protected override void OnDestroyed() => OnDialogDestroyed?.Invoke();
}
