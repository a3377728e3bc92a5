/*
 * Explains the choice of decks and then points to the button for ordinary ones. Pressing it sets
 * SELECT_CENTER_IDOL_POSITION, the state in which the editor's own guide takes over.
 */
using static Troupe.Client.KvUnitEditTutorial.eUNIT_EDIT_TUTORIAL;

namespace Troupe.Client;

/// <summary>The tutorial's guide to the ordinary decks.</summary>
public class KvScreenDeckTypeSelectTutorial : KvScreenTutorialBase
{
    private const int c_EXPLANATION_SET_ID = 3;

    [Set] public KvButtonFast editNormalDeckButton;

    public void CheckTutorial()
    {
        if (!KvTutorialManager.IsInTutorial()) return;
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_EXPLANATION_SET_ID, next));
        // Leaves next uncalled, as the queue has nothing after it; the press carries the tutorial
        // on.
        tutorialActionQueue.Enqueue(_ =>
        {
            LeadTo(editNormalDeckButton);
            editNormalDeckButton.OnClickUp(() => KvUnitEditTutorial.I!.SetCurrentState(SELECT_CENTER_IDOL_POSITION));
        });
        PlayTutorial(null);
    }
}
