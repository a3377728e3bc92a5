namespace Troupe.Client;

/// <summary>What there is to tell about a gacha.</summary>
public class KvScreenGashaInputParam
{
    public int gashaId, announcementId;
    public bool hasAnnouncementId, hasFeatureItem;
}
