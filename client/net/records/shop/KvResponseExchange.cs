/*
 * Carries the exchange shop from its overview to a trade. Categories hold lists, and lists hold
 * items; a list's items can also be asked for by listId and come as KvResponseExchangeItems. A
 * trade then names one exchange item and a count. Categories, lists and items each have an end
 * time of their own.
 */
namespace Troupe.Client;

/// <summary>Answer to EXCHANGE.</summary>
public class KvResponseExchange
{
    public KvResponseExchangeCategory[] categories = [];
    public KvResponseExchangeDisplayCoin[] displayCoins = []; // shown in the header
}

public class KvResponseExchangeCategory
{
    public int id;
    public long endAt;
    public KvResponseExchangeList[] lists = [];
}

public class KvResponseExchangeDisplayCoin
{
    public int itemId;
}

public class KvResponseExchangeList
{
    public int id;
    public long startAt;
    public long endAt;
    public KvResponseExchangeItem[] items = [];
}

/// <summary>Request of EXCHANGE_ITEMS.</summary>
public class KvRequestExchangeList
{
    public int listId;
}

public class KvResponseExchangeItems
{
    public KvResponseExchangeItem[] exchangeItems = [];
}

public class KvResponseExchangeItem
{
    public int id;
    public long startAt;
    public long endAt;
    /// <summary>
    /// Starts at -1, which keeps a count that was never set apart from 0, where none is left.
    /// </summary>
    public int availableCount = -1;
}

/// <summary>Request of EXCHANGE_TRADE.</summary>
public class KvRequestExchangeTrade
{
    public int exchangeItemId;
    public int count;
}

/// <summary>Answer to EXCHANGE_PREMIUM_COIN.</summary>
public class KvResponseExchangePremiumCoins
{
    public KvResponseExchangePremiumCoin[] convertedCoins = [];
}

public class KvResponseExchangePremiumCoin
{
    public int itemId;
    public int quantity;
}
