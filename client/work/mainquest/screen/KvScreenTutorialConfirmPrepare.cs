namespace Troupe.Client;

/// <summary>The tutorial's guide on the page before a run: what it costs, and the way in.</summary>
public class KvScreenTutorialConfirmPrepare : KvScreenTutorialBase
{
    private const int c_CONFIRM_PREPARE_TUTORIAL_SET_ID = 7;

    [Set] public KvButtonFast startProduceButton;

    public void TutorialCheck()
    {
        if (!KvTutorialManager.IsInTutorial() || KvTutorialManager.I!.GetTutorialState() != KvTutorialManager.eTUTORIAL.MYPAGE) return;
        ShowFocusingPointer(KvScreenProduceSelectGroup.I!.GetScreenHeader()!.GetApComponentsContainer(), -Vector3.UnitY);
        ShowTutorialExplanation(c_CONFIRM_PREPARE_TUTORIAL_SET_ID, () => LeadTo(startProduceButton));
    }
}
