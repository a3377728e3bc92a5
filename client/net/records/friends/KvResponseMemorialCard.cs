/*
 * Links a player's memorial card to master data, first to the card's own record and through that
 * to the memorial.
 */
namespace Troupe.Client;

/// <summary>A memorial card of the player, with her comments.</summary>
public class KvResponseMemorialCard
{
    public int id;
    public int memorialCardId;
    public string[] comments = [];
    public bool released;

    public KvMasterMemorialCard? GetMasterMemorialCard() =>
        KvMasterManager.GetMasterDataSingle<KvMasterMemorialCard>(memorialCardId);

    /// <summary>
    /// An unknown card makes this look up memorial id 0.
    /// </summary>
    public KvMasterMemorial? GetMasterMemorial() =>
        KvMasterManager.GetMasterDataSingle<KvMasterMemorial>(GetMasterMemorialCard()?.memorialId ?? 0);
}
