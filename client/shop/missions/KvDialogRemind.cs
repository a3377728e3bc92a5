/*
 * Opens a reminder picture at most once per id, as long as the local mark is kept. TryOpenDialog
 * checks the mark, leaves the id for the dialog, requests it and saves the mark. OnCreated then
 * takes the id, finds its picture and loads it, and OnDestroyed unloads it.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>A picture that tells of the missions for beginners, or for players who came back. Each is shown once.</summary>
public class KvDialogRemind : Component
{
    public const string LocalFileNameSpace = "REMIND";
    public const int BeginnerMissionId = -1, ComebackMissionId = -2;

    private static readonly Dictionary<int, string> PicturePaths = new()
    {
        [BeginnerMissionId] = "99_System/01_UI/BeginnerMission/remind.png",
        [ComebackMissionId] = "99_System/01_UI/ComebackMission/remind.png",
    };

    private static readonly KvHandover<int> s_id = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Image picture;

    private KvSpriteCache? pictureSpriteCache;

    /// <summary>False when this reminder has been asked for before.</summary>
    public static bool TryOpenDialog(int id)
    {
        // The invariant culture keeps the key the same on every device setting: the minus sign of
        // -1 can differ between cultures, and the mark would then not be found.
        string key = FormattableString.Invariant($"{id}");
        if (KvLocalDataManager.Get(key, false, LocalFileNameSpace)) return false;
        s_id.Leave(id);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.REMIND);
        // The mark is set when the dialog is asked for, not when it is closed, so a second call
        // returns false even while the first is still opening.
        KvLocalDataManager.Set(key, true, LocalFileNameSpace);
        KvLocalDataManager.Save(LocalFileNameSpace);
        return true;
    }

    protected override void OnCreated()
    {
        // An id without a picture starts no loading, so there is none to end.
        if (!PicturePaths.TryGetValue(s_id.Take(), out string? path)) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() => (pictureSpriteCache = new(path, true)).GetAsync(sprite =>
        {
            if (IsDestroyed) return;
            picture.Sprite = sprite;
            KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted() => closeButton.OnClickUp(dialog.CloseDialog);

    protected override void OnDestroyed() => pictureSpriteCache?.Unload();
}
