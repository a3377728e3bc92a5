namespace Troupe.Client;

/// <summary>Counts experience up and tells each level that is reached on the way.</summary>
public class KvCountUpLvAndExp<T> where T : KvMasterLevelBase, new()
{
    private readonly KvLvAndExp<T> mbrLvAndExp;
    private readonly KvFromToValue mbrExpCounter = new();

    public KvCountUpLvAndExp(int sExpFrom, int sExpTo, float fDuration) : this(new KvLvAndExp<T>(sExpFrom), sExpTo, fDuration) { }

    public KvCountUpLvAndExp(KvLvAndExp<T> pLvAndExp, int sExpTo, float fDuration)
    {
        mbrLvAndExp = pLvAndExp;
        mbrExpCounter.sFrom = mbrExpCounter.sNow = pLvAndExp.GetExp();
        mbrExpCounter.sTo = sExpTo;
        mbrExpCounter.fDuration = fDuration;
        mbrExpCounter.Reset();
    }

    public bool IsEnd() => mbrExpCounter.IsEnd();

    public KvLvAndExp<T> GetLvAndExp() => mbrLvAndExp;

    /// <summary>The level at the end of the count.</summary>
    public int CalcEndLevel() => mbrLvAndExp.CalcLevelByExp(mbrExpCounter.sTo);

    /// <summary>The step of one frame; true when it raised the level.</summary>
    public bool Progress()
    {
        if (IsEnd()) return false;
        mbrExpCounter.Progress();
        return Acquire();
    }

    /// <summary>Jumps to the end; true when that raised the level.</summary>
    public bool Skip()
    {
        mbrExpCounter.GotoTail();
        return Acquire();
    }

    private bool Acquire() => mbrLvAndExp.AcquireExp(mbrExpCounter.sNow - mbrLvAndExp.GetExp());
}
