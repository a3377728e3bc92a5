namespace Troupe.Client;

/// <summary>The balloon of the one who says good-bye.</summary>
public class KvScreenOutworkStartSerif : KvAnimSkipController
{
    [Set] public Text serifText;
    [Set] public SceneObject plate;

    /// <summary>The furthest that its middle may be from the screen's.</summary>
    public float reach = 330;

    /// <summary>Its tip points at the speaker; the words stay on the screen.</summary>
    public void SetData(string pSerif, float fSpeakerX)
    {
        serifText.Content = pSerif;
        Object.Position = Object.Position with { X = fSpeakerX };
        plate.LocalPosition = plate.LocalPosition with { X = Math.Clamp(fSpeakerX, -reach, reach) - fSpeakerX };
    }
}
