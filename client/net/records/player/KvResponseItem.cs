/*
 * Carries the player's item stacks and the ways of spending them, each as a request and its
 * answer. Using an item or a gift names the stack by userItemId, while the limit break names a
 * card and a count instead. Every answer to a use brings back one KvResponseItemSub, beside the
 * stamina, the idol or the card.
 */
namespace Troupe.Client;

/// <summary>Answer to GET_ITEMS.</summary>
public class KvResponseItem
{
    public List<KvResponseItemSub> items = [];
}

/// <summary>One stack of items.</summary>
public class KvResponseItemSub
{
    public ulong id;
    public int itemId = -1; // in the master data
    public int quantity;
    public long endAt;
}

/// <summary>Request of USE_ITEM.</summary>
public class KvRequestUseItem
{
    public uint userId;
    public ulong userItemId;
    public int quantity;
}

public class KvResponseUseItem
{
    public KvResponseItemSub item = new();
    public KvResponseStatusPoints user = new();
}

/// <summary>Request of USE_GIFT_ITEM.</summary>
public class KvRequestUseGiftItem
{
    public int characterId;
    public int quantity;
    public ulong userItemId;

    /// <summary>
    /// Has to be written out, because the constructor below takes away the implicit one.
    /// </summary>
    public KvRequestUseGiftItem() { }

    /// <summary>
    /// Copies the two ids and passes the quantity on as given, without holding it against the
    /// stack.
    /// </summary>
    public KvRequestUseGiftItem(KvUserCharacter pCharacter, KvUserItem pItem, int sQuantity)
    {
        characterId = pCharacter.characterId;
        quantity = sQuantity;
        userItemId = pItem.id;
    }
}

public class KvResponseUseGiftItem
{
    public KvResponseUseGiftItemUserInfo user = new();
}

public class KvResponseUseGiftItemUserInfo
{
    public KvResponseItemSub item = new();
    public KvResponseCharacter character = new();
}

/// <summary>Request of USE_LIMIT_BREAK_ITEM.</summary>
public class KvRequestUseLimitBreakItem
{
    public ulong userCardId;
    public int additionalLimitBreakingsCount;
}

public class KvResponseUseLimitBreakItem
{
    public KvResponsenUseLimitBreakUser user = new();
}

public class KvResponsenUseLimitBreakUser
{
    public KvResponseItemSub item = new();
    public KvResponseCard card = new();
}
