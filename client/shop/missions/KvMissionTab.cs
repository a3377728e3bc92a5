namespace Troupe.Client;

/// <summary>The button of one kind of missions.</summary>
public class KvMissionTab : Component
{
    [Set] public KvButtonFast button;
    [Set] public SceneObject newBalloon;

    /// <summary>One for each look of the button.</summary>
    [Set] public Text[] remainingTexts = [];

    public void ShowRemaining(string time)
    {
        foreach (var text in remainingTexts)
        {
            text.Content = time;
            text.Object.Active = time.Length > 0;
        }
    }
}
