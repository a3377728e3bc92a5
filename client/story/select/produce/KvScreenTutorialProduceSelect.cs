/*
 * Explains the produce select in the tutorial's MYPAGE state only, and leads to the produce button
 * from the explanation's callback, so the pointer doesn't come before the text.
 */
namespace Troupe.Client;

/// <summary>The tutorial's guide to the main story.</summary>
public class KvScreenTutorialProduceSelect : KvScreenTutorialBase
{
    private const int c_PRODUCE_SELECT_TUTORIAL_SET_ID = 6;

    [Set] public KvButtonFast produceButton;

    public void TutorialCheck()
    {
        if (!KvTutorialManager.IsInTutorial() || KvTutorialManager.I!.GetTutorialState() != KvTutorialManager.eTUTORIAL.MYPAGE) return;
        ShowTutorialExplanation(c_PRODUCE_SELECT_TUTORIAL_SET_ID, () => LeadTo(produceButton));
    }
}
