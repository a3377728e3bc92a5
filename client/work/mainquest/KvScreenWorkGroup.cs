/*
 * Answers questions about a run with fixed values or fresh empty objects and keeps no state
 * between calls. Delete alone reaches the server.
 */
namespace Troupe.Client;

/// <summary>The screen of a run of work.</summary>
public class KvScreenWorkGroup : Component
{
    public static KvWorkPartInputParam LoadInputParamByLocal() => new();

    public static List<KvWorkPartIdolModel> LoadIdolModelsByLocal() => [];

    public static KvWorkPartKizunaModels? LoadKizunaModelsByLocal() => null;

    public static bool CheckIsCompletedByLocal() => true;

    public static bool CheckIsTrustLevelUpped() => false;

    public static bool Completion() => false;

    public static object? CreateRequestEnd() => null;

    /// <summary>
    /// The cancel request goes out first; cbOnDeleted runs from its response callback, which
    /// ignores the response itself.
    /// </summary>
    public static void Delete(Action cbOnDeleted) =>
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.WORK_CANCEL, _ => cbOnDeleted());

    public static void DeleteOnlyOnLocal() { }

    public static void UpdateMarathonTotalPoint(int sTotalPoint) { }
}
