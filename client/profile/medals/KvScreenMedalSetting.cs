/*
 * Lists the medals of one tab and sort in a grid, beside the slots of the medals that are worn.
 * OnCreated asks for the player's medals and for the sprites, and OnStarted fills the slots from
 * that answer and makes the first list. Tab and sort buttons lead to List, which rebuilds
 * currentMedalList; the grid's cells then read it by index through I. Choosing a medal changes
 * slots and badges but not the list. UpdateHoldings fetches the player's medals again and lists
 * with the tab and sort in force.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The two medals that the player wears, over all that there are. Of the time-limited ones only hers are listed.</summary>
public class KvScreenMedalSetting : Component, IShowsHoldings
{
    /// <summary>
    /// MAX is no sort of its own but the count of the others, by which the sort button wraps round.
    /// </summary>
    private enum eSORTTYPE { ALL, ACHIEVED, NOT_ACHIEVED, MAX }

    /// <summary>In the order of the medals' categories.</summary>
    private enum eDISPLAYTYPE { REGUALR, TIMELIMIT }

    /// <summary>
    /// Indexed by eSORTTYPE, so both must keep the same order.
    /// </summary>
    private static readonly string[] c_SORT_CODES = [c_MEDAL__SORT_TYPE__ALL, c_MEDAL__SORT_TYPE__ACHIEVE, c_MEDAL__SORT_TYPE__NOT_ACHIEVE];

    private static readonly KvHandover<eSCREENPATHTYPE> s_prevScreenPath = new(eSCREENPATHTYPE.MENU);

    [Set] public KvConfiguredMedal[] configuredMedals = [];
    [Set] public KvButtonFast sortButton, switchRegularButton, switchTimeLimitedButton;
    [Set] public Text sortText, medalCountText;
    [Set] public KvScrollGridFast scrollGrid;
    [Set] public SceneObject emptyNotice;

    private KvResponseUserMedals responseUserMedal = new();
    private List<KvMasterMedals> currentMedalList = [];
    /// <summary>
    /// Kept, with sortState, so that UpdateHoldings can repeat the same list.
    /// </summary>
    private eDISPLAYTYPE displayState;
    private eSORTTYPE sortState;

    public static KvScreenMedalSetting? I { get; private set; }

    /// <summary>Where the back button leads.</summary>
    public static void SetPrevScreen(eSCREENPATHTYPE eScreen) => s_prevScreenPath.Leave(eScreen);

    /// <summary>
    /// Null past the end of the list, which a cell takes as its sign to hide.
    /// </summary>
    public KvMasterMedals? GetCurrentMedal(int sIndex) => currentMedalList.ElementAtOrDefault(sIndex);

    public bool CheckMedalAchieved(int sMedalId) => responseUserMedal.ContainsKey(sMedalId);

    /// <summary>
    /// Zero for a medal that the player does not have.
    /// </summary>
    public int GetResponseMedalNum(int sMedalId) => Array.Find(responseUserMedal.medals, medal => medal.id == sMedalId)?.num ?? 0;

    /// <summary>The slot that holds it, or -1.</summary>
    public int CheckMedalIsConfigured(int sMedalId) => Array.FindIndex(configuredMedals, slot => slot.medalId == sMedalId);

    /// <summary>With the player's number, or dark and locked.</summary>
    public void Show(KvMedal pWidget, KvMasterMedals pMaster)
    {
        pWidget.SetData(pMaster, KvMedal.MedalType.Normal, null);
        // A null master hides the number, so a medal not yet earned shows none.
        bool isAchieved = CheckMedalAchieved((int)pMaster.keyId);
        // The server counts only for medals that she has.
        pWidget.SetRank(isAchieved ? pMaster : null, GetResponseMedalNum((int)pMaster.keyId));
        // Must follow SetData, which turns the overlap animation on for an animated medal; for one
        // not achieved this turns it off again.
        pWidget.SetAchieved(isAchieved);
    }

    /// <summary>On the screen only; the dialog saves.</summary>
    public void SelectMedal(int sMedalId, int sSlot)
    {
        // The slot changes first, because each cell works out its badge from the slots' medal ids.
        // An id of 0 empties the slot.
        configuredMedals[sSlot].SetConfiguredMedal(sMedalId);
        scrollGrid.GetAllBelow<KvScrollMedalGridItem>().ForEach(cell => cell.UpdateBadge());
    }

    /// <inheritdoc cref="SelectMedal"/>
    public void UnSelectMedal(int sSlot) => SelectMedal(0, sSlot);

    /// <summary>A medal may have come.</summary>
    public void UpdateHoldings() => KvAPIManager.ReqAPI<KvResponseUserMedals>(eAPITYPE.GET_USER_MEDAL, answer =>
    {
        responseUserMedal = answer;
        // The answer can come after the screen is gone, and then there are no widgets left to
        // fill.
        if (!IsDestroyed) List(displayState, sortState);
    }, new KvRequestGeneric());

    protected override void OnCreated()
    {
        I = this;
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            KvAPIManager.ReqAPI(eAPITYPE.GET_USER_MEDAL, loads.Add<KvResponseUserMedals>(answer => responseUserMedal = answer),
                new KvRequestGeneric());
            // Each sprite joins the counted loads; OnDestroyed unloads them together.
            foreach (var medal in KvMasterManager.GetMasterData<KvMasterMedals>().Values) medal.GetSpriteAsync(loads.Add<Sprite?>());
        });
    }

    protected override void OnStarted()
    {
        // Opening the screen puts out the sign that a new medal has been achieved.
        KvLocalDataManager.Set(KvDef.KeyNewMedalAchieved, false, KvDef.NamespaceMypageBatchFlags);
        KvLocalDataManager.Save(KvDef.NamespaceMypageBatchFlags);
        KvUIScreenTitle.Load(Object, c_MEDAL__TITLE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.STANDARD, null);
        KvGlobalMenu.Load(Object, null, null);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true,
            0, 0.3f);

        // A slot finds its medal by its own configuredIndex, not by its place in the array. An
        // index past the server's ids gives 0, the empty slot.
        foreach (var slot in configuredMedals)
            slot.SetConfiguredMedal(responseUserMedal.configuredMedalIds.ElementAtOrDefault(slot.configuredIndex));
        switchRegularButton.OnClickUp(() => List(eDISPLAYTYPE.REGUALR, eSORTTYPE.ALL));
        switchTimeLimitedButton.OnClickUp(() => List(eDISPLAYTYPE.TIMELIMIT, eSORTTYPE.ALL));
        // Goes round the three sorts: ALL (0) to ACHIEVED (1) to NOT_ACHIEVED (2), then (2 + 1) %
        // 3 = 0, ALL again.
        sortButton.OnClickUp(() => List(eDISPLAYTYPE.REGUALR, (eSORTTYPE)((int)(sortState + 1) % (int)eSORTTYPE.MAX)));
        List(eDISPLAYTYPE.REGUALR, eSORTTYPE.ALL);
    }

    protected override void OnDestroyed()
    {
        KvMedal.UnloadAllSprites();
        // A newer screen may have put itself here already, and its reference must stay.
        if (I == this) I = null;
    }

    private void List(eDISPLAYTYPE tab, eSORTTYPE sort)
    {
        bool IsHers(KvMasterMedals medal) => CheckMedalAchieved((int)medal.keyId);
        // The tab's number is compared with the category itself, so the enum's values must match
        // the master data. ofTab is kept apart from the sorted list because the count below needs
        // the whole tab.
        var ofTab = KvMasterManager.GetMasterData<KvMasterMedals>()
            .Values.Where(medal => medal.category == (int)tab && (tab == eDISPLAYTYPE.REGUALR || IsHers(medal)))
            .OrderByDescending(medal => medal.priority).ToList();
        // For NOT_ACHIEVED the right side is false, so the medals that she lacks remain.
        currentMedalList = ofTab.FindAll(medal => sort == eSORTTYPE.ALL || IsHers(medal) == (sort == eSORTTYPE.ACHIEVED));

        // The buttons stand in the order of eDISPLAYTYPE, whose value picks the one to mark.
        new[] { switchRegularButton, switchTimeLimitedButton }.ToggleOnly((int)(displayState = tab));
        sortButton.SetUsable(tab == eDISPLAYTYPE.REGUALR);
        sortText.Content = KvLocalizeManager.Format(c_SORT_CODES[(int)(sortState = sort)]);
        // Counts over the tab, whatever the sort: with 12 of 40 medals achieved, it gives 12 and
        // 40 under each sort.
        medalCountText.Content = KvLocalizeManager.Format(c_MEDAL__ACHIEVED_COUNT, ofTab.Count(IsHers), ofTab.Count);
        emptyNotice.Active = currentMedalList.Count == 0;
        // List and count must be ready before Create, since the cells ask for their medals by
        // index.
        scrollGrid.itemNumPerGroup = currentMedalList.Count;
        scrollGrid.Create(0);
    }

    private static void CbBack()
    {
        var screen = s_prevScreenPath.Peek();
        // The profile needs its input again: by user id it is fetched anew, and its own back
        // button then leads to the menu.
        if (screen == eSCREENPATHTYPE.PRODUCER) KvScreenProducer.SetInputParam(KvDef.GetUserID(), eSCREENPATHTYPE.MENU);
        KvUIManager.ReqScreen(screen);
    }
}
