/*
 * Requests and answers for looking up a lesson and for doing one. Both answers wrap a user object
 * that holds a point and a card, and both use the same point and card classes, so a change to
 * those reaches both.
 */
namespace Troupe.Client;

/// <summary>Request of GET_LESSON.</summary>
public class KvRequestGetLesson
{
    public uint user_id;
    /// <summary>
    /// Signed here, while KvRequestDoLesson and KvResponseLesson_card use ulong for card ids, so
    /// handing an id across needs a cast.
    /// </summary>
    public long userCardId;
}

public class KvResponseGetLesson
{
    public KvResponseGetLesson_user user = new();
}

public class KvResponseGetLesson_user
{
    public KvResponseLesson_point point = new();
    public KvResponseLesson_card card = new();
}

/// <summary>Request of DO_LESSON.</summary>
public class KvRequestDoLesson
{
    public uint user_id;
    public ulong userCardId;
    public int producePoint; // spent
}

public class KvResponseDoLesson
{
    public KvResponseDoLesson_user user = new();
}

public class KvResponseDoLesson_user
{
    public KvResponseLesson_point point = new();
    public KvResponseLesson_card card = new();
}

public class KvResponseLesson_point
{
    public int pointId;
    public int quantity;
}

public class KvResponseLesson_card
{
    public ulong id;
    public uint userId;
    public int cardId;
    public int exp;
    public int level;
    public ulong createdAt;
}
