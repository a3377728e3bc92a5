/*
 * Lays out one deck of a carousel when the component starts: it walks the slots, picks icon size
 * and parent by ShowsTen, and leaves the filling to the subclass's AddSlot.
 */
namespace Troupe.Client;

/// <summary>One deck of a carousel: five cards in a row, or five over five smaller ones.</summary>
public abstract class KvDeckPageBase : Component
{
    [Set] public KvScrollItem item;
    [Set] public SceneObject faceIconsParentFor5People, faceIconsParentFor10People_1To5, faceIconsParentFor10People_6To10;

    protected abstract bool ShowsTen { get; }

    protected abstract void AddSlot(int sSlot, KvFaceIcon.eSIZE eSize, SceneObject pParent);

    protected override void OnStarted()
    {
        const int row = KvUserDeck.DefaultMaxCardCount;
        for (int slot = 0; slot < KvDeckEditing.CountSlots(ShowsTen); slot++)
        {
            var (size, places) = !ShowsTen ? (KvFaceIcon.eSIZE.M, faceIconsParentFor5People)
                : slot < row ? (KvFaceIcon.eSIZE.S, faceIconsParentFor10People_1To5)
                : (KvFaceIcon.eSIZE.THUMB_XS, faceIconsParentFor10People_6To10);
            // Each parent holds one row, so with rows of five slot 7 goes to child 2 of the lower
            // one.
            AddSlot(slot, size, places.Children[slot % row]);
        }
    }
}
