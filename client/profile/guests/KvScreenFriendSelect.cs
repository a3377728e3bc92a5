namespace Troupe.Client;

/// <summary>The page of the agency live on which a guest is chosen among friends and supporters.</summary>
public class KvScreenFriendSelect : Component
{
    public enum eSORT { TOTAL, RARITY, CONDITION, FAN, IDLE_ID }

    [Flags]
    public enum eFILTER
    {
        ALL = 1, CONDITION_BEST = 2, CONDITION_GOOD = 4, CLASS_FRIEND = 8, CLASS_GUEST = 16, RARITY_SSR = 32, RARITY_SR = 64,
        RARITY_R = 128, RARITY_N = 256,
    }

    private const float c_fFACE_DURATION = 0.3f, c_fFADE_INTERVAL = 3, c_fFADE_EASE = 4;

    private static readonly eFILTER[] c_FILTER_GROUPS =
    [
        eFILTER.CONDITION_BEST | eFILTER.CONDITION_GOOD, eFILTER.CLASS_FRIEND | eFILTER.CLASS_GUEST,
        eFILTER.RARITY_SSR | eFILTER.RARITY_SR | eFILTER.RARITY_R | eFILTER.RARITY_N,
    ];

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvScrollList scrollList;
    [Set] public KvButtonFast buttonSort;
    [Set] public SceneObject emptyNotice;
    [Set] public Image imageJacket;
    [Set] public Text textMusicName, textDifficulty;

    private readonly KvValueAnimator fadeAnimatior = new();
    private List<KvFriendDataSet> candidates = [], friendSetList = [];
    private KvSongSet songSet = null!;
    private ZrDef.eDIFFICULTY currentDifficulty;
    private float fadeFrom = 1, restedSeconds;

    public static KvScreenFriendSelect? I { get; private set; }

    private static (int Sort, int Order) AskedOrder => (KvParamCache.s_FRIEND_SELECT_SORT, KvParamCache.s_FRIEND_SELECT_ORDER);

    /// <summary>Friends first, among them those whose idol is recommended, then the strongest.</summary>
    public static List<KvFriendDataSet> Rank(KvResponseZorviLiveGuests pGuests) =>
    [
        .. pGuests.friends.Select(x => new KvFriendDataSet(x, KvDef.eZORVI_LIVE_GUEST_CLASS.FRIEND))
            .Concat(pGuests.supporters.Select(x => new KvFriendDataSet(x, KvDef.eZORVI_LIVE_GUEST_CLASS.GUEST)))
            .OrderBy(x => x.eClass).ThenByDescending(x => x.eCondition).ThenByDescending(x => KeyOf(x, eSORT.TOTAL)),
    ];

    /// <summary>Those who have one of the chosen marks in each group of which any is chosen.</summary>
    public static List<KvFriendDataSet> Filter(List<KvFriendDataSet> pGuests, eFILTER eFilter) =>
        pGuests.FindAll(guest => c_FILTER_GROUPS.All(group => (eFilter & group) == 0 || (eFilter & group & MarksOf(guest)) != 0));

    /// <summary>In the order asked for; IDLE_ID leaves the one that they have.</summary>
    public static List<KvFriendDataSet> Sort(List<KvFriendDataSet> pGuests, eSORT eSort, bool bDescending) =>
        [.. pGuests.OrderBy(guest => (bDescending ? -1 : 1) * KeyOf(guest, eSort))];

    private static int KeyOf(KvFriendDataSet pGuest, eSORT eSort) => eSort switch
    {
        eSORT.TOTAL => pGuest.GetVocal() + pGuest.GetDance() + pGuest.GetVisual(),
        eSORT.RARITY => pGuest.pMaster?.rarity ?? 0,
        eSORT.CONDITION => (int)pGuest.eCondition,
        eSORT.FAN => pGuest.pUserCharacter.fansCount,
        _ => 0,
    };

    private static eFILTER MarksOf(KvFriendDataSet pGuest) => (eFILTER)((int)eFILTER.RARITY_N >> KeyOf(pGuest, eSORT.RARITY))
        | (pGuest.IsFriend() ? eFILTER.CLASS_FRIEND : eFILTER.CLASS_GUEST)
        | (pGuest.eCondition == KvDef.eZORVI_LIVE_CONDITION.GOOD ? eFILTER.CONDITION_GOOD : 0);

    /// <summary>Lists all the guests for a live; song and difficulty are only handed on with the chosen one.</summary>
    public void SetResponseData(KvSongSet pSongSet, ZrDef.eDIFFICULTY eCurrentDifficulty, KvResponseZorviLiveGuests pGuests,
        Action? cbFinished)
    {
        songSet = pSongSet;
        currentDifficulty = eCurrentDifficulty;
        imageJacket.Sprite = pSongSet.pJacketSprite;
        textMusicName.Content = pSongSet.pMaster.title;
        textDifficulty.Content = KvDef.GetSongDifficultyString(eCurrentDifficulty);
        textDifficulty.Color = KvDef.GetSongDifficultyTextColor(eCurrentDifficulty);
        candidates = Rank(pGuests);
        // (0, 0) means that the player has chosen no order yet: the best guests stay first.
        if (AskedOrder != (0, 0)) Arrange();
        ShowRows();
        cbFinished?.Invoke();
    }

    public void SetListItem(int sScrollItemIndex, KvScreenFriendSelectScrollItem pItem)
    {
        if (sScrollItemIndex >= 0) pItem.SetFriendSet(friendSetList[sScrollItemIndex]);
    }

    public void CbFriendSelect(KvFriendDataSet pFriendSet)
    {
        KvScreenZorviLiveDeckSelect.SetInputParam(songSet, currentDifficulty, pFriendSet);
        switchListItem.SwitchScreen(-1);
    }

    public bool IsFadeEnd() => fadeAnimatior.IsEnd();

    /// <summary>How much the rows show of their first group; it goes to and fro between 1 and 0.</summary>
    public float GetFadeValue() => IsFadeEnd() ? fadeFrom : fadeAnimatior.GetResultFloat();

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted() => buttonSort.OnClickUp(CbOpenSortDialog);

    protected override void OnFrame()
    {
        if (!IsFadeEnd()) fadeAnimatior.MainUpdate();
        else if ((restedSeconds += Time.Delta) >= c_fFADE_INTERVAL)
        {
            fadeAnimatior.Animate(fadeFrom, 1 - fadeFrom, c_fFACE_DURATION, KvAnimPlayer.eEASETYPE.EASE_OUT, c_fFADE_EASE);
            fadeFrom = 1 - fadeFrom;
            restedSeconds = 0;
        }
    }

    private void CbOpenSortDialog()
    {
        var before = AskedOrder;
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.FRIEND_SELECT_SORT);
        KvDialogFriendSelectSort.I?.SetOnDecideClicked(() =>
        {
            // Who only filters keeps the order that she sees.
            if (AskedOrder != before) Arrange();
            ShowRows();
        });
    }

    private void Arrange() =>
        candidates = Sort(candidates, (eSORT)KvParamCache.s_FRIEND_SELECT_SORT, KvParamCache.s_FRIEND_SELECT_ORDER != 0);

    private void ShowRows()
    {
        friendSetList = Filter(candidates, (eFILTER)KvParamCache.s_FRIEND_SELECT_FILTER);
        emptyNotice.Active = friendSetList.Count == 0;
        scrollList.itemNumPerGroup = friendSetList.Count;
        scrollList.Create(0);
    }
}
