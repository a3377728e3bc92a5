/*
 * Shows in one cell the medal that stands at the cell's index in the screen's current list. The
 * grid reports a new index to Show, which keeps the medal in medalData for the badge and the
 * button. A press opens the medal dialog, with a select button only if the player has the medal.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A cell among all medals. It shows one after another as the grid moves.</summary>
public class KvScrollMedalGridItem : Component
{
    [Set] public KvScrollItemFast thisItem;
    [Set] public KvMedal medal;
    [Set] public SceneObject medalObject, badge;
    [Set] public KvButtonFast button;

    private KvMasterMedals? medalData;

    /// <summary>
    /// Needs a living medal screen, as cells have no data of their own.
    /// </summary>
    private static KvScreenMedalSetting Screen => KvScreenMedalSetting.I!;

    public void UpdateBadge() => badge.Active = medalData is not null && Screen.CheckMedalIsConfigured((int)medalData.keyId) >= 0;

    protected override void OnStarted()
    {
        thisItem.cb_OnItemIndexChanged = Show;
        // The callback is set only now, so the index that the item already has is shown by hand.
        Show(thisItem.itemIndex);
        button.OnClickUp(() =>
        {
            // A press while the item counts as moved belongs to scrolling, and an empty cell has
            // nothing to open.
            if (thisItem.IsMoved() || medalData is null) return;
            // The slot is -1 in both cases, since nothing is taken off from here.
            KvDialogMedalSetting.Open(Screen.CheckMedalAchieved((int)medalData.keyId)
                ? new(-1, KvLocalizeManager.Format(c_MEDAL__DIALOG_TITLE), medalData,
                    OpenMedalDialogParam.ButtonDisplayType.DISPLAY_SELECT_BUTTON)
                : new(-1, KvLocalizeManager.Format(c_MEDAL__DIALOG_TITLE_NOT_ACHIEVED), medalData,
                    OpenMedalDialogParam.ButtonDisplayType.NON_BUTTON));
        });
    }

    private void Show(int index)
    {
        medalData = Screen.GetCurrentMedal(index);
        medalObject.Active = medalData is not null;
        if (medalData is not null) Screen.Show(medal, medalData);
        UpdateBadge();
    }
}
