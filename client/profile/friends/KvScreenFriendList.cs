using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Friends, and the requests sent and received, on three pages. Page and place outlast a visit to a profile.</summary>
public class KvScreenFriendList : Component
{
    /// <summary>
    /// The number of a mode is its index in s_scrollPositions, so a new mode needs an entry there,
    /// in ResetParameter too, and a case in GetFriendList.
    /// </summary>
    public enum eDISPLAY_MODE { FRIEND, REQUESTING, REQUESTED }

    private static readonly KvHandover<eSCREENPATHTYPE> s_screenToBack = new(eSCREENPATHTYPE.MENU);

    [OfPlayer] private static int s_listIndex;
    [OfPlayer] private static float[] s_scrollPositions = [1, 1, 1];

    [Set] public KvSwitchList switchList;
    [Set] public SceneObject headerParent;
    [Set] public List<KvButtonFast> buttonListToggle = [];
    [Set] public KvButtonFast buttonSearchByID;
    [Set] public Text friendCountText, acceptCountText;

    /// <summary>
    /// Empty until FRIEND_GET is answered; the answer then replaces the whole object.
    /// </summary>
    private KvResponseFriend lists = new();

    public static KvScreenFriendList? I { get; private set; }

    /// <summary>Whoever comes from another feature calls this first.</summary>
    public static void ResetParameter()
    {
        // This sets the way back to MENU, so a caller that wants another one must call
        // SetInputParameter after ResetParameter, not before.
        SetInputParameter(eSCREENPATHTYPE.MENU);
        s_listIndex = 0;
        s_scrollPositions = [1, 1, 1];
    }

    public static void SetInputParameter(eSCREENPATHTYPE pScreenToBack) => s_screenToBack.Leave(pScreenToBack);

    /// <summary>The same friendships, in any order.</summary>
    public static bool IsFriendListEquals(IEnumerable<KvResponseFriendship> listA, IEnumerable<KvResponseFriendship> listB) =>
        listA.Select(x => x.id).ToHashSet().SetEquals(listB.Select(x => x.id));

    /// <summary>How far a page is scrolled; 1 is the top.</summary>
    internal static ref float ScrollPositionOf(eDISPLAY_MODE eListType) => ref s_scrollPositions[(int)eListType];

    public List<KvResponseFriendship> GetFriendList(eDISPLAY_MODE eListType) => eListType switch
    {
        eDISPLAY_MODE.FRIEND => lists.approvedFriendships,
        eDISPLAY_MODE.REQUESTING => lists.requestingFriendships,
        eDISPLAY_MODE.REQUESTED => lists.requestedFriendships,
        _ => throw new NotSupportedException($"{eListType}"),
    };

    /// <summary>Puts the friends in the order that <see cref="KvDialogFriendListSort"/> has saved, now and from now on.</summary>
    public void SortFriends()
    {
        // Set before the update, which reads it to decide whether to arrange. Lists that arrive
        // later are then arranged as well.
        KvParamCache.s_FRIEND_LIST_SORTED = true;
        UpdateFriendList(lists.approvedFriendships);
    }

    public void UpdateFriendList(List<KvResponseFriendship> pFriends)
    {
        // Pages see the arranged list, while the count below is taken from the list passed in.
        lists.approvedFriendships = KvParamCache.s_FRIEND_LIST_SORTED ? KvDialogFriendListSort.Arrange(pFriends) : pFriends;
        int level = KvUserData.GetUserDataCommon().Level.Value;
        var reached = KvMasterManager.GetMasterData<KvMasterLevel>().Values.FirstOrDefault(row => row.level == level);
        // With 12 friends and a limit of 50 this reads "12/50". If no row of the level table
        // matches the player's level, nothing follows the slash.
        friendCountText.Content = $"{pFriends.Count}/{reached?.friendsCountMax}";
    }

    protected override void OnCreated()
    {
        // Set first, because the pages reach the lists only through I.
        I = this;
        switchList.SetIndex(s_listIndex);
        KvLoadCounter.LoadOnAwake(this, loads => KvAPIManager.ReqAPI(eAPITYPE.FRIEND_GET,
            loads.Add<KvResponseFriend>(answer => lists = answer),
            new KvRequestFriend { user_id = KvDef.GetUserID() }));
    }

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(headerParent, KvLocalizeCode.c_COMMON__COLLEAGUE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.ZORVI_LIVE, null);
        KvGlobalMenu.Load(headerParent, null, null);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true,
            0, 0.3f);
        foreach (var (page, button) in buttonListToggle.Index()) button.OnClickUp(() => ShowPage(page));
        buttonListToggle.ToggleOnly(s_listIndex);
        buttonSearchByID.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.FRIEND_SEARCH));
        UpdateFriendList(lists.approvedFriendships);
        acceptCountText.ShowPlain(lists.requestedFriendships.Count);
        // The whole badge around the number is hidden when no request has been received, so a 0 is
        // not seen.
        acceptCountText.Object.Parent!.Active = lists.requestedFriendships.Count > 0;
    }

    protected override void OnDestroyed()
    {
        KvMedal.UnloadAllSprites();
        if (I == this) I = null;
    }

    private void ShowPage(int page)
    {
        // A tap during a switch is dropped, so that the marked button and the visible page cannot
        // part. A tap on the current page does nothing.
        if (switchList.IsSwitching() || page == s_listIndex) return;
        // Storing the page in the static index is what lets OnCreated open the same page on the
        // next visit.
        buttonListToggle.ToggleOnly(s_listIndex = page);
        switchList.SwitchScreen(page);
    }

    private void CbBack()
    {
        if (!switchList.IsSwitching()) KvUIManager.ReqScreen(s_screenToBack.Peek());
    }
}
