/*
 * Data for the home screen: the player, banners, recommendations, music and the start times of the
 * latest news, with two smaller answers for promotions and banners. Nested objects, lists and
 * strings start empty rather than null, so a part that is never filled can still be read. The only
 * logic is the test for the balloon text.
 */
namespace Troupe.Client;

/// <summary>Answer to MYDESK: what the home screen shows.</summary>
public class KvResponseMyDesk : KvResponseBase
{
    public KvResponseMyDeskUser user = new();
    public List<KvResponseMyDeskBanner> banners = [];
    public List<KvResponseRecommendation> recommendations = [];
    public KvResponseMyDeskBgm bgm = new();
    public string gashaBalloonText = ""; // on the gacha button
    public long latestGashaStartAt;
    public long latestAnnouncementStartAt;
    public long latestCampaignAnnouncementStartAt;
    public long latestVoiceDramaStartAt;
    public bool hasFinishedOutworks;
    public bool yellable;

    /// <summary>
    /// True for the text of length 0, which is also the default, so a newly made answer counts as
    /// having no balloon.
    /// </summary>
    public bool IsNullBalloonText() => gashaBalloonText.Length == 0;
}

/// <summary>
/// The status points come from the base class; only the remaining player values are declared here.
/// </summary>
public class KvResponseMyDeskUser : KvResponseStatusPoints
{
    public string name = "";
    public int level;
    public int exp;
    public int stone;
    public long lastLoginedAt;
    public int producePoint;
    public int presentsCount;
}

public class KvResponseMyDeskBanner
{
    public string imagePath = "";
    public string linkTo = "";
}

public class KvResponseMyDeskBgm
{
    public int id;
    public string title = "";
}

public class KvResponseRecommendation
{
    public int id;
    public string imagePath = "";
    public int buttonType;
    public string buttonText = "";
    public string buttonImagePath = "";
    public string linkTo = "";
}

/// <summary>Answer to PROMOTIONS: the new cards shown when the home screen opens.</summary>
public class KvResponsePromotions
{
    public Promotions[] promotions = [];
}

public class Promotions
{
    public int id;
    public int[] cardIds = [];
}

/// <summary>Answer to BANNERS.</summary>
public class KvResponseBanners
{
    public List<KvBannerData> banners = [];
}
