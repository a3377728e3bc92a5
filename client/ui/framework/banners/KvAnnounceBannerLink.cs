namespace Troupe.Client;

/// <summary>Names an entry of the news, which the dialog that shows the news opens itself.</summary>
public class KvAnnounceBannerLink : KvBannerLinkBase
{
    public override void MakeTransition() { }
}
