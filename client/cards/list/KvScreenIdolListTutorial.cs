namespace Troupe.Client;

/// <summary>The tutorial's guide to the first card of the idol list, which is the one of the first scout.</summary>
public class KvScreenIdolListTutorial : KvScreenTutorialBase
{
    [Set] public ScrollView cardListScrollRect;

    public void CheckTutorial()
    {
        if (KvTutorialManager.IsInTutorial()) PlayIdolSelectTutorial();
    }

    public void PlayIdolSelectTutorial()
    {
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next =>
        {
            cardListScrollRect.Enabled = false;
            // The cells make their icons when they start.
            KvWait.WaitFrame(1, () =>
            {
                if (IsDestroyed) return;
                var first = cardListScrollRect.Object.GetAllBelow<KvScreenIdolListItem>().MinBy(cell => cell.item.itemIndex)!;
                LeadTo(first.GetBelow<KvFaceIcon>()!.buttonFaceIcon);
                next();
            });
        });
        PlayTutorial(() => KvUnitEditTutorial.I?.SetCurrentState(KvUnitEditTutorial.eUNIT_EDIT_TUTORIAL.AUTO_EDIT));
    }
}
