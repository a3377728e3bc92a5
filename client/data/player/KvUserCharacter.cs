namespace Troupe.Client;

/// <summary>An idol of the player: her fans, her trust, what she can wear in a live.</summary>
public class KvUserCharacter
{
    public ulong id;
    public long userId;
    public int characterId, fansCount;

    /// <summary>The trust as it was received; <see cref="GetTrustExp"/> tells what it is now.</summary>
    public int trustExp;

    private readonly List<KvUserCharacterLiveCostume> mbrLiveCostumes = [];
    private KvLvAndExp<KvMasterCharacterTrustLevel> mbrTrustLvAndExp;

    public KvUserCharacter() => mbrTrustLvAndExp = new(0);

    public KvUserCharacter(KvResponseCharacter pResponseUserCharacter)
    {
        id = pResponseUserCharacter.id;
        userId = pResponseUserCharacter.userId;
        characterId = pResponseUserCharacter.characterId;
        fansCount = pResponseUserCharacter.fansCount;
        trustExp = pResponseUserCharacter.exp;
        mbrTrustLvAndExp = new(trustExp);
        mbrLiveCostumes.AddRange((pResponseUserCharacter.liveCostumes ?? []).Select(x => new KvUserCharacterLiveCostume(x)));
    }

    /// <summary>A copy for showing a gain of trust; it owns no costumes.</summary>
    public KvUserCharacter Clone() => new()
    {
        id = id, userId = userId, characterId = characterId, fansCount = fansCount, mbrTrustLvAndExp = new(GetTrustExp()),
    };

    public KvMasterCharacter GetMasterCharacter() => KvDef.GetMasterCharacterByMasterCharacterId(characterId);

    // ---- trust -------------------------------------------------------------------------------------------

    public int GetTrustLevel() => mbrTrustLvAndExp.GetLevel();

    public int GetTrustExp() => mbrTrustLvAndExp.GetExp();

    public int CalculateMaxTrustLevel() => mbrTrustLvAndExp.CalcMaxLevel();

    /// <summary>The trust gained within the current level.</summary>
    public int CalculateCurrentTrustExp() => mbrTrustLvAndExp.CalcExpFromCurrentLevel();

    /// <summary>How much trust the current level takes; 0 at the highest.</summary>
    public int CalculateNextTrustLevelExp() => mbrTrustLvAndExp.CalcExpFromCurrentLevelToNextLevel();

    /// <returns>The level rose.</returns>
    public bool AcquireTrustExp(int sTrustExp) => mbrTrustLvAndExp.AcquireExp(sTrustExp);

    /// <param name="remainderExp">What was gained beyond the highest level.</param>
    /// <returns>The level rose.</returns>
    public bool AcquireTrustExp(int trustExp, out int remainderExp) => mbrTrustLvAndExp.AcquireExp(trustExp, out remainderExp);

    /// <summary>Works the level out anew from the table of levels.</summary>
    public void UpdateTrustLevelAndExpCache() => mbrTrustLvAndExp = new(GetTrustExp());

    /// <summary>What opens at a level; null when nothing does.</summary>
    public KvMasterCharacterTrustEvent? FindTrustEvent(int level) =>
        KvMasterManager.GetMasterData<KvMasterCharacterTrustEvent>().Values
            .FirstOrDefault(x => x.characterId == characterId && x.level == level);

    // ---- live costumes -----------------------------------------------------------------------------------

    public KvUserCharacterLiveCostume[] GetLiveCostumes() => [.. mbrLiveCostumes];

    /// <summary>Does nothing when she owns it already.</summary>
    public void AddLiveCostume(KvUserCharacterLiveCostume pLiveCostume)
    {
        if (!mbrLiveCostumes.Exists(x => x.id == pLiveCostume.id)) mbrLiveCostumes.Add(pLiveCostume);
    }

    public KvUserCharacterLiveCostume? FindLiveCostume(int sMasterCharacterLiveCostumeId) =>
        mbrLiveCostumes.Find(x => x.characterLiveCostumeId == sMasterCharacterLiveCostumeId);

    public bool HasLiveCostume(int sMasterCharacterLiveCostumeId) => FindLiveCostume(sMasterCharacterLiveCostumeId) is not null;
}
