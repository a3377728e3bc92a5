/*
 * Confirms moving a card that is already in the deck into another slot. SetInputParam leaves the
 * pair before the dialog is requested, OnCreated takes it, and OnStarted writes the question and
 * both icons. The base class keeps the answer for whoever opened the dialog.
 */
namespace Troupe.Client;

/// <summary>Asks before a card moves from one slot of a deck to another.</summary>
public class KvDialogIdolReplace : KvDialogIdolDecisionBase
{
    private static readonly KvHandover<(KvUserCard? Before, KvUserCard After)> s_input = new();

    [Set] public Text textBefore;
    [Set] public SceneObject beforeIconParent, afterIconParent;

    private KvUserCard? beforeCard;
    private KvUserCard afterCard;

    public static KvDialogIdolReplace? I { get; private set; }

    /// <param name="pBeforeUserCard">The card in the slot, if there is one.</param>
    public static void SetInputParam(KvUserCard? pBeforeUserCard, KvUserCard pAfterUserCard) =>
        s_input.Leave((pBeforeUserCard, pAfterUserCard));

    protected override void OnCreated()
    {
        I = this;
        (beforeCard, afterCard) = s_input.Take();
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        base.OnStarted();
        string after = afterCard.GetOneLinedName();
        // A missing card makes the left side null, which is not equal to false, so both null and
        // an unset card lead to the wording for a blank slot.
        textBefore.Content = beforeCard?.IsNotSet() == false
            ? KvLocalizeManager.Format(KvLocalizeCode.c_IDOLLIST__REPLACE_POSITION, beforeCard.GetOneLinedName(), after)
            : KvLocalizeManager.Format(KvLocalizeCode.c_IDOLLIST__REPLACE_POSITION_BLANK, after);
        KvFaceIcon.LoadFaceIconThumbXS(beforeIconParent).SetCardData(beforeCard);
        KvFaceIcon.LoadFaceIconThumbXS(afterIconParent).SetCardData(afterCard);
    }
}
