namespace Troupe.Client;

/// <summary>Where the lanes put their notes, and what they copy for them.</summary>
public class ZrRhythmVisualNotes
{
    public SceneObject root, source;
}
