/*
 * Keeps the player's balances and stamina current from server answers and the clock. Answers about
 * points end in SetPoint; stamina comes separately through SetStatusPoints, which works out the
 * moment at which each kind is full. Update then derives value and counter from that moment
 * instead of counting up, so skipped frames lose nothing. Code that changes Ap, Lp or a maximum
 * must therefore renew the matching full time, or the next Update overwrites a value below the
 * maximum.
 */
namespace Troupe.Client;

/// <summary>
/// The player's name, level, stamina and balances, all observable. Between answers the stamina recovers by the game's
/// clock; <see cref="TotalStone"/> is always the sum of both kinds of stones.
/// </summary>
public class KvUserDataCommon : KvUserTableBase
{
    /// <summary>An answer that may carry stamina. Each operation tells whether the value was sent.</summary>
    public interface IStatusPointHolder
    {
        bool TryGetAp(out int ap);
        bool TryGetApMax(out int apMax);
        /// <summary>
        /// Despite the name this is time gone by in the running period, not time left: it goes into
        /// the counter as it is, and CalcRemainingTime subtracts it.
        /// </summary>
        bool TryGetApRestSec(out double apRestSec);
        bool TryGetLp(out int lp);
        bool TryGetLpMax(out int lpMax);
        bool TryGetLpRestSec(out double lpRestSec);
    }

    public ReactiveProperty<string> Name { get; } = new("");
    public ReactiveProperty<int> Level { get; } = new();
    public ReactiveProperty<int> Exp { get; } = new();
    public ReactiveProperty<int> Ap { get; } = new();

    /// <summary>Seconds gone by in the running recovery period.</summary>
    public ReactiveProperty<double> ApRecoverySecCounter { get; } = new();

    public ReactiveProperty<int> ApMax { get; } = new();
    public ReactiveProperty<int> Lp { get; } = new();

    /// <summary>Seconds gone by in the running recovery period.</summary>
    public ReactiveProperty<double> LpRecoverySecCounter { get; } = new();

    public ReactiveProperty<int> LpMax { get; } = new();
    public ReactiveProperty<int> FreeStone { get; } = new();
    public ReactiveProperty<int> PaidStone { get; } = new();
    public ReactiveProperty<int> TotalStone { get; } = new();
    public ReactiveProperty<int> ProducePoint { get; } = new();

    public int presentsCount;

    /// <summary>When the stamina is full, in Unix seconds; 0 when it is, or when nobody knows.</summary>
    public long apFullRecoveryTime, lpFullRecoveryTime;

    public KvUserDataCommon()
    {
        // Each handler adds the value it is handed to the other balance, so nothing else has to
        // set TotalStone. When both balances change in turn, observers see an intermediate sum.
        FreeStone.Subscribe(x => TotalStone.Value = x + PaidStone.Value);
        PaidStone.Subscribe(x => TotalStone.Value = x + FreeStone.Value);
    }

    // ---- the server --------------------------------------------------------------------------------------

