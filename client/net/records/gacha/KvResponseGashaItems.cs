/*
 * Lays out a gacha's rates as a tree: steps contain tables, and a table lists single cards beside
 * totals by rarity. A separate request asks for the featured cards.
 */
namespace Troupe.Client;

/// <summary>Request of GASHA_ITEMS.</summary>
public class KvRequestGashaItems
{
    public int gashaID;
}

/// <summary>The rates of a gacha, step by step.</summary>
public class KvResponseGashaItems
{
    public KvResponseGashaItemStep[] gashaSteps = [];
}

public class KvResponseGashaItemStep
{
    public int step;
    public string tabText = "";
    public bool isCurrent;
    public KvResponseGashaItem[] itemTables = [];
}

public class KvResponseGashaItem
{
    public string tabText = "";
    public string cautionText = "";
    public KvResponseGashaItemsCard[] items = [];
    /// <summary>
    /// Separate entries from the server; nothing here adds the cards' rates up to these, so the two
    /// can differ.
    /// </summary>
    public KvResponseGashaItemsRarity[] probabilities = [];
}

public class KvResponseGashaItemsCard
{
    public int cardId;
    public double probPercent;
    public bool isPickup;
}

public class KvResponseGashaItemsRarity
{
    public int rarity;
    public bool isChanged;
    public double probPercent;
}

/// <summary>Request of GASHA_ITEMS_FEATURE.</summary>
public class KvRequestGashaFeatures
{
    /// <summary>
    /// Spelled differently from gashaID in the rates request, so the two requests share no common
    /// field.
    /// </summary>
    public int gasha_id;
}

public class KvResponseGashaItemFeature
{
    public int[] featuredCardIds = [];
}
