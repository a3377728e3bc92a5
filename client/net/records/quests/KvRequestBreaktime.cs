/*
 * Holds the data of a break time during a quest: the chosen option, -1 until set, and rewards.
 */
namespace Troupe.Client;

public class KvRequestBreaktime
{
    public uint user_id;
    public int optionNum = -1;
}

public class KvResponseBreaktime;

public class KvResponseBreaktimeBreakTime;

public class KvResponseBreaktimeReward
{
    public int itemId;
    public string itemType = "";
    public int level;
    public int quantity;
}
