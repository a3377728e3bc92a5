/*
 * Pairs the request naming a reward by type and id with the reward record that stage results wrap.
 */
namespace Troupe.Client;

/// <summary>Request of MARATHON_REWARD.</summary>
public class KvRequestMarathonReward
{
    public uint user_id;
    public int marathonId = -1;
    public string type = "";
    public ulong rewardId;
}

public class KvResponseMarathonReward
{
    public string itemType = "";
    public int itemId;
    public int level;
    public int quantity;
}
