/*
 * Carries the use of an item on an idol in the birthday board game. The answer returns the item
 * and the one character concerned under the user, with the character in the same type as in the
 * running game.
 */
namespace Troupe.Client;

/// <summary>Request of BIRTHDAY_SUGOROKU_USE_ITEM.</summary>
public class KvRequestBirthdaySugorokuUseItem
{
    /// <summary>
    /// A ulong like the id of the item in the answer, not the int itemId beside that.
    /// </summary>
    public ulong userItemId;
    public int quantity;
    public int birthdaySugorokuId;
    public int characterId;
}

public class KvResponseBirthdaySugorokuUseItem
{
    public KvResponseBirthdaySugorokuUseItemUser user = new();
}

public class KvResponseBirthdaySugorokuUseItemUser
{
    public KvResponseBirthdaySugorokuUseItemUsedItem item = new();
    public KvResponseBirthdaySugorokuUseItemData birthdaySugoroku = new();
}

public class KvResponseBirthdaySugorokuUseItemUsedItem
{
    public ulong id;
    public int itemId;
    public int quantity;
    public long endAt;
}

public class KvResponseBirthdaySugorokuUseItemData
{
    public int id;
    public int birthdaySugorokuId;
    public KvResponseBirthdaySugorokuAttendantCharacter character = new();
}
