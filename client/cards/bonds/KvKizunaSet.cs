namespace Troupe.Client;

/// <summary>A bond as one of its two idols sees it, with what a screen wants to say of it.</summary>
public class KvKizunaSet
{
    private readonly KvMasterCharacter mbrMstCharaMain, mbrMstCharaSub;
    private KvUserKizuna mbrUserKizuna;
    private bool mbrIsInFormation, mbrIsInDeck, mbrIsPerformance;
    private int mbrUppedExp;

    public KvKizunaSet(KvUserKizuna pUserKizuna, int sMainCharacterId)
    {
        mbrUserKizuna = pUserKizuna;
        KvMasterCharacter first = pUserKizuna.GetMstChara1()!, second = pUserKizuna.GetMstChara2()!;
        (mbrMstCharaMain, mbrMstCharaSub) = first.keyId == sMainCharacterId ? (first, second) : (second, first);
    }

    public KvUserKizuna GetUserData() => mbrUserKizuna;

    public KvMasterCharacter GetMainCharacter() => mbrMstCharaMain;

    public KvMasterCharacter GetSubCharacter() => mbrMstCharaSub;

    /// <summary>Both are in the deck that is shown.</summary>
    public bool GetIsInFormation() => mbrIsInFormation;

    /// <summary>The partner is in the deck.</summary>
    public bool GetIsInDeck() => mbrIsInDeck;

    public bool GetIsPerformance() => mbrIsPerformance;

    /// <summary>What has just been gained.</summary>
    public int GetUppedExp() => mbrUppedExp;

    public void SetIsInFormation(bool bIsInFormation) => mbrIsInFormation = bIsInFormation;

    public void SetIsInDeck(bool bIsInDeck) => mbrIsInDeck = bIsInDeck;

    public void SetIsPerformance(bool bIsPerformance) => mbrIsPerformance = bIsPerformance;

    public void SetUppedExp(int sUppedExp) => mbrUppedExp = sUppedExp;

    /// <summary>From now on, experience that is added for show leaves the player's table alone.</summary>
    public void UseCloneData() => mbrUserKizuna = mbrUserKizuna.Clone();
}
