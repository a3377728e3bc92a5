/*
 * Shows one list under two tabs: lives whose data is here, to delete, and playable lives that lack
 * some, to download. The domain finds the ids for the open tab, the list keeps the ticks, and the
 * ticks decide what the buttons offer. The action hands the ticked ids to the domain, which asks
 * the player before a download, while a deletion is confirmed in a window opened here. Once either
 * is done, the list is built anew from what is then on the machine.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Deletes the data of songs to make room, or fetches them ahead of time.</summary>
public class KvDialogSongManagement : Component
{
    /// <summary>
    /// The values index c_CODES and arrive as tab numbers, so the three orders must agree. DELETE
    /// is 0 and therefore the tab that is open at first. MAX has no text.
    /// </summary>
    public enum eMANIPULATION_TYPE { DELETE, DOWNLOAD, MAX }

    /// <summary>The name of each tab and of its action.</summary>
    private static readonly string[] c_CODES = [c_SONGMANAGEMENT__DELETE, c_SONGMANAGEMENT__DOWNLOAD];

    [Set] public KvDialog dialog;
    [Set] public SceneObject liveDataListParentTransform, tabButtonParentTransform;
    [Set] public KvButtonFast buttonClose, buttonManipulate, buttonToggleAllSelection;
    [Set] public Text textManipulate, textToggleAllSelection;
    [Set] public Image imageToggleAllSelectionCheck;

    private KvDialogSongManagementDomain domain = null!;
    private eMANIPULATION_TYPE currentManipulation;
    private KvCommonLiveDataList? liveDataList;

    protected override void OnCreated()
    {
        domain = new();
        // The download tab draws on this answer and lists nothing before it; the delete tab does
        // not need it.
        KvLoadingManager.SetLoadingProcessOnAwake(() => domain.ReqAvailableMasterLives(() =>
        {
            if (!IsDestroyed) KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted()
    {
        buttonClose.OnClickUp(dialog.CloseDialog);
        buttonManipulate.OnClickUp(CbOnManipulate);
        buttonToggleAllSelection.OnClickUp(CbOnToggleAllSelection);
        KvCommonSwitchingTabs.CreateAndInitializeTabs(new(tabButtonParentTransform,
            Array.ConvertAll(c_CODES, code => KvLocalizeManager.Format(code)), tab => ChangeManipulation((eMANIPULATION_TYPE)tab)));
        RefreshUI();
    }

    protected override void OnDestroyed()
    {
        // The rows load their jackets through the songs, so the sprites are released there too,
        // which needs the song master data.
        if (!KvMasterManager.HasMasterData<KvMasterSong>()) return;
        foreach (var song in KvMasterManager.GetMasterData<KvMasterSong>().Values) song.UnloadAllSprites();
    }

    private bool HasSelectedLives() => liveDataList!.GetSelectedLives().Length > 0;

    private void ChangeManipulation(eMANIPULATION_TYPE eType)
    {
        // Building the list again would lose the ticks, so a tap on the open tab changes nothing.
        if (eType == currentManipulation) return;
        currentManipulation = eType;
        RefreshUI();
    }

    private void RefreshUI()
    {
        textManipulate.Content = KvLocalizeManager.Format(c_CODES[(int)currentManipulation]);
        RefreshLiveDataListUI();
    }

    /// <summary>The newest songs stand first, and nothing is selected.</summary>
    private void RefreshLiveDataListUI()
    {
        var lives = KvMasterManager.GetMasterData<KvMasterLive>();
        int[] ids = domain.FindLiveIdsByAssetExistence(currentManipulation == eMANIPULATION_TYPE.DELETE);
        // A higher id counts as newer: 3, 12 and 7 are listed as 12, 7, 3.
        var param = new KvCommonLiveDataListParam(liveDataListParentTransform, [.. ids.OrderDescending().Select(id => lives[id])],
            _ => RefreshButtonToggleAllSelectionUI());
        buttonToggleAllSelection.SetUsable(ids.Length > 0);
        if (liveDataList == null)
        {
            // Needed only the first time, since the list keeps its scroll stopper when it is
            // filled again.
            param.pPopupDialog = dialog;
            liveDataList = KvCommonLiveDataList.LoadAndCreate(param);
        }
        else liveDataList.Create(param);
        // Create drops the ticks without calling back, so the buttons are brought up to date here.
        RefreshButtonToggleAllSelectionUI();
    }

    /// <summary>The action, too, waits for a song that is ticked.</summary>
    private void RefreshButtonToggleAllSelectionUI()
    {
        // One tick is enough: with 1 of 5 ticked the button offers to deselect all, and pressing
        // it clears that one. All are selected only from none.
        bool hasAny = imageToggleAllSelectionCheck.Enabled = HasSelectedLives();
        buttonManipulate.SetUsable(hasAny);
        textToggleAllSelection.Content = KvLocalizeManager.Format(hasAny ? c_SONGMANAGEMENT__DESELECT_ALL : c_SONGMANAGEMENT__SELECT_ALL);
    }

    private void CbOnToggleAllSelection()
    {
        if (HasSelectedLives()) liveDataList!.DeselectAll();
        else liveDataList!.SelectAll();
        RefreshButtonToggleAllSelectionUI();
    }

    private void CbOnManipulate()
    {
        if (!HasSelectedLives()) return;
        var ids = liveDataList!.GetSelectedLives().Select(live => (int)live.keyId).ToList();
        if (currentManipulation == eMANIPULATION_TYPE.DOWNLOAD)
        {
            ids.ForEach(domain.AddDownloadList);
            // The list is refreshed only when the download has finished; until then it keeps its
            // rows and ticks.
            domain.DownloadAllAssetsInDownloadList(RefreshLiveDataListUI);
            return;
        }
        ids.ForEach(domain.AddDeleteList);
        KvDialogMessageWindow.SetCodes(c_SONGMANAGEMENT__CONFIRM_DELETE_TITLE, c_SONGMANAGEMENT__CONFIRM_DELETE_TEXT);
        KvDialogCommonWindowBase.AddButton(false, c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, () =>
        {
            KvDialogCommonWindowBase.Close();
            domain.DeleteAllAssetsInDeleteList();
            RefreshLiveDataListUI();
        });
        // After a cancel the ids would otherwise stay in the domain and be deleted along with the
        // next confirmed choice.
        KvDialogCommonWindowBase.SetOnPopDownEnd(domain.ClearDeleteList);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
