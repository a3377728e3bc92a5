namespace Troupe.Client;

/// <summary>A balloon with an idol's name and words.</summary>
public class KvScreenEventAwardsEffectCharacterSerif : Component
{
    [Set] public Text characterNameText, serifText;

    public void InitializeUI(string name, string text, Vector2 offset)
    {
        characterNameText.Content = name;
        serifText.Content = text;
        Object.LocalPosition += new Vector3(offset, 0);
    }
}
