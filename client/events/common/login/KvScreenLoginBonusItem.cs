namespace Troupe.Client;

/// <summary>One day of a card of stamps.</summary>
public class KvScreenLoginBonusItem : Component
{
    [Set] public SceneObject bonusItemIconParent, receivedStampImage, nextItemLightObj;
    [Set] public Text bonusNumText;

    /// <summary>Brings the stamp down.</summary>
    [Set] public ClipPlayer stampedAnim;

    public void UpdateItemUi(KvResponseLoginBonusItem pItem, bool bIsReceived)
    {
        KvItemThumbnail.Load(bonusItemIconParent, pItem.itemId, pItem.itemType);
        bonusNumText.Content = $"×{pItem.quantity}";
        receivedStampImage.Active = bIsReceived;
        nextItemLightObj.Active = false;
    }

    public void PlayStampedAnim()
    {
        receivedStampImage.Active = true;
        stampedAnim.Play();
    }

    public bool IsStamping() => stampedAnim.IsPlaying;

    /// <summary>The stamp that is on its way is there at once.</summary>
    public void SkipStampedAnim()
    {
        if (IsStamping()) stampedAnim.States[0].Time = stampedAnim.States[0].Length;
    }

    public void PlayNextItemLightAnim() => nextItemLightObj.Active = true;
}
