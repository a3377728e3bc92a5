/*
 * Pairs a banner's picture with the link made from its text, and dresses a carousel cell with
 * both. The carousel builds one for each banner and keeps those for which IsValid holds; the other
 * methods are then called on these, which is why some of them take the link to be there.
 */
namespace Troupe.Client;

/// <summary>One banner of the carousel: its picture and where it leads.</summary>
public class KvGlobalBannerItem
{
    private readonly Sprite? mbrBannerSprite;
    private KvBannerLinkBase? mbrBannerLink;

    public KvGlobalBannerItem(KvBannerData pBannerData, Sprite? pSprite)
    {
        mbrBannerSprite = pSprite;
        InitializeBannerLink(pBannerData.linkTo);
    }

    /// <summary>
    /// The link is null when the text starts with none of the known prefixes; IsValid then gives
    /// false.
    /// </summary>
    public void InitializeBannerLink(string pLinkTo) => mbrBannerLink = KvBannerLinkFactory.Create(pLinkTo);

    public void InitializeBannerItem(KvGlobalMenuBannerItem pItem, Action onClickDown, Action onClickUp)
    {
        pItem.bannerImage.Sprite = mbrBannerSprite;
        pItem.bannerImage.Enabled = mbrBannerSprite != null;
        pItem.bannerText.Enabled = false;
        pItem.SetTabImage(mbrBannerLink!.bannerTabType);
        // A link without a callback type still shows its picture but gets no press handlers.
        if (mbrBannerLink.callbackType == KvBannerLinkBase.eCALLBACK_TYPE.NONE) return;
        pItem.button.OnClickDown(onClickDown);
        pItem.button.OnClickUp(onClickUp);
    }

    /// <summary>Goes where the banner leads.</summary>
    public void FireEvent() => mbrBannerLink?.MakeTransition();

    public bool IsValid() => mbrBannerLink is { isValid: true };

    public bool IsReqScreenType() => mbrBannerLink?.callbackType == KvBannerLinkBase.eCALLBACK_TYPE.REQ_SCREEN;

    /// <summary>
    /// Ask IsReqScreenType first: it copes with a missing link, this does not.
    /// </summary>
    public KvScreenDef.eSCREENPATHTYPE GetScreenPath() => mbrBannerLink!.screenPath;
}
