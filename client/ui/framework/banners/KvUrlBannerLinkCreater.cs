namespace Troupe.Client;

/// <summary>The whole text is a page's address.</summary>
public class KvUrlBannerLinkCreater : KvBannerLinkCreaterBase
{
    public override KvBannerLinkBase Create(string pLinkTo) =>
        new KvUrlBannerLink { linkUrl = pLinkTo, callbackType = KvBannerLinkBase.eCALLBACK_TYPE.REQ_URL, isValid = true };
}
