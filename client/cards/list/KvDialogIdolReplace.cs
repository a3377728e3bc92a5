namespace Troupe.Client;

/// <summary>Asks before a card moves from one slot of a deck to another.</summary>
public class KvDialogIdolReplace : KvDialogIdolDecisionBase
{
    private static KvUserCard? s_BeforeUserCard, s_AfterUserCard;

    [Set] public Text textBefore;
    [Set] public SceneObject beforeIconParent, afterIconParent;

    public static KvDialogIdolReplace? I { get; private set; }

    /// <param name="pBeforeUserCard">The card in the slot, if there is one.</param>
    public static void SetInputParam(KvUserCard? pBeforeUserCard, KvUserCard pAfterUserCard) =>
        (s_BeforeUserCard, s_AfterUserCard) = (pBeforeUserCard, pAfterUserCard);

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        I = null;
        s_BeforeUserCard = null;
        s_AfterUserCard = null;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        string after = s_AfterUserCard!.GetOneLinedName();
        textBefore.Content = s_BeforeUserCard?.IsNotSet() == false
            ? KvLocalizeManager.Format(KvLocalizeCode.c_IDOLLIST__REPLACE_POSITION, s_BeforeUserCard.GetOneLinedName(), after)
            : KvLocalizeManager.Format(KvLocalizeCode.c_IDOLLIST__REPLACE_POSITION_BLANK, after);
        KvFaceIcon.LoadFaceIconThumbXS(beforeIconParent).SetCardData(s_BeforeUserCard);
        KvFaceIcon.LoadFaceIconThumbXS(afterIconParent).SetCardData(s_AfterUserCard);
    }
}
