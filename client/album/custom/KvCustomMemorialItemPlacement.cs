/*
 * Holds one item of a memorial as a value: its id, place, turn and size. Type and character are
 * looked up in the master data on each call, so an id without a row gives Invalid and 0.
 */
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>One item on a composed memorial.</summary>
public record struct KvCustomMemorialItemPlacement
{
    private const float c_IDOL_SCALE = 1, c_THING_SCALE = 0.5f;

    public int customItemId;
    public Vector2 position;

    /// <summary>In degrees.</summary>
    public float angle;
    public Vector2 scale;

    /// <summary>In the middle, as an item is first placed.</summary>
    public KvCustomMemorialItemPlacement(int customItemId)
    {
        this.customItemId = customItemId;
        // The id must be set before this line, as the type is looked up by it. An idol starts at
        // scale 1, everything else at 0.5.
        scale = new(GetCustomItemType() == CustomItemType.Idol ? c_IDOL_SCALE : c_THING_SCALE);
    }

    public readonly KvMasterMemorialCustomItem? MasterData => KvMasterManager.GetMasterDataSingle<KvMasterMemorialCustomItem>(customItemId);

    public readonly CustomItemType GetCustomItemType() => MasterData?.GetCustomItemType() ?? CustomItemType.Invalid;

    public readonly int GetCharacterId() => MasterData?.characterId ?? 0;
}
