/*
 * Describes a present by type, id and quantity; under "Point" the id is a kind of points, under
 * "Item" that of an item.
 */
using Troupe.Client;

namespace Troupe.World;

/// <summary>What one stamp, or a birthday, brings.</summary>
public readonly record struct StampGift(string ItemType, int ItemId, int Quantity)
{
    public static StampGift Stones(int quantity) => new("Point", (int)KvDef.ePOINT_TYPE.STONE_FREE, quantity);

    public static StampGift Points(int quantity) => new("Point", (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, quantity);

    public static StampGift Item(int id, int quantity = 1) => new("Item", id, quantity);
}
