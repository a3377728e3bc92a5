namespace Troupe.Client;

/// <summary>The tutorial's guide to the first scout, in the idols' files.</summary>
public class KvScreenTutorialIdolFileTop : KvScreenTutorialBase
{
    private const int c_IDOL_FILE_TUTORIAL_EXPLANATION_SET_ID = 24;

    [OfPlayer] private static bool s_SHOW_TUTORIAL_EXPLANATION_FLAG;

    /// <summary>What answers once the guide has spoken.</summary>
    [Set] public List<KvButtonFast> activateButtons = [];

    public void TutorialCheck(Action cbTutorialSuccess)
    {
        if (!KvTutorialManager.IsInTutorial() || KvTutorialManager.I!.GetTutorialState() != KvTutorialManager.eTUTORIAL.OPENING_STORY) return;
        tutorialActionQueue.Clear();
        if (!s_SHOW_TUTORIAL_EXPLANATION_FLAG)
            tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_IDOL_FILE_TUTORIAL_EXPLANATION_SET_ID, next));
        PlayTutorial(() =>
        {
            s_SHOW_TUTORIAL_EXPLANATION_FLAG = true;
            activateButtons.ForEach(button => button.SetEnabled(true));
            cbTutorialSuccess();
        });
    }

    /// <summary>The idols keep silent until then.</summary>
    public bool TutorialExplanationFinished() => !KvTutorialManager.IsInTutorial() || s_SHOW_TUTORIAL_EXPLANATION_FLAG;
}
