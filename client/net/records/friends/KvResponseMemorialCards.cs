/*
 * Groups the records for listing, commenting on and releasing memorial cards. Both answers nest
 * their cards under user and memorial, using classes declared inside the answer, so equal names
 * such as User stay separate types.
 */
namespace Troupe.Client;

/// <summary>Answer to MEMORIAL_CARDS.</summary>
public class KvResponseMemorialCards
{
    public KvResponseMemorialCards.User user = new();

    public class User
    {
        public KvResponseMemorialCards.Memorial memorial = new();
    }

    public class Memorial
    {
        public KvResponseMemorialCard[] cards = [];
        /// <summary>
        /// Cards the player lays out are kept apart from the ready-made ones, since their records
        /// have different fields.
        /// </summary>
        public KvResponseCustomCard[] customCards = [];
    }
}

/// <summary>Request of MEMORIAL_CARD_COMMENT.</summary>
public class KvRequestMemorialComment
{
    public int id;
    public string[] comments = [];
}

/// <summary>Request of RELEASE_MEMORIAL_CARDS.</summary>
public class KvRequestReleaseMemorialCard
{
    public int memorialCardId;
}

/// <summary>The card, with the items and points left.</summary>
public class KvResponseReleaseMemorialCard
{
    public KvResponseReleaseMemorialCard.User user = new();

    public class User
    {
        public KvResponseReleaseMemorialCard.Memorial memorial = new();
        public KvResponseItemSub item = new();
        public KvResponsePoint point = new();
    }

    public class Memorial
    {
        public KvResponseUserMemorialCard card = new();
    }
}

/// <summary>
/// Has the id, card and comments of KvResponseMemorialCard but no released flag, and is not
/// interchangeable with it.
/// </summary>
public class KvResponseUserMemorialCard
{
    public int id;
    public int memorialCardId;
    public string[] comments = [];
}
