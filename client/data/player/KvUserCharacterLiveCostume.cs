namespace Troupe.Client;

/// <summary>A live costume that an idol owns.</summary>
public class KvUserCharacterLiveCostume
{
    public ulong id;
    public int characterLiveCostumeId;

    public KvUserCharacterLiveCostume() { }

    public KvUserCharacterLiveCostume(KvResponseCharacterLiveCostume response) =>
        (id, characterLiveCostumeId) = (response.id, response.characterLiveCostumeId);

    public KvUserCharacterLiveCostume(KvResponseCardLiveCostume response) =>
        (id, characterLiveCostumeId) = (response.id, response.characterLiveCostumeId);

    public KvMasterCharacterLiveCostume? GetMasterCharacterLiveCostume() =>
        KvServiceLocator.GetOrCreateInstance().pMasterDataService.GetMasterDataSingle<KvMasterCharacterLiveCostume>(characterLiveCostumeId);
}
