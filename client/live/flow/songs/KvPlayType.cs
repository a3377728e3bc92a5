namespace Troupe.Client;

/// <summary>What a song is played as: one of its charts, or the music video, whose difficulty is MAX. Compared by value.</summary>
public sealed record KvPlayType
{
    private readonly bool mbrIsMV;
    private readonly ZrDef.eDIFFICULTY mbrDifficulty;

    public KvPlayType(bool bIsMV, ZrDef.eDIFFICULTY eDifficulty)
    {
        mbrIsMV = bIsMV;
        mbrDifficulty = bIsMV ? ZrDef.eDIFFICULTY.MAX : eDifficulty == ZrDef.eDIFFICULTY.MAX ? ZrDef.eDIFFICULTY.DEBUT : eDifficulty;
    }

    public static KvPlayType CreateMV() => new(true, ZrDef.eDIFFICULTY.MAX);

    /// <summary>MAX is no chart and gives the easiest one.</summary>
    public static KvPlayType CreateDifficulty(ZrDef.eDIFFICULTY eDifficulty) => new(false, eDifficulty);

    public bool IsMV() => mbrIsMV;

    public ZrDef.eDIFFICULTY GetDifficulty() => mbrDifficulty;

    public bool IsTheDifficulty(ZrDef.eDIFFICULTY eDifficulty) => !mbrIsMV && mbrDifficulty == eDifficulty;

    public override int GetHashCode() => (int)mbrDifficulty + (mbrIsMV ? 0 : 4);
}
