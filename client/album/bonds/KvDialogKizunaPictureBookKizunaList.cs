namespace Troupe.Client;

/// <summary>All bonds of the picture book's idol, to choose one from.</summary>
public class KvDialogKizunaPictureBookKizunaList : Component
{
    /// <summary>A pointer that has travelled so far was dragging the list.</summary>
    private const float c_DRAG_ITEM_THRESHOLD = 25;

    private static readonly KvHandover<(int CharacterId, int PartnerId, Action<int>? OnSelected)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollGridFast kizunaScrollList;

    private int characterId, partnerId;
    private Action<int>? onItemSelected;
    private List<KvKizunaSet> kizunaSetList = [];
    private Vector2 cachedTapPosition;

    public static KvDialogKizunaPictureBookKizunaList? I { get; private set; }

    /// <param name="cbSelected">Gets the id of the partner who is chosen.</param>
    public static void SetInputParams(int sCharacterId, int sPartnerId, Action<int>? cbSelected) =>
        s_input.Leave((sCharacterId, sPartnerId, cbSelected));

    protected override void OnCreated()
    {
        I = this;
        (characterId, partnerId, onItemSelected) = s_input.Take();
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        kizunaSetList = [.. new KvKizunaSets(characterId, null).GetKizunaSetList().OrderBy(set => set.GetSubCharacter().keyId)];
        // The cells look up their pairs by index in kizunaSetList, so the list must be filled and
        // sorted before the grid is rebuilt.
        kizunaScrollList.Rebuild(kizunaSetList.Count);
        kizunaScrollList.theScrollRect!.Movement = ScrollMovement.Clamped;
    }

    protected override void OnFrame()
    {
        // Keeps where the press began, for SelectKizunaItem to compare with where it ended.
        if (Input.PointerPressed()) cachedTapPosition = Input.PointerPosition;
    }

    protected override void OnDestroyed() => I = null;

    public KvKizunaSet? GetKizunaSet(int sIndex) => kizunaSetList.ElementAtOrDefault(sIndex);

    /// <summary>
    /// Without an open dialog the first comparison is with null and fails, so I.partnerId is not
    /// reached.
    /// </summary>
    public static bool IsSelectedKizunaSet(KvKizunaSet pSet) =>
        pSet.GetMainCharacter().keyId == I?.characterId && pSet.GetSubCharacter().keyId == I.partnerId;

    public void SelectKizunaItem(int sIndex)
    {
        // A pointer that ends 15 across and 20 down from its press has moved exactly 25, which
        // already counts as a drag. Without a callback a click does nothing, and the dialog stays
        // open.
        if (Vector2.Distance(cachedTapPosition, Input.PointerPosition) >= c_DRAG_ITEM_THRESHOLD || onItemSelected is null) return;
        onItemSelected(kizunaSetList[sIndex].GetSubCharacter().masterCharacterId);
        thisDialog.CloseDialog();
    }
}
