namespace Troupe.Client;

/// <summary>The bond between two idols.</summary>
public class KvUserKizuna
{
    private KvMasterCharacterFriendships? mbrMstKizuna;
    private KvMasterCharacter? mbrMstChara1, mbrMstChara2;
    private KvLvAndExp<KvMasterCharacterFriendshipLevels> mbrLvAndExp = new(0);

    public KvUserKizuna() { }

    public KvUserKizuna(KvMasterCharacterFriendships pMstCharaFrindship)
    {
        mbrMstKizuna = pMstCharaFrindship;
        Initialize();
    }

    public KvUserKizuna(KvResponseCharacterFriendshipDetail pResponseKizuna)
    {
        mbrLvAndExp = new(pResponseKizuna.exp);
        if (KvMasterManager.GetMasterData<KvMasterCharacterFriendships>()
            .TryGetValue(pResponseKizuna.characterFriendshipId, out mbrMstKizuna))
            Initialize();
    }

    /// <summary>Finds the two idols, when the database has both.</summary>
    public void Initialize()
    {
        var characters = KvMasterManager.GetMasterData<KvMasterCharacter>();
        if (mbrMstKizuna is null || !characters.TryGetValue(mbrMstKizuna.character1Id, out var first) ||
            !characters.TryGetValue(mbrMstKizuna.character2Id, out var second)) return;
        mbrMstChara1 = first;
        mbrMstChara2 = second;
    }

    /// <summary>The pair's id; 0 for a bond without a pair.</summary>
    public int GetKizunaId() => (int)(mbrMstKizuna?.keyId ?? 0);

    public KvMasterCharacter? GetMstChara1() => mbrMstChara1;

    public KvMasterCharacter? GetMstChara2() => mbrMstChara2;

    public int GetLevel() => mbrLvAndExp.GetLevel();

    public int GetExp() => mbrLvAndExp.GetExp();

    /// <summary>The experience gained within the current level.</summary>
    public int CalcCurrentExp() => mbrLvAndExp.CalcExpFromCurrentLevel();

    /// <summary>How much experience the current level takes; 0 at the highest.</summary>
    public int CalcLevelUpExp() => mbrLvAndExp.CalcExpFromCurrentLevelToNextLevel();

    public int CalcMaxLevel() => mbrLvAndExp.CalcMaxLevel();

    public int CalcMaxLevelExp() => mbrLvAndExp.CalcMaxExp();

    /// <returns>The level rose.</returns>
    public bool AcquireExp(int sExp) => mbrLvAndExp.AcquireExp(sExp);

    /// <summary>A copy for showing a gain.</summary>
    public KvUserKizuna Clone()
    {
        var copy = (KvUserKizuna)MemberwiseClone();
        copy.mbrLvAndExp = new(GetExp());
        return copy;
    }
}
