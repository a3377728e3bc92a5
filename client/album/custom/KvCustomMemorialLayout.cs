using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>What lies on a composed memorial, the lowest layer first.</summary>
public class KvCustomMemorialLayout
{
    public const int c_CAPACITY = 300;

    public List<KvCustomMemorialItemPlacement> itemPlacements = [];

    /// <summary>Null for a text that is no layout, or one that the editor cannot have made.</summary>
    public static KvCustomMemorialLayout? Parse(string json)
    {
        var layout = new KvCustomMemorialLayout();
        try { KvJson.Decode(json, layout); }
        catch (ArgumentException) { return null; }
        return layout.IsSound() ? layout : null;
    }

    /// <summary>It has room for all its items, and each has a place and a size at which it can be grasped.</summary>
    public bool IsSound() => itemPlacements.Count <= c_CAPACITY && itemPlacements.TrueForAll(x =>
        float.IsFinite(x.position.X + x.position.Y + x.angle) && x.scale is { X: > 0 and <= 1, Y: > 0 and <= 1 });

    public KvCustomMemorialLayout CreateDeepCopy() => new() { itemPlacements = [.. itemPlacements] };

    public string ToJsonText() => KvJson.Encode(this);

    public bool IsSameLayoutAs(KvCustomMemorialLayout another) => itemPlacements.SequenceEqual(another.itemPlacements);

    public void AddItemPlacement(KvCustomMemorialItemPlacement placement) => itemPlacements.Add(placement);

    public void InsertItemPlacement(int index, KvCustomMemorialItemPlacement placement) => itemPlacements.Insert(index, placement);

    public void RemoveItemPlacementAt(int index) => itemPlacements.RemoveAt(index);

    public KvCustomMemorialItemPlacement GetItemPlacement(int index) => itemPlacements[index];

    public int GetItemPlacementCount() => itemPlacements.Count;

    public int GetItemPlacementCount(CustomItemType customItemType) => itemPlacements.Count(x => x.GetCustomItemType() == customItemType);

    public int GetItemPlacementCount(int customItemId) => itemPlacements.Count(x => x.customItemId == customItemId);

    public bool ExistAnyItemPlacements(int customItemId) => GetItemPlacementCount(customItemId) > 0;

    public bool ExistIdolItemPlacement(int characterId) => itemPlacements.Exists(x => x.GetCharacterId() == characterId);

    public void SetItemPlacementPosition(int index, Vector2 position) =>
        itemPlacements[index] = itemPlacements[index] with { position = position };

    public void SetItemPlacementAngle(int index, float angle) => itemPlacements[index] = itemPlacements[index] with { angle = angle };

    public void SetItemPlacementScale(int index, Vector2 scale) => itemPlacements[index] = itemPlacements[index] with { scale = scale };

    /// <summary>Nothing changes for a face that the idol does not have.</summary>
    public void SetItemPlacementExpression(int index, Expression expression)
    {
        if (itemPlacements[index].MasterData?.GetExpression(expression) is { } row)
            itemPlacements[index] = itemPlacements[index] with { customItemId = (int)row.keyId };
    }
}
