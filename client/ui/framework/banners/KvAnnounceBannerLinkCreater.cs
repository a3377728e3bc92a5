/*
 * Takes the second part of the split text as the entry; if that is missing or empty, the link is
 * returned with nothing set.
 */
namespace Troupe.Client;

/// <summary>Links to entries of the news.</summary>
public class KvAnnounceBannerLinkCreater : KvBannerLinkCreaterBase
{
    public override KvBannerLinkBase Create(string pLinkTo) => pLinkTo.Split(c_SPLIT_CHAR) is [_, { Length: > 0 } entry, ..]
        ? new KvAnnounceBannerLink { linkUrl = entry, callbackType = KvBannerLinkBase.eCALLBACK_TYPE.OPEN_ANNOUNCE_DETAIL, isValid = true }
        : new KvAnnounceBannerLink();
}
