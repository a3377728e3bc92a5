namespace Kv.Work;

/// <summary>The bond of two idols of a run.</summary>
public readonly record struct IdolFriendship(Idol Idol1, Idol Idol2, int TotalExp)
{
    public int Level => new KvLvAndExp<KvMasterCharacterFriendshipLevels>(TotalExp).GetLevel();

    public bool Contains(Idol idol) => idol == Idol1 || idol == Idol2;

    public IdolFriendship AddExp(int exp) => this with { TotalExp = TotalExp + exp };
}
