namespace Troupe.Client;

/// <summary>Shows the one of its objects that belongs to the song's difficulty, once the game has started.</summary>
public class ZlSyncDifficulty : Component
{
    /// <summary>From DEBUT up.</summary>
    [Set] public List<SceneObject> elements;

    private bool m_bProcessed;

    protected override void OnStarted() => OnFrame();

    protected override void OnFrame()
    {
        if (m_bProcessed || !ZethRhythmManager.GetStartedFlag()) return;
        m_bProcessed = true;
        for (int i = 0; i < elements.Count; i++) elements[i].Active = i == (int)ZethRhythmManager.I!.pTheModel.eDifficulty;
    }
}
