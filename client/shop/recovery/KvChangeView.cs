/*
 * Shows a labelled number before and after a change, beside an icon. ShowItem and ShowRecovery
 * work out what to display and go through Show, while ShowShortage reduces the view to a single
 * number.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A number before and after, with what it counts.</summary>
public class KvChangeView : Component
{
    [Set] public Text label, before, after;
    [Set] public Image icon;
    [Set] public SceneObject arrow;

    public void Show(string name, int from, int to)
    {
        label.Content = name;
        before.ShowPlain(from);
        after.ShowPlain(to);
    }

    /// <summary>Only what is held, which is too little.</summary>
    public void ShowShortage(string name, int held)
    {
        // Both numbers are set to the held amount, then the first and the arrow are hidden, so the
        // warning colour falls on the one that remains.
        Show(name, held, held);
        before.Object.Active = arrow.Active = false;
        after.Color = KvShopViews.ColorOf(isWarning: true);
    }

    public void ShowItem(KvUserItem item, int used)
    {
        // The second number is what would be left: holding 5 and using 2 shows 5 and 3.
        Show(KvLocalizeManager.Format(c_COMMON__POSSESSION_NUM), item.GetQuantity(), item.GetQuantity() - used);
        item.GetMasterItems()?.GetSpriteIcon(icon.Expect());
    }

    internal void ShowRecovery(KvRecovery recovery, int from, int to)
    {
        Show(recovery.Name, from, to);
        icon.Sprite = Resources.Load<Sprite>(recovery.IsLp ? "Common/Icon/LivePower" : "Common/Icon/Stamina");
    }
}
