/*
 * Ties an owned live costume's id to its master data, with the ids copied from either of two kinds
 * of server answer.
 */
namespace Troupe.Client;

/// <summary>A live costume that an idol owns.</summary>
public class KvUserCharacterLiveCostume
{
    public ulong id;
    public int characterLiveCostumeId;

    public KvUserCharacterLiveCostume() { }

    public KvUserCharacterLiveCostume(KvResponseCharacterLiveCostume response)
    {
        id = response.id;
        characterLiveCostumeId = response.characterLiveCostumeId;
    }

    public KvUserCharacterLiveCostume(KvResponseCardLiveCostume response)
    {
        id = response.id;
        characterLiveCostumeId = response.characterLiveCostumeId;
    }

    /// <summary>
    /// Looked up anew at each call; callers must expect null, as FindValidLiveCostumes does by
    /// leaving such costumes out.
    /// </summary>
    public KvMasterCharacterLiveCostume? GetMasterCharacterLiveCostume() =>
        KvServiceLocator.GetOrCreateInstance().pMasterDataService.GetMasterDataSingle<KvMasterCharacterLiveCostume>(characterLiveCostumeId);
}
