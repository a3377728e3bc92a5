/*
 * Compares the card in a slot with the one about to take it and lets the player decide.
 * SetInputParam has to leave both entries before the dialog is requested, because OnCreated takes
 * them and starts loading their pictures. OnStarted then fills the two sides, and the base class
 * records the decision. On destruction the same costumes are unloaded again, along with the
 * characters' sprites.
 */
namespace Troupe.Client;

/// <summary>Asks before a card joins a deck, and holds it against the one that leaves.</summary>
public class KvDialogIdolChange : KvDialogIdolDecisionBase
{
    private const float c_POINTER_POS_ADJUSTMENT = 5;

    private static readonly KvHandover<(KvIdolDataSet Before, KvIdolDataSet After)> s_input = new();

    [Set] public KvIdolChangeSide before, after;

    private KvIdolDataSet beforeEntry, afterEntry;

    public static KvDialogIdolChange? I { get; private set; }

    /// <summary>
    /// Entries without a card are left out, so an empty slot neither loads nor unloads a picture.
    /// </summary>
    private IEnumerable<KvMasterCardCostume> Costumes => new[] { beforeEntry, afterEntry }
        .Where(entry => entry.GetMasterCard() is not null).Select(entry => KvDef.GetCardCostumeFromUserCard(entry.pUserCard!));

    /// <param name="pBeforeUserCard">An entry without a card for an empty slot.</param>
    public static void SetInputParam(KvIdolDataSet pBeforeUserCard, KvIdolDataSet pAfterUserCard) =>
        s_input.Leave((pBeforeUserCard, pAfterUserCard));

    protected override void OnCreated()
    {
        I = this;
        (beforeEntry, afterEntry) = s_input.Take();
        KvLoadCounter.LoadOnAwake(this, Costumes.LoadPictures);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        before.Show(beforeEntry, null);
        // The arrows and colours appear on this side alone; the other is shown without a rival and
        // stays neutral.
        after.Show(afterEntry, beforeEntry);
        if (KvTutorialManager.IsInTutorial()) LeadToDecision(KvTutorialManager.I!);
    }

    protected override void OnDestroyed()
    {
        foreach (var costume in Costumes) costume.UnloadSpriteFullScreen();
        beforeEntry.GetMasterCard()?.GetMasterCharacter().UnloadSpritesForCard(false);
        afterEntry.GetMasterCard()?.GetMasterCharacter().UnloadSpritesForCard(false);
        I = null;
    }

    /// <summary>In the tutorial the only other way out is to quit the game.</summary>
    private void LeadToDecision(KvTutorialManager tutorial)
    {
        thisDialog.DisableDialogBarrierButton();
        buttonDecide.SetEnabled(true);
        KvWait.WaitSeconds(0.5f, Point);
        buttonDecide.OnClickUp(tutorial.HidePointer);
        thisDialog.OnBackKeyPressed(() =>
        {
            tutorial.HidePointer();
            // Set before the quit dialog opens, so that the pointer hidden above comes back if the
            // player stays in the game.
            KvDialogCommonWindowBase.SetOnPopDownEnd(Point);
            KvDef.ShowGameQuitDialog();
            KvTutorialManager.ActivateTopDialogButtons();
        });

        void Point()
        {
            // Runs after a delay or after another dialog has closed, by when this one may be gone
            // or already decided.
            if (this != null && !bIsDecide)
                tutorial.ShowFocusingPointer(buttonDecide.Object.Position - Vector3.UnitY * c_POINTER_POS_ADJUSTMENT, Vector3.UnitY);
        }
    }
}
