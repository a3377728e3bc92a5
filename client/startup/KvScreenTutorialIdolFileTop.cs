namespace Troupe.Client;

/// <summary>The tutorial's guide to the first scout, in the idols' files.</summary>
public class KvScreenTutorialIdolFileTop : KvScreenTutorialBase
{
    public void TutorialCheck(Action cbTutorialSuccess) { }

    /// <summary>The idols keep silent until then.</summary>
    public bool TutorialExplanationFinished() => !KvTutorialManager.IsInTutorial();
}
