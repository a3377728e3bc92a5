namespace Troupe.Client;

/// <summary>The player's stamina in an answer. -1 stands for a value that was not sent.</summary>
public class KvResponseStatusPoints : KvUserDataCommon.IStatusPointHolder
{
    public int ap = -1;
    public int apMax = -1;
    public double apRestSec = -1; // seconds gone by in the running recovery period
    public int lp = -1;
    public int lpMax = -1;
    public double lpRestSec = -1;

    public bool TryGetAp(out int value) => (value = ap) >= 0;
    public bool TryGetApMax(out int value) => (value = apMax) >= 0;
    public bool TryGetApRestSec(out double value) => (value = apRestSec) >= 0;
    public bool TryGetLp(out int value) => (value = lp) >= 0;
    public bool TryGetLpMax(out int value) => (value = lpMax) >= 0;
    public bool TryGetLpRestSec(out double value) => (value = lpRestSec) >= 0;
}

/// <summary>Answer to RECOVERY_AP and RECOVERY_LP: stamina bought with stones.</summary>
public class KvResponseRecovery
{
    public KvResponseRecoveryUserData user = new();
}

public class KvResponseRecoveryUserData : KvResponseStatusPoints
{
    public int stone;
    public int stoneFree;
    public int stonePaid;
}
