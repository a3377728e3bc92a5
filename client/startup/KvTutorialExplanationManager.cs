namespace Troupe.Client;

/// <summary>Lets a character explain the screens in short talks. Nobody talks yet: every set is over at once.</summary>
public class KvTutorialExplanationManager : Component
{
    public void CreateNavitagionCharacterObject() { }

    /// <summary>Plays the talks of a set in order and calls back at the end.</summary>
    public void ShowExplanation(int setId, Action? onExplanationEnd) => onExplanationEnd?.Invoke();

    public void ForceQuitExplanation() { }
}
