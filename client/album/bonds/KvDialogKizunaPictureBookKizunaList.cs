namespace Troupe.Client;

/// <summary>All bonds of the picture book's idol, to choose one from.</summary>
public class KvDialogKizunaPictureBookKizunaList : Component
{
    /// <summary>A pointer that has travelled so far was dragging the list.</summary>
    private const float c_DRAG_ITEM_THRESHOLD = 25;

    private static int s_CHARACTER_ID, s_PARTNER_ID;
    private static Action<int>? s_ON_ITEM_SELECTED;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollGridFast kizunaScrollList;

    private List<KvKizunaSet> kizunaSetList = [];
    private Vector2 cachedTapPosition;

    public static KvDialogKizunaPictureBookKizunaList? I { get; private set; }

    /// <param name="cbSelected">Gets the id of the partner who is chosen.</param>
    public static void SetInputParams(int sCharacterId, int sPartnerId, Action<int>? cbSelected) =>
        (s_CHARACTER_ID, s_PARTNER_ID, s_ON_ITEM_SELECTED) = (sCharacterId, sPartnerId, cbSelected);

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        kizunaSetList = [.. new KvKizunaSets(s_CHARACTER_ID, null).GetKizunaSetList().OrderBy(set => set.GetSubCharacter().keyId)];
        kizunaScrollList.Rebuild(kizunaSetList.Count);
        kizunaScrollList.theScrollRect!.Movement = ScrollMovement.Clamped;
    }

    protected override void OnFrame()
    {
        if (Input.PointerPressed()) cachedTapPosition = Input.PointerPosition;
    }

    protected override void OnDestroyed()
    {
        s_CHARACTER_ID = 0;
        s_ON_ITEM_SELECTED = null;
        I = null;
    }

    public KvKizunaSet? GetKizunaSet(int sIndex) => kizunaSetList.ElementAtOrDefault(sIndex);

    public static bool IsSelectedKizunaSet(KvKizunaSet pSet) =>
        pSet.GetMainCharacter().keyId == s_CHARACTER_ID && pSet.GetSubCharacter().keyId == s_PARTNER_ID;

    public void SelectKizunaItem(int sIndex)
    {
        if (Vector2.Distance(cachedTapPosition, Input.PointerPosition) >= c_DRAG_ITEM_THRESHOLD || s_ON_ITEM_SELECTED is null) return;
        s_ON_ITEM_SELECTED(kizunaSetList[sIndex].GetSubCharacter().masterCharacterId);
        thisDialog.CloseDialog();
    }
}
