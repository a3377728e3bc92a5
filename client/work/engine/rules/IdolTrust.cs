namespace Kv.Work;

/// <summary>An idol's trust in a run.</summary>
public readonly record struct IdolTrust(Idol Idol, int TotalExp)
{
    public int Level => Scale.GetLevel();

    private KvLvAndExp<KvMasterCharacterTrustLevel> Scale => new(TotalExp);

    public IdolTrust AddExp(int exp) => this with { TotalExp = TotalExp + exp };

    /// <summary>What is gained within the present level, and what that level takes.</summary>
    public void ComputeRelativeExp(out int expFromCurrentLevel, out int expToNextLevel)
    {
        expFromCurrentLevel = Scale.CalcExpFromCurrentLevel();
        expToNextLevel = Scale.CalcExpFromCurrentLevelToNextLevel();
    }

    /// <summary>As the player's tables have it now.</summary>
    internal static IdolTrust OfPlayer(Idol idol) => new(idol, KvUserData.GetUserCharacter(idol.CharacterId)?.GetTrustExp() ?? 0);

    internal static int IndexOf(IdolTrust[] trusts, Idol idol) =>
        Array.FindIndex(trusts, trust => trust.Idol == idol) is var index and >= 0 ? index
            : throw new WorkPartException($"{idol.CharacterId}");
}
