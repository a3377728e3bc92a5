/*
 * Shows the emblem and text of a mission-achieved dialog. OnCreated registers CbLoading as the
 * dialog's loading process, which EndLoading closes only after the sprite has been set, and
 * OnDestroyed unloads the sprite cache.
 */
namespace Troupe.Client;

/// <summary>Tells of missions achieved on the agency way, under the way's emblem.</summary>
public sealed class KvDialogAchieveZorviWayMission : KvDialogAchieveMission
{
    private const string c_ICON_PATH = "99_System/01_UI/Card_category_icon/label_way_icon.png";

    [Set] public Image? headerIcon;

    private readonly KvSpriteCache iconSpriteCache = new(c_ICON_PATH, true);

    protected override void OnCreated()
    {
        base.OnCreated();
        KvLoadingManager.SetLoadingProcessOnAwake(CbLoading);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        iconSpriteCache.Unload();
    }

    protected override string GetMissionAchievedText() =>
        KvLocalizeManager.Format(KvLocalizeCode.c_MISSION__DIALOG_ACHIEVED_ZORVI_WAY_MISSION);

    private void CbLoading() => iconSpriteCache.GetAsync(icon =>
    {
        // The sprite may arrive after the dialog is gone, when headerIcon must no longer be
        // touched.
        if (IsDestroyed) return;
        headerIcon?.Sprite = icon;
        headerIcon?.UseNativeSize();
        KvLoadingManager.EndLoading();
    });
}
