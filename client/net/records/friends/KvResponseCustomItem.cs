/*
 * Pairs a held quantity with a decoration's master record. The private fields are read through
 * properties, and the getters look the master record up by customItemId on each call.
 */
namespace Troupe.Client;

/// <summary>A decoration that the player holds.</summary>
public class KvResponseCustomItem
{
    [Set] private int id;
    [Set] private int customItemId;
    [Set] private int quantity;

    public KvResponseCustomItem() { }

    public KvResponseCustomItem(int id, int customItemId, int quantity)
    {
        this.id = id;
        this.customItemId = customItemId;
        this.quantity = quantity;
    }

    public int CustomItemId => customItemId;
    public int Quantity => quantity;
    public KvMasterMemorialCustomItem? MasterData =>
        KvMasterManager.GetMasterDataSingle<KvMasterMemorialCustomItem>(customItemId);

    /// <summary>
    /// Without a master record this is the enum's zero value, not an error; the id and priority
    /// getters likewise return 0.
    /// </summary>
    public KvMasterMemorialCustomItem.CustomItemType GetCustomItemType() => MasterData?.GetCustomItemType() ?? default;

    public int GetCharacterId() => MasterData?.characterId ?? 0;

    public KvMasterMemorialCustomItem.Expression GetExpression() => MasterData?.GetExpression() ?? default;

    public int GetPriority() => MasterData?.priority ?? 0;
}
