namespace Troupe.Client;

/// <summary>The agency's way.</summary>
public partial class KvScreenZorviWay : Component
{
    /// <summary>Whether the way is open yet.</summary>
    public static bool IsReleased() =>
        KvMasterManager.GetMasterDataConst().TryGetValue(KvDef.ZorviWayReleaseTime, out var row)
        && DateTime.TryParse(row.value, KvDef.Culture, out var releaseAt) && releaseAt <= KvDef.CurrentClientDateTime();
}
