/*
 * Draws one custom item with either the idol's or the thing's set of controls, and places it when
 * tapped. SetCustomItemId picks the item and the set; Refresh then compares what the player owns
 * with what lies in the layout. Placing changes no view here: the domain's layout event leads the
 * tray back to Refresh.
 */
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>An entry of the tray; a tap places one more. An idol can stand in the picture once, with any of her faces.</summary>
public class KvCustomMemorialAddMenuScrollItem : Component
{
    private const int c_MAX_DISPLAYED = 9999;

    private static readonly Color c_GRAY = new(0.2f, 0.2f, 0.2f), c_RED = new(0.92156863f, 0.23921569f, 0.34509805f);

    [Set] public KvScrollItemFast scrollItem;
    [Set] public SceneObject idolUIParent, notIdolUIParent;
    [Set] public KvChibiCharaFaceIcon chibiCharaFaceIcon;
    [Set] public KvCustomMemorialItemIcon customItemIcon;
    [Set] public Text expressionNumText, remainingNumText;

    /// <summary>
    /// Null until SetCustomItemId, which must therefore come before Refresh or a tap.
    /// </summary>
    private KvMasterMemorialCustomItem item = null!;

    protected override void OnStarted()
    {
        chibiCharaFaceIcon.OnClickUp(Place);
        customItemIcon.OnClickUp(Place);
    }

    public void SetCustomItemId(int id)
    {
        item = KvMasterManager.GetMasterData<KvMasterMemorialCustomItem>()[id];
        // Refresh reads this flag again to tell idols from things.
        idolUIParent.Active = item.GetCustomItemType() == CustomItemType.Idol;
        notIdolUIParent.Active = !idolUIParent.Active;
        if (idolUIParent.Active) chibiCharaFaceIcon.LoadChibiChara(item.characterId);
        else customItemIcon.LoadThumbnail(id);
        Refresh();
    }

    public void Refresh()
    {
        var data = KvCustomMemorialDomain.UserData!;
        var layout = KvCustomMemorialDomain.Layout;
        // An idol is looked up by character, so any of her faces in the picture blocks the entry;
        // a thing is counted by its own id.
        if (idolUIParent.Active) ShowIdol(data.GetExpressions(item.characterId).Length, layout.ExistIdolItemPlacement(item.characterId));
        else ShowThing(data.GetQuantity((int)item.keyId), layout.GetItemPlacementCount((int)item.keyId));
    }

    private void ShowIdol(int faces, bool isInUse)
    {
        expressionNumText.Content = $"{faces}";
        chibiCharaFaceIcon.SetChibiCharaVisibleAsSilhouette(faces < 1);
        chibiCharaFaceIcon.SetUsingMaskVisible(isInUse);
        chibiCharaFaceIcon.SetInteractable(faces > 0 && !isInUse);
    }

    private void ShowThing(int owned, int placed)
    {
        // Owned 3 and placed 3 leave 0: a red "0" under the grey mask, and no taps. Owned 0 shows
        // the dash in grey and a silhouette instead. With 10000 left the text is "9999+".
        int left = owned - placed;
        remainingNumText.Content = owned < 1 ? "ー" : left > c_MAX_DISPLAYED ? $"{c_MAX_DISPLAYED}+" : $"{left}";
        remainingNumText.Color = owned < 1 || left > 0 ? c_GRAY : c_RED;
        customItemIcon.SetThumbnailVisibleAsSilhouette(owned < 1);
        customItemIcon.SetGrayOutMaskVisible(owned > 0 && left < 1);
        customItemIcon.SetInteractable(left > 0);
    }

    private void Place()
    {
        // A release after the entry was scrolled must not count as a tap.
        if (!scrollItem.IsMoved()) KvCustomMemorialDomain.PlaceItem((int)item.keyId);
    }
}
