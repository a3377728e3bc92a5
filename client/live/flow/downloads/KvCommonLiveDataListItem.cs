/*
 * Draws the live at its scroll item's index and keeps no tick of its own, but asks the list for
 * it. Initialize must come first, as it sets the callbacks; from then on a change of index redraws
 * the whole row.
 */
namespace Troupe.Client;

/// <summary>A row of a <see cref="KvCommonLiveDataList"/>: jacket, title, singers and the tick.</summary>
public class KvCommonLiveDataListItem : Component
{
    [Set] public KvScrollItemFast scrollItem;
    [Set] public KvButtonFast buttonSelect;
    [Set] public KvTicker tickerSongName;
    [Set] public Text textSongName, textArtistName;
    [Set] public Image imageLiveJacket, imageCheck;

    private KvCommonLiveDataListItemParam mbrList = null!;
    private KvMasterLive? mbrCurrentLive;

    public void Initialize(KvCommonLiveDataListItemParam pParam)
    {
        mbrList = pParam;
        buttonSelect.Clear();
        buttonSelect.OnClickUp(() =>
        {
            // A touch that scrolled the list is no choice. The index is read at the tap, because
            // scrolling gives the row another one.
            if (!scrollItem.IsMoved()) pParam.pOnClicked(scrollItem.itemIndex);
        });
        scrollItem.cb_OnItemIndexChanged = CbOnIndexChanged;
        CbOnIndexChanged(scrollItem.itemIndex);
    }

    public void RefreshCheckBoxUI() => imageCheck.Object.Active = mbrList.pGetSelectionState(scrollItem.itemIndex);

    private void CbOnIndexChanged(int sIndex)
    {
        var live = mbrCurrentLive = mbrList.pGetMasterLive(sIndex);
        var song = KvMasterManager.GetMasterData<KvMasterSong>()[live.songId];
        textSongName.Content = song.title;
        textArtistName.Content = song.artist;
        tickerSongName.SetTickerMode(KvTicker.eTickerMode.Auto);
        imageLiveJacket.Enabled = false;
        song.GetSpriteJacket(sprite =>
        {
            // The jacket may come late: if the row has gone from live 3 to live 12 meanwhile, the
            // sprite of 3 is dropped.
            if (!IsDestroyed && mbrCurrentLive == live)
            {
                imageLiveJacket.Sprite = sprite;
                imageLiveJacket.Enabled = sprite != null;
            }
        });
        RefreshCheckBoxUI();
    }
}
