/*
 * Connects the album's filter, sort and order buttons to KvDialogSortBase and stores the choice in
 * KvParamCache, where KvScreenAlbum reads it when it lists its cards. The callback for closing
 * must be left before the dialog is requested, since OnCreated takes it.
 */
namespace Troupe.Client;

/// <summary>Which rarities the album shows, and in what order.</summary>
public class KvDialogAlbumSort : KvDialogSortBase
{
    private static readonly KvHandover<Action?> s_onClosed = new();

    [Set] public KvButtonFast buttonFilterAllType, buttonFilterSSR, buttonFilterSR, buttonFilterR, buttonFilterN;
    [Set] public KvButtonFast buttonSortRarity, buttonSortDate, buttonOrderAsc, buttonOrderDesc;

    private Action? onClosed;

    /// <summary>Runs whichever button has closed the dialog.</summary>
    public static void SetOnDialogCloseAction(Action? cbClosed) => s_onClosed.Leave(cbClosed);

    protected override void OnCreated() => onClosed = s_onClosed.Take();

    protected override void OnStarted()
    {
        // The lists are filled before SetEvents and InitConditions are called. Filter and sort
        // buttons stand in the order of the members of eFILTER and eSORT.
        filterButtonList.AddRange(buttonFilterAllType, buttonFilterSSR, buttonFilterSR, buttonFilterR, buttonFilterN);
        sortButtonList.AddRange(buttonSortRarity, buttonSortDate);
        orderButtonList.AddRange(buttonOrderAsc, buttonOrderDesc);
        SetEvents();
        InitConditions(KvParamCache.s_ALBUM_FILTER, KvParamCache.s_ALBUM_SORT, KvParamCache.s_ALBUM_ORDER);
        thisDialog.SetOnPopDownEnd(onClosed);
    }

    protected override void CbSaveConditions()
    {
        KvParamCache.s_ALBUM_FILTER = filter;
        KvParamCache.s_ALBUM_SORT = sort;
        KvParamCache.s_ALBUM_ORDER = order;
    }
}
