namespace Troupe.Client;

/// <summary>The same for the bodies of long notes and their rims.</summary>
public class ZrRhythmVisualLongNotes : ZrRhythmVisualNotes
{
    public SceneObject outlone;
}
