namespace Troupe.Client;

/// <summary>Asks before a card joins a deck, and holds it against the one that leaves.</summary>
public class KvDialogIdolChange : KvDialogIdolDecisionBase
{
    private const float c_POINTER_POS_ADJUSTMENT = 5;

    private static KvIdolDataSet? s_BeforeUserCard, s_AfterUserCard;

    [Set] public KvIdolChangeSide before, after;

    public static KvDialogIdolChange? I { get; private set; }

    private static IEnumerable<KvMasterCardCostume> Costumes => new[] { s_BeforeUserCard, s_AfterUserCard }
        .Where(entry => entry?.GetMasterCard() is not null).Select(entry => KvDef.GetCardCostumeFromUserCard(entry!.pUserCard!));

    /// <param name="pBeforeUserCard">An entry without a card for an empty slot.</param>
    public static void SetInputParam(KvIdolDataSet pBeforeUserCard, KvIdolDataSet pAfterUserCard) =>
        (s_BeforeUserCard, s_AfterUserCard) = (pBeforeUserCard, pAfterUserCard);

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(() => Costumes.LoadPictures(KvLoadingManager.EndLoading));
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        before.Show(s_BeforeUserCard!, null);
        after.Show(s_AfterUserCard!, s_BeforeUserCard);
        if (KvTutorialManager.IsInTutorial()) LeadToDecision(KvTutorialManager.I!);
    }

    protected override void OnDestroyed()
    {
        foreach (var costume in Costumes) costume.UnloadSpriteFullScreen();
        s_BeforeUserCard?.GetMasterCard()?.GetMasterCharacter().UnloadSpritesForCard(false);
        s_AfterUserCard?.GetMasterCard()?.GetMasterCharacter().UnloadSpritesForCard(false);
        I = null;
        s_BeforeUserCard = null;
        s_AfterUserCard = null;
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
            KvDialogCommonWindowBase.SetOnPopDownEnd(Point);
            KvDef.ShowGameQuitDialog();
            KvTutorialManager.ActivateTopDialogButtons();
        });

        void Point()
        {
            if (this != null && !bIsDecide)
                tutorial.ShowFocusingPointer(buttonDecide.Object.Position - Vector3.UnitY * c_POINTER_POS_ADJUSTMENT, Vector3.UnitY);
        }
    }
}
