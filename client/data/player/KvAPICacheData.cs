/*
 * Builds one table for each listed kind of answer and hands it out under its concrete type. The
 * static getters share a lookup that creates the instance on first use, so callers need no set-up
 * call. Tables start without answers, and whoever stores into one changes the same object that
 * later readers get.
 */
namespace Troupe.Client;

/// <summary>
/// Answers of the server that many screens need, kept for the whole run. The screens that make the calls store them here.
/// </summary>
public class KvAPICacheData
{
    /// <summary>
    /// Null until GetInstance first runs; the typed getters go through that method and so don't
    /// meet the null.
    /// </summary>
    [OfPlayer] public static KvAPICacheData? I { get; private set; }

    /// <summary>
    /// Each key must hold the type that its getter names, because the compiler can't check that
    /// pairing.
    /// </summary>
    private readonly Dictionary<KvDef.eRESPONSE_CACHE, KvAPICacheTableBase> mbrAPICacheTables = new()
    {
        [KvDef.eRESPONSE_CACHE.RESOURCEP] = new KvAPICacheResourcep(),
        [KvDef.eRESPONSE_CACHE.ZORVI_LIVE] = new KvAPICacheZorviLive(),
        [KvDef.eRESPONSE_CACHE.MARATHON] = new KvAPICacheMarathon(),
        [KvDef.eRESPONSE_CACHE.QUESTS] = new KvAPICacheQuests(),
        [KvDef.eRESPONSE_CACHE.LOGIN_BONUS] = new KvAPICacheLoginBonus(),
        [KvDef.eRESPONSE_CACHE.QUEST_COEFFICIENTS] = new KvAPICacheQuestCoefficients(),
    };

    public static KvAPICacheData GetInstance() => I ??= new();

    public static KvAPICacheResourcep GetPCache() => Get<KvAPICacheResourcep>(KvDef.eRESPONSE_CACHE.RESOURCEP);

    public static KvAPICacheZorviLive GetZorviLiveCache() => Get<KvAPICacheZorviLive>(KvDef.eRESPONSE_CACHE.ZORVI_LIVE);

    public static KvAPICacheMarathon GetMarathonCache() => Get<KvAPICacheMarathon>(KvDef.eRESPONSE_CACHE.MARATHON);

    public static KvAPICacheQuests GetQuestsCache() => Get<KvAPICacheQuests>(KvDef.eRESPONSE_CACHE.QUESTS);

    public static KvAPICacheLoginBonus GetLoginBonusCache() => Get<KvAPICacheLoginBonus>(KvDef.eRESPONSE_CACHE.LOGIN_BONUS);

    public static KvAPICacheQuestCoefficients GetQuestCoefficientsCache() =>
        Get<KvAPICacheQuestCoefficients>(KvDef.eRESPONSE_CACHE.QUEST_COEFFICIENTS);

    /// <summary>
    /// A kind without an entry throws KeyNotFoundException; a mismatched T, such as
    /// KvAPICacheMarathon for RESOURCEP, compiles but throws InvalidCastException.
    /// </summary>
    private static T Get<T>(KvDef.eRESPONSE_CACHE kind) where T : KvAPICacheTableBase => (T)GetInstance().mbrAPICacheTables[kind];
}
