/*
 * Carries an item's id and quantity, and looks up the master row at each access.
 */
namespace Kv.Work;

/// <summary>An item to announce.</summary>
public sealed record RewardAction(int ItemId, int Quantity) : IAction
{
    public KvMasterItems? MasterItem => KvMasterManager.GetMasterDataSingle<KvMasterItems>(ItemId);

    /// <summary>
    /// The text that a record generates would include MasterItem, and so query the master data.
    /// </summary>
    public override string ToString() => $"RewardAction {{ ItemId = {ItemId}, Quantity = {Quantity} }}";
}
