/*
 * Runs the steps of the tutorial that take place in the editor, chosen by the state kept in
 * KvUnitEditTutorial. Each guide empties the queue, fills it with steps that call next to go on,
 * and hands PlayTutorial the action that follows. In any other state CheckTutorial does nothing,
 * so it may be called each time the editor shows.
 */
using static Troupe.Client.KvUnitEditTutorial.eUNIT_EDIT_TUTORIAL;

namespace Troupe.Client;

/// <summary>The tutorial's guide through the first deck: the player chooses its centre, and the rest fills itself.</summary>
public class KvScreenDeckEditTutorial : KvScreenTutorialBase
{
    private const int c_DECK_EDIT_EXPLANATION_SET_ID = 3, c_AUTO_EDIT_EXPLANATION_SET_ID = 4;
    private const float c_LITTLE_EFFECT_TIME = 0.5f;

    /// <summary>The button stands in the corner.</summary>
    private static readonly Vector3 c_BELOW_RIGHT = new(1, -1, 0);

    [Set] public KvInertList unitInertList;
    [Set] public KvButtonFast autoEditButton;

    /// <summary>To be called when the editor starts, and whenever it shows again.</summary>
    public void CheckTutorial()
    {
        if (!KvTutorialManager.IsInTutorial()) return;
        if (KvUnitEditTutorial.I!.currentState == SELECT_CENTER_IDOL_POSITION) GuideToCenter();
        else if (KvUnitEditTutorial.I.currentState == AUTO_EDIT) GuideThroughAutoEdit();
    }

    private void GuideToCenter()
    {
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_DECK_EDIT_EXPLANATION_SET_ID, next));
        tutorialActionQueue.Enqueue(next =>
        {
            // Looked up when the step runs and not when it is queued, so it finds the page that is
            // current after the explanation.
            var center = unitInertList.GetCurrentItem()!.Get<KvScreenDeckEditListItem>()!.GetCenterIdolFaceIcon()!.buttonFaceIcon;
            LeadTo(center);
            center.OnClickUp(() => center.SetEnabled(false));
            // Does not wait for the press, unlike AwaitPress: the guide's part ends once the
            // button is pointed out, and the state goes on to SELECT_IDOL.
            next();
        });
        PlayTutorial(() => KvUnitEditTutorial.I!.SetCurrentState(SELECT_IDOL));
    }

    private void GuideThroughAutoEdit()
    {
        var group = GetAbove<KvScreenDeckEditGroup>()!;
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_LITTLE_EFFECT_TIME, next));
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_AUTO_EDIT_EXPLANATION_SET_ID, next));
        tutorialActionQueue.Enqueue(next => AwaitPress(autoEditButton, Vector3.UnitY, next));
        // The group's own CbBack returns at once in the tutorial, so this press only moves the
        // guide on; saving is left to the next step.
        tutorialActionQueue.Enqueue(next => AwaitPress(group.BackButton, c_BELOW_RIGHT, next));
        tutorialActionQueue.Enqueue(KvScreenDeckEdit.I!.CbSaveForTutorial);
        PlayTutorial(KvTutorialDef.Restart);
    }

    /// <summary>It answers once.</summary>
    private static void AwaitPress(KvButtonFast button, Vector3 side, Action next)
    {
        LeadTo(button, side);
        button.OnClickUp(() =>
        {
            // Disabled before going on, so that a second press cannot call next again and skip a
            // step.
            button.SetEnabled(false);
            next();
        });
    }
}
