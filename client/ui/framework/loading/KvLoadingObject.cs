/*
 * Fetches the manager's progress in each frame, turns it into percent and writes it to its own
 * text if it has one. Screens such as KvScreenLoadingNormal read loadingProgress from here to feed
 * their bars.
 */
namespace Troupe.Client;

/// <summary>A loading display, with its progress where it has one.</summary>
public class KvLoadingObject : Component
{
    public Text? V_PROGRESS;
    public SceneObject? progressRoot;

    /// <summary>
    /// Below any real progress, so that the first frame writes its text even at 0 percent.
    /// </summary>
    private float shownProgress = -1;

    /// <summary>In percent.</summary>
    public float loadingProgress { get; private set; }

    public void SetActiveSelf(bool bActive) => Object.Active = bActive;

    public void ShowProgress(bool bON)
    {
        if (progressRoot != null) progressRoot.Active = bON;
    }

    protected override void OnStarted()
    {
        if (V_PROGRESS != null) V_PROGRESS.Content = "-/-";
    }

    protected override void OnFrame()
    {
        KvLoadingManager.GetProgress(out float now, out float max);
        // Set before the early return, because bars read it even when this display has no text. 3
        // of 8 gives 37.5 and the text "(37.5%)".
        loadingProgress = now / max * 100;
        if (loadingProgress == shownProgress || V_PROGRESS == null) return;
        shownProgress = loadingProgress;
        V_PROGRESS.Content = string.Create(KvDef.Culture, $"({shownProgress:F1}%)");
    }
}
