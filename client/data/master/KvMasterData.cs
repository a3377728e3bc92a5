namespace Troupe.Client;

/// <summary>
/// The base of every row of the game's read-only database. Public fields of type int, float, string, bool and long are
/// filled by name from the table's file; what a row doesn't carry keeps the value given here.
/// </summary>
public abstract class KvMasterData
{
    /// <summary>The row's id.</summary>
    public long keyId;

    /// <summary>For the log: "[KvMasterTips] tipType=0, title=…".</summary>
    public override string ToString() => $"[{GetType().Name}] " + string.Join(", ", GetType().GetFields()
        .Where(x => !x.IsStatic && x.Name != nameof(keyId)).Select(x => FormattableString.Invariant($"{x.Name}={x.GetValue(this)}")));
}
