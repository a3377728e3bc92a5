namespace Troupe.Client;

/// <summary>The player's idols, in the server's order.</summary>
public class KvUserCharacters : KvUserTable<KvResponseCharacters>
{
    public List<KvUserCharacter> characters = [];

    public KvUserCharacters() : base(KvAPIDef.eAPITYPE.GET_CHARACTERS) => eUserTable = KvDef.eUSERTABLE.CHARACTER;

    protected override void Clear() => characters.Clear();

    /// <summary>Appends the idols of an answer.</summary>
    public override void Parse(KvResponseCharacters pResponseCharacters) =>
        characters.AddRange(pResponseCharacters.characters.Select(x => new KvUserCharacter(x)));

    /// <summary>Whom the producer knows best; of equals the first.</summary>
    public KvUserCharacter? FindHighestTrustLevel() => characters.MaxBy(x => (x.GetTrustLevel(), x.GetTrustExp()));

    /// <summary>Adds a new idol, or the new live costumes of one who is known.</summary>
    public void UpdateFromResponse(KvResponseCharacter pRespCharacter)
    {
        if (characters.Find(x => x.id == pRespCharacter.id) is not { } known) characters.Add(new KvUserCharacter(pRespCharacter));
        else foreach (var costume in pRespCharacter.liveCostumes ?? []) known.AddLiveCostume(new KvUserCharacterLiveCostume(costume));
    }
}
