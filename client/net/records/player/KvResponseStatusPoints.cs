namespace Troupe.Client;

/// <summary>
/// The player's stamina in an answer. -1 stands for a value that was not sent. Some answers wait until their pages have been read, and the
/// stamina recovers meanwhile: whoever asks for the seconds gets them as they are by then.
/// </summary>
public class KvResponseStatusPoints : KvUserDataCommon.IStatusPointHolder, IKvJsonCallbacks
{
    public int ap = -1;
    public int apMax = -1;
    public double apRestSec = -1; // seconds gone by in the running recovery period
    public int lp = -1;
    public int lpMax = -1;
    public double lpRestSec = -1;

    [NonSerialized] private double arrivedAt = Time.Real;

    public bool TryGetAp(out int value) => (value = ap) >= 0;
    public bool TryGetApMax(out int value) => (value = apMax) >= 0;
    public bool TryGetApRestSec(out double value) => (value = CountOn(apRestSec, ap < apMax)) >= 0;
    public bool TryGetLp(out int value) => (value = lp) >= 0;
    public bool TryGetLpMax(out int value) => (value = lpMax) >= 0;
    public bool TryGetLpRestSec(out double value) => (value = CountOn(lpRestSec, lp < lpMax)) >= 0;

    void IKvJsonCallbacks.OnBeforeSerialize() { }

    void IKvJsonCallbacks.OnAfterDeserialize() => arrivedAt = Time.Real;

    // Whole seconds, as in the client's clock: it must not run ahead of the server.
    private double CountOn(double restSec, bool isRecovering) =>
        restSec >= 0 && isRecovering ? restSec + Math.Floor(Time.Real - arrivedAt) : restSec;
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
