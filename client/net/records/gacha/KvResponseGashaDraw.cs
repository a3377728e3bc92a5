/*
 * Holds the request for a gacha draw and its answer, which the tutorial's draw extends. The answer
 * separates what was drawn, in gashaItems and gashaRewardItems, from the player's resulting data
 * in user. It also brings the gacha and course needed to offer another draw.
 */
namespace Troupe.Client;

/// <summary>Request of GASHA_DRAW.</summary>
public class KvRequestGashaDraw
{
    public uint user_id;
    public int gashaID;
    public int courseID;
    public int currencyID;
}

public class KvResponseGashaDraw
{
    /// <summary>
    /// Read together with isRedrawable: this record is never null, so its presence does not show
    /// that another draw is allowed.
    /// </summary>
    public KvResponseGashaRedrawItem gasha = new(); // for drawing again
    public KvResponseGashaDrawItem[] gashaItems = []; // in the order drawn
    public KvResponseGashaRewardItem[] gashaRewardItems = [];
    public KvResponseGashaDrawUser user = new();
    public int effectType;
    public bool isReview; // ask for a store review afterwards
    public bool isRedrawable;
}

public class KvResponseGashaRedrawItem
{
    public int id;
    public string type = "";
    public string tabText = "";
    public KvResponseGashaListCourse course = new();
}

public class KvResponseGashaRewardItem
{
    public string itemType = "";
    public int itemId;
    public int level;
    public int quantity;
}

/// <summary>What the draw changed: cards, stacks, idols and balances.</summary>
public class KvResponseGashaDrawUser
{
    public KvResponseCard[] cards = [];
    public KvResponseGashaDrawUserItem[] items = [];
    public KvResponseCharacter[] characters = [];
    public KvResponsePoint[] points = [];
}

public class KvResponseGashaDrawUserItem
{
    public ulong id;
    public int itemId;
    public int quantity;
    public long endAt;

    /// <summary>
    /// One zero among the three is enough to fail, so a default instance is invalid: id 5, item 12
    /// and quantity 0 give false. The end time is not checked here.
    /// </summary>
    public bool IsValid() => id != 0 && itemId != 0 && quantity != 0;
}

public class KvResponseGashaDrawCard
{
    public ulong id;
    public uint userId;
    public int cardId;
    public int exp;
    public int level;
    public long createdAt;
}

/// <summary>Request of TUTORIAL_SELECT_FIRST_IDOL.</summary>
public class KvRequestSelectFirstIdol
{
    public int characterId;
    public int status;
}

/// <summary>The draws of the tutorial.</summary>
public class KvResponseSelectFirstIdol : KvResponseGashaDraw
{
    /// <summary>
    /// Being a subclass, the tutorial's answer can go wherever an ordinary draw result is accepted.
    /// </summary>
    public bool isTutee;
    public int status;
}
