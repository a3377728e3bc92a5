using Troupe.Client;

namespace Troupe.Server;

/// <summary>The player's stamina (AP) and live points (LP).</summary>
internal sealed class Stamina(Levels levels)
{
    /// <summary>Writes all six values as they are now; the client needs them together.</summary>
    public T Show<T>(Player player, long now, T record) where T : KvResponseStatusPoints
    {
        record.apMax = levels.OfPlayer(player.Exp).apMax;
        record.lpMax = KvDef.MaxLpValue;
        record.apRestSec = player.Ap.Settle(now, record.apMax, (int)KvDef.ApRecoverySec);
        record.lpRestSec = player.Lp.Settle(now, record.lpMax, (int)KvDef.LpRecoverySec);
        record.ap = player.Ap.Value;
        record.lp = player.Lp.Value;
        return record;
    }

    public KvResponseStatusPoints Show(Player player, long now) => Show(player, now, new KvResponseStatusPoints());

    /// <param name="refuse">For a caller whose screen cannot be loaded anew.</param>
    public void TakeAp(Player player, int cost, long now, Func<string, Refusal>? refuse = null)
    {
        Show(player, now);
        if (player.Ap.Value < cost) throw (refuse ?? Refusal.ReloadScreen)("スタミナが足りません。");
        player.Ap.Value -= cost;
    }

    /// <summary>On top of what there is, beyond the maximum too.</summary>
    public void AddAp(Player player, int quantity, long now)
    {
        Show(player, now);
        player.Ap.Value += quantity;
    }

    public void TakeLp(Player player, int cost, long now)
    {
        Show(player, now);
        if (player.Lp.Value < cost) throw Refusal.ReloadScreen("LPが足りません。");
        player.Lp.Value -= cost;
    }
}
