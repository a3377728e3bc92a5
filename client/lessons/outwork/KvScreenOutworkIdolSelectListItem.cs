namespace Troupe.Client;

/// <summary>A cell of the choice of cards. It shows one entry after another as the list moves.</summary>
public class KvScreenOutworkIdolSelectListItem : Component
{
    /// <summary>A finger that has gone further than this is scrolling and not holding.</summary>
    private const float c_fDragDistance = 50;

    [Set] public KvScrollItemFast item;
    [Set] public KvOutworkFaceIcon outworkFaceIcon;

    private Vector2 dragStartPos;

    public KvOutworkIdolDataSet? Entry { get; private set; }

    /// <summary>Null for the odd cell in the last column.</summary>
    public void Show(KvOutworkIdolDataSet? pEntry)
    {
        Entry = pEntry;
        outworkFaceIcon.SetCardData(pEntry?.pUserCard);
    }

    protected override void OnStarted()
    {
        var list = KvScreenOutworkIdolSelectList.I!;
        var icon = outworkFaceIcon.LoadFaceIcon();
        icon.buttonFaceIcon.OnClickDown(() => dragStartPos = Input.PointerPosition);
        icon.SetClickUp(() =>
        {
            if (item.IsMoved() || KvUIManager.IsDialogExistOnScreen()) return;
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
            list.ClickItem(Entry!);
        });
        icon.SetHold(() =>
        {
            if (!item.IsMoved() || Vector2.Distance(dragStartPos, Input.PointerPosition) <= c_fDragDistance)
                KvScreenOutworkIdolSelectList.HoldItem(icon);
        });
        item.cb_OnItemIndexChanged = index => list.SetItem(index, this);
        list.SetItem(item.itemIndex, this);
    }
}
