/*
 * Announces a single memorial card with its front picture, and adds a share button to what the
 * base class does.
 */
namespace Troupe.Client;

/// <summary>The one memorial card that the player has just got, large, and perhaps to be shared.</summary>
public class KvDialogReleasedShareableMemorialCards : KvDialogReleasedMemorialBase
{
    [Set] public KvButtonFast buttonShare;
    [Set] public Image imageMemorialCard;

    /// <summary>
    /// SetInputParameter stages exactly one id, so there is a first card once the base class has
    /// run OnCreated.
    /// </summary>
    private KvMasterMemorialCard Card => memorialCards[0];

    public static void SetInputParameter(int pMemorialCardId, Action? cbClose, bool bIgnoreCloseCallbackOnReqScreen) =>
        Stage([pMemorialCardId], cbClose, bIgnoreCloseCallbackOnReqScreen);

    protected override void LoadPictures(KvLoadCounter pLoads) => Card.RequestCardFront(pLoads.Add(imageMemorialCard.Expect()));

    protected override void OnStarted()
    {
        base.OnStarted();
        buttonShare.Object.Active = Card.ShouldShowShareButton();
        buttonShare.OnClickUp(() => KvCopyRightImageSynthesis.Share(Card.releaseDialogShareMessageId, Card.title));
    }

    protected override void OnDestroyed()
    {
        // Goes over the array instead of using Card, so an array that is still empty does no harm.
        foreach (var card in memorialCards) card.UnloadCardImage();
    }
}
