namespace Troupe.Client;

/// <summary>Opens a page in the browser.</summary>
public class KvUrlBannerLink : KvBannerLinkBase
{
    public override void MakeTransition()
    {
        transitionCallback?.Invoke();
        KvDef.OpenUrl(linkUrl);
    }
}
