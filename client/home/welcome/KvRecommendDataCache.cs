namespace Troupe.Client;

/// <summary>The recommendations that have been shown on this machine.</summary>
public class KvRecommendDataCache
{
    public int[] viewedRecommendIds = [];
}
