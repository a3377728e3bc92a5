/*
 * Two snapshots of the player, each nesting user, cards and each card's character with their
 * experience and levels. Before and after share one class, so the same field can be read on both
 * sides and compared.
 */
namespace Troupe.Client;

/// <summary>Experience before and after a live; no answer nests it today.</summary>
public class KvResponseLiveEndingUpEXP
{
    public KvResponseLiveEndingSnapshot before = new();
    public KvResponseLiveEndingSnapshot after = new();
}

public class KvResponseLiveEndingSnapshot
{
    public KvResponseLiveEndingUserData user = new();
}

public class KvResponseLiveEndingUserData
{
    public uint id;
    public int exp;
    public int level;
    public List<KvResponseLiveEndingUserCard> cards = [];
}

/// <summary>
/// Experience and level exist separately for the card and for its character.
/// </summary>
public class KvResponseLiveEndingUserCard
{
    public ulong id;
    public int exp;
    public int level;
    public KvResponseLiveEndingCharacter character = new();
}

public class KvResponseLiveEndingCharacter
{
    public ulong id;
    public int exp;
    public int level;
    public int fansCount;
}

/// <summary>
/// Stands apart from the snapshots above; it describes a supporter with songs, medals, score and
/// cards.
/// </summary>
public class KvResponseLiveEndingCyclePartyLiveSupporter
{
    public int id;
    public int type;
    public int level;
    public string name = "";
    public int songId;
    public List<int> medalIds = [];
    public int score;
    public float bonus;
    public int rank;
    public List<KvResponseCyclePartyCard> cards = [];
}
