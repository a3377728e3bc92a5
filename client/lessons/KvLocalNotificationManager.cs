namespace Troupe.Client;

/// <summary>
/// Decides what the player is told while she is away. Nothing is scheduled while the game runs: all that applies is when it is paused, and
/// is cancelled when it comes back.
/// </summary>
public class KvLocalNotificationManager : Component
{
    public const string c_STAMINA_RECOVERY_MESSAGE_KEY = "local_push_stamina_recovery",
        c_LP_RECOVERY_MESSAGE_KEY = "local_push_lp_recovery";
    public const string c_OUTWORK_1_MESSAGE_KEY = "local_push_outwork_01_comment",
        c_OUTWORK_2_MESSAGE_KEY = "local_push_outwork_02_comment";
    public const string c_OUTWORK_3_MESSAGE_KEY = "local_push_outwork_03_comment";
    public const string c_OUTWORK_SPECIAL_MESSAGE_KEY = "local_push_special_outwork_comment";

    private static readonly (int Days, string Key)[] c_CALLBACKS =
        [(3, "local_push_3days_callback"), (7, "local_push_7days_callback"), (14, "local_push_14days_callback")];

    private readonly record struct Notification(long Time, string Title, string Message, Func<bool>? IsEnabled);

    public static KvLocalNotificationManager? I { get; private set; }

    public static void CancelAll()
    {
        if (KvUserData.I is null) return;
        LocalNotificationManager.CancelAll();
        LocalNotificationManager.CleanNotifiedNotification();
    }

    /// <summary>Replaces an earlier one of that key, in its place. It is kept in memory only.</summary>
    /// <param name="at">Unix seconds.</param>
    /// <param name="isEnabled">Asked at each pause.</param>
    public static void RegisterCustomNotification(string key, long at, string title, string message, Func<bool>? isEnabled)
    {
        if (I != null) Registered.All[key] = new(at, title, message, isEnabled);
    }

    public static void RemoveCustomNotification(string key) => Registered.All.Remove(key);

    public static string GetTitleKey(string messageKey) => messageKey + "_title";

    /// <summary>Empty while the table of constants cannot be read, and for a key that it lacks.</summary>
    public static string GetText(string messageKey) =>
        KvMasterManager.IsMasterDataExists(KvDef.eMASTERTABLE.CONST) && KvMasterManager.CanDecryption()
            ? KvMasterManager.GetMasterDataConst().GetValueOrDefault(messageKey)?.value ?? "" : "";

    protected override void OnCreated()
    {
        LocalNotificationManager.Initialize();
        I = this;
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnPaused(bool paused)
    {
        if (paused) Register();
        else CancelAll();
    }

    /// <summary>The device keeps only the first few, so the order matters.</summary>
    private static void Register()
    {
        if (KvUserData.I is null || KvTutorialManager.IsInTutorial()) return;
        var common = KvUserData.GetUserDataCommon();
        long now = KvDef.GetCurrentClientTime();
        if (KvLocalDataManager.Get(KvDef.KeyStaminaNotification, true) && common.Ap.Value < common.ApMax.Value)
            RegisterToDevice(c_STAMINA_RECOVERY_MESSAGE_KEY, common.apFullRecoveryTime - now);
        if (KvLocalDataManager.Get(KvDef.KeyLpNotification, true) && common.Lp.Value < common.LpMax.Value)
            RegisterToDevice(c_LP_RECOVERY_MESSAGE_KEY, common.lpFullRecoveryTime - now);
        foreach (var (days, key) in c_CALLBACKS) RegisterToDevice(key, days * TimeSpan.SecondsPerDay);
        foreach (var custom in Registered.All.Values.Where(x => x.Time > now && x.IsEnabled?.Invoke() != false))
            LocalNotificationManager.Register((int)(custom.Time - now), custom.Message, custom.Title);
    }

    private static void RegisterToDevice(string messageKey, long delaySec)
    {
        string title = GetText(GetTitleKey(messageKey));
        string message = GetText(messageKey);
        if (title.Length > 0 && message.Length > 0) LocalNotificationManager.Register((int)delaySec, message, title);
    }

    /// <summary>What other features want told. Idols stay away when their producer goes to the title and back.</summary>
    [KeptForPlayer]
    private static class Registered
    {
        public static readonly OrderedDictionary<string, Notification> All = [];
    }
}
