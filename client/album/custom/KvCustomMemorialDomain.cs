using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>
/// The one composed memorial that is open: its layout, the selection, the history and the backup of unsaved work. Views never
/// change the layout; they call this class, and draw anew on its two events.
/// </summary>
public static partial class KvCustomMemorialDomain
{
    public const string ScreenShotPath = "CustomMemorialShareScreenShot.png";
    public const int MaxPlaceableNum = KvCustomMemorialLayout.c_CAPACITY, MaxSnapshotNum = 500;

    public readonly record struct LayoutEventData(int? newPlacedItemIndex);

    public readonly record struct SelectEventData(bool justSelected);

    private static readonly List<KvCustomMemorialLayout> snapshots = [];
    private static KvCustomMemorialLayout initialLayout = new();
    private static Action<LayoutEventData>? onLayoutChanged;
    private static Action<SelectEventData>? onSelectedItemChanged;
    private static int targetUserCustomCardId;
    private static int? selectedItemIndex;
    private static byte[] takenTile = [];

    /// <summary>The snapshot that equals the layout; -1 for the initial one.</summary>
    private static int currentSnapshotIndex = -1;

    /// <summary>Null until the server has answered.</summary>
    public static KvResponseUserCustomMemorial? UserData { get; private set; }

    public static KvCustomMemorialLayout Layout { get; private set; } = new();

    public static bool Editable { get; private set; }

    /// <summary>Call it before asking for the screen.</summary>
    public static void Initialize(int userCustomCardId, bool allowEdit)
    {
        targetUserCustomCardId = userCustomCardId;
        Editable = allowEdit;
        Layout = new();
        initialLayout = new();
        currentSnapshotIndex = -1;
        selectedItemIndex = null;
        snapshots.Clear();
    }

    /// <summary>Only the choice of the card stays, so that the screen can be loaded anew.</summary>
    public static void Dispose()
    {
        Initialize(targetUserCustomCardId, Editable);
        UserData = null;
        onLayoutChanged = null;
        onSelectedItemChanged = null;
    }

    /// <summary>Where undoing ends; before the first edit it is also what is shown.</summary>
    public static void SetInitialLayout(KvCustomMemorialLayout layout)
    {
        initialLayout = layout;
        if (snapshots.Count == 0) Restore(layout);
    }

    public static void AddLayoutChangedAction(Action<LayoutEventData> action) => onLayoutChanged += action;

    public static void RemoveLayoutChangedAction(Action<LayoutEventData> action) => onLayoutChanged -= action;

    public static void AddSelectedItemChangedAction(Action<SelectEventData> action) => onSelectedItemChanged += action;

    public static void RemoveSelectedItemChangedAction(Action<SelectEventData> action) => onSelectedItemChanged -= action;

    // ---- the server --------------------------------------------------------------------------------------

    public static void RequestUserDataForEdit() => KvAPIManager.ReqAPI<KvResponseCustomMemorialEdit>(
        KvAPIDef.eAPITYPE.CUSTOM_MEMORIAL_EDIT, x => UserData = x.user, new KvRequestCustomMemorialEdit { id = targetUserCustomCardId });

    public static void RequestUserDataForBrowse() => KvAPIManager.ReqAPI<KvResponseCustomMemorialBrowse>(
        KvAPIDef.eAPITYPE.CUSTOM_MEMORIAL_BROWSE, x => UserData = x.user, new KvRequestCustomMemorialEdit { id = targetUserCustomCardId });

    public static void RequestSaveCurrentLayout(Action onCompleted)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.CUSTOM_MEMORIAL_SAVE, _ =>
        {
            DeleteBackup();
            KvCustomMemorialTile.Keep(targetUserCustomCardId, takenTile);
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            onCompleted();
        }, new KvRequestCustomMemorialSave { id = targetUserCustomCardId, layout = Layout.ToJsonText() });
    }

    /// <summary>The shelf shows it as soon as the server has what it shows, which is at once for who only looks.</summary>
    public static void SetTakenTile(byte[] picture)
    {
        takenTile = picture;
        if (!Editable) KvCustomMemorialTile.Keep(targetUserCustomCardId, takenTile);
    }

    // ---- the backup, once there are user data ------------------------------------------------------------

    public static void SaveCurrentLayoutAsBackup() => KvLocalDataManager.SaveUserClass(Layout, UserData!.GetBackupFileName());

    public static bool ExistBackup() => KvLocalDataManager.ExistsUserClassData(UserData!.GetBackupFileName());

    public static void DeleteBackup() => KvLocalDataManager.DeleteUserClass(UserData!.GetBackupFileName());

    /// <summary>Null when it is damaged; it is deleted then.</summary>
    public static KvCustomMemorialLayout? LoadBackup()
    {
        try
        {
            if (KvLocalDataManager.LoadUserClass<KvCustomMemorialLayout>(UserData!.GetBackupFileName()) is { } backup && backup.IsSound())
                return backup;
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException) { Log.Warning(e.Message); }
        DeleteBackup();
        return null;
    }
}
