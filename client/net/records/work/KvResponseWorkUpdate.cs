/*
 * Carries the assignments of the weeks to the server and brings back what they did. The update and
 * end answers share KvResponseWorkResult, so the same code can read characters and friendships
 * from either; the first adds rewards, the second the tutorial state.
 */
namespace Troupe.Client;

/// <summary>Request of WORK_UPDATE and MARATHON_WORK_UPDATE.</summary>
public class KvRequestWorkUpdate
{
    /// <summary>
    /// A request left as it is carries -1, not the 0 that KvRequestWorkStart uses for a main quest.
    /// </summary>
    public int eventId = -1;
    public List<KvWorkPartAssignment> assignments = []; // every week worked so far
}

/// <summary>Request of WORK_END, MARATHON_WORK_END and TUTORIAL_WORK_END.</summary>
public class KvRequestWorkEnd
{
    public int eventId = -1;
    public List<KvWorkPartAssignment> assignments = [];
    public int status;
}

/// <summary>What the weeks did: totals, not gains.</summary>
public class KvResponseWorkResult
{
    public List<KvResponseWorkResultCharacter> characters = [];
    public List<KvResponseWorkResultCharacterFriendship> characterFriendships = [];
}

public class KvResponseWorkResultCharacter
{
    public int id;
    public int motivation;
    public int trustExp;
}

public class KvResponseWorkResultCharacterFriendship
{
    public int id;
    public int exp;
}

public class KvResponseWorkUpdate : KvResponseWorkResult
{
    public List<KvResponseWorkUpdateReward> rewards = [];
}

public class KvResponseWorkUpdateReward
{
    public string itemType = "";
    public int itemId;
    public int quantity;
    public int level = 1;
}

public class KvResponseWorkEnd : KvResponseWorkResult
{
    public bool isTutee;
    public int status;
}