    public override void RequestAPI(Action? pCbOnEnd) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.GET_POINTS, Filler(pCbOnEnd));

    public override void AddApiCacheToCluster(KvAPICacheCluster pCluster, Action? pCbOnEnd) =>
        pCluster.AddCache(KvAPIDef.eAPITYPE.GET_POINTS, Filler(pCbOnEnd));

    /// <summary>
    /// Shared by the direct and the clustered request; onEnd runs after the points are set, so it
    /// can read the new balances.
    /// </summary>
    private Action<KvResponsePoints> Filler(Action? onEnd) => response =>
    {
        SetPoints(response);
        onEnd?.Invoke();
    };

    /// <summary>Takes over what the answer carries and leaves the rest.</summary>
    public void SetStatusPoints(IStatusPointHolder? holder)
    {
        if (holder is null) return;
        if (holder.TryGetAp(out int ap)) Ap.Value = ap;
        if (holder.TryGetApMax(out int apMax)) ApMax.Value = apMax;
        // Ap and ApMax must be taken over before this step, because BeginRecovery reads both; the
        // same order holds for Lp below.
        if (holder.TryGetApRestSec(out double apRestSec))
            apFullRecoveryTime = BeginRecovery(Ap, ApMax, ApRecoverySecCounter, apRestSec, KvDef.ApRecoverySec);
        if (holder.TryGetLp(out int lp)) Lp.Value = lp;
        if (holder.TryGetLpMax(out int lpMax)) LpMax.Value = lpMax;
        if (holder.TryGetLpRestSec(out double lpRestSec))
            lpFullRecoveryTime = BeginRecovery(Lp, LpMax, LpRecoverySecCounter, lpRestSec, KvDef.LpRecoverySec);
    }

    private static long BeginRecovery(ReactiveProperty<int> value, ReactiveProperty<int> max, ReactiveProperty<double> counter,
        double restSec, double period)
    {
        counter.Value = restSec;
        return value.Value < max.Value ? KvDef.GetCurrentClientTime() + CalcRemainingTime(max.Value, value.Value, restSec, period) : 0;
    }

    public void SetPoints(KvResponsePoints res)
    {
        foreach (var point in res.points) SetPoint(point.pointId, point.quantity);
    }

    public void SetPoints(KvResponseGashaUserData res)
    {
        foreach (var point in res.points) SetPoint(point.pointId, point.quantity);
    }

    /// <summary>
    /// The quantity replaces the balance and is not added to it. Ids without a case are ignored,
    /// STONE among them, since the total follows from its two parts.
    /// </summary>
    private void SetPoint(int id, int quantity)
    {
        switch ((KvDef.ePOINT_TYPE)id)
        {
            case KvDef.ePOINT_TYPE.STONE_PAID: PaidStone.Value = quantity; break;
            case KvDef.ePOINT_TYPE.STONE_FREE: FreeStone.Value = quantity; break;
            case KvDef.ePOINT_TYPE.PRODUCE_POINT: ProducePoint.Value = quantity; break;
        }
    }

    public void UpdateName(string updateName) => Name.Value = updateName;

    // ---- balances ----------------------------------------------------------------------------------------

    public int GetPointQuantity(int id) => (KvDef.ePOINT_TYPE)id switch
    {
        KvDef.ePOINT_TYPE.STONE => TotalStone.Value,
        KvDef.ePOINT_TYPE.PRODUCE_POINT => ProducePoint.Value,
        KvDef.ePOINT_TYPE.STONE_FREE => FreeStone.Value,
        KvDef.ePOINT_TYPE.STONE_PAID => PaidStone.Value,
        _ => 0,
    };

    /// <summary>Spends free stones first, unless only paid ones count. The caller has checked the balance.</summary>
    public void ConsumeStone(int consumeNum, bool isPaidOnly)
    {
        // With isPaidOnly the free stones count as none, so the whole price falls on the paid
        // ones.
        int free = isPaidOnly ? 0 : FreeStone.Value;
        if (!isPaidOnly) FreeStone.Value = Math.Max(free - consumeNum, 0);
        // Paid stones cover just the shortfall: spending 40 from 30 free and 50 paid leaves 0 free
        // and 40 paid.
        if (isPaidOnly || consumeNum > free) PaidStone.Value -= consumeNum - free;
    }

    public void ReducePoint(int pointId, int reducePoint)
    {
        switch ((KvDef.ePOINT_TYPE)pointId)
        {
            // The total is derived, so it can be lowered only through its two parts.
            case KvDef.ePOINT_TYPE.STONE: ConsumeStone(reducePoint, false); break;
            case KvDef.ePOINT_TYPE.PRODUCE_POINT: ProducePoint.Value -= reducePoint; break;
            case KvDef.ePOINT_TYPE.STONE_FREE: FreeStone.Value -= reducePoint; break;
            case KvDef.ePOINT_TYPE.STONE_PAID: PaidStone.Value -= reducePoint; break;
        }
    }

    // ---- recovery ----------------------------------------------------------------------------------------

    /// <summary>Brings the stamina up to now; once per frame.</summary>
    public void Update()
    {
        Recover(Ap, ApMax, ApRecoverySecCounter, apFullRecoveryTime, KvDef.ApRecoverySec);
        Recover(Lp, LpMax, LpRecoverySecCounter, lpFullRecoveryTime, KvDef.LpRecoverySec);
    }

    private static void Recover(ReactiveProperty<int> value, ReactiveProperty<int> max, ReactiveProperty<double> counter,
        long fullAt, double period)
    {
        // Stamina above the maximum is left alone, and before the first answer, when both are 0,
        // nothing happens.
        if (value.Value >= max.Value) return;
        long remaining = fullAt - KvDef.GetCurrentClientTime();
        // A period that is still running counts as missing: with a maximum of 10, a period of 300
        // and 800 seconds left, 2.67 rounds up to 3, so the value is 7 and the counter 300 - 200 =
        // 100. Past the full time the quotient is negative and is held at 0.
        int missing = (int)Math.Max(0, Math.Ceiling(remaining / period));
        counter.Value = period - remaining % period;
        value.Value = max.Value - missing;
        // At or past the full time the formula above yields a whole period or more, so the counter
        // is cleared.
        if (value.Value >= max.Value) counter.Value = 0;
    }

    /// <summary>Seconds until the stamina is full; negative once it is.</summary>
    public long GetApFullRecoveryRemainingTime() => apFullRecoveryTime - KvDef.GetCurrentClientTime();

    /// <inheritdoc cref="GetApFullRecoveryRemainingTime"/>
    public long GetLpFullRecoveryRemainingTime() => lpFullRecoveryTime - KvDef.GetCurrentClientTime();

    /// <summary>
    /// The time gone by shortens one of the missing periods: 7 of 10, with 100 of 300 seconds gone,
    /// takes 3 * 300 - 100 = 800 seconds. The cast drops fractions.
    /// </summary>
    public static long CalcRemainingTime(int max, int current, double restSec, double recoverySec) =>
        (long)((max - current) * recoverySec - restSec);

    // ---- level -------------------------------------------------------------------------------------------

    public int CalculateExpFromCurrentLevel()
    {
        // Exp is a running total, so the total at which the level begins is taken off: 620 in a
        // level that begins at 500 gives 120.
        KvDef.TryGetUserLevelExp(Level.Value, out int begin);
        return Exp.Value - begin;
    }

    /// <summary>How much experience the current level takes; 0 at the highest.</summary>
    public int CalculateNextLevelExp() =>
        KvDef.TryGetUserLevelExp(Level.Value + 1, out int next) && KvDef.TryGetUserLevelExp(Level.Value, out int begin) ? next - begin : 0;
}
