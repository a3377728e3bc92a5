/*
 * Offers the held cards for one job and sends the chosen ones off on it. SetResponseData takes the
 * job and the running jobs and builds the entries; Init then empties the choice, and Arrange
 * filters and sorts the entries into the list that the cells read through SetItem. A click changes
 * the choice in ClickItem, after which ShowChoice brings the counts, the button and the marks in
 * line with it. CbDecide passes the card ids to KvScreenOutworkDomain.RequestStart.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>
/// The page on which up to five cards of different idols are chosen for a job. Each visit begins with none, and without filters; a chosen
/// card stays chosen when a filter hides it.
/// </summary>
public class KvScreenOutworkIdolSelectList : Component, IShowsHoldings
{
    private const int c_sMAX_CONDITION_TEXT_LENGTH = 30;

    [Set] public KvSwitchListItem mbrSwitchListItem;
    [Set] public KvScrollList scrollList;
    [Set] public KvButtonFast buttonSort, buttonDecide;
    [Set] public KvTicker tickerCondition;
    [Set] public Text textTitle, textSort, textCondition, textConditionCount, textSelectedCount;
    [Set] public SceneObject countArea, nothingPasses;

    /// <summary>In the order of choice.</summary>
    private readonly List<KvOutworkIdolDataSet> selected = [];
    private KvMasterOutwork targetOutwork = null!;
    /// <summary>
    /// Holds idols and not cards, so a second card of an idol who is away counts as away too.
    /// </summary>
    private HashSet<int?> away = [];
    /// <summary>
    /// The first list has all entries, the second those that pass the filter, in sorted order. A
    /// cell's index counts into the second.
    /// </summary>
    private List<KvOutworkIdolDataSet> outworkIdolDataSetsAll = [], outworkIdolDataSetsDisp = [];

    public static KvScreenOutworkIdolSelectList? I { get; private set; }

    /// <summary>Before the page is shown.</summary>
    public void SetResponseData(KvMasterOutwork pTargetOutwork, IEnumerable<KvScreenOutworkRunning?> pRunningOutworks)
    {
        var masters = KvMasterManager.GetMasterData<KvMasterCard>();
        away = [.. pRunningOutworks.SelectMany(job => job?.response.cardIds ?? []).Select(id => masters.GetValueOrDefault(id)?.characterId)];
        targetOutwork = pTargetOutwork;
        // Comes last because the entries are built from both fields set above.
        MakeEntries();
    }

    /// <summary>Whoever was chosen stays so.</summary>
    public void UpdateHoldings()
    {
        MakeEntries();
        // MakeEntries has built new objects, so each chosen entry is swapped for the new one of
        // the same card. Going place by place keeps the order of choice.
        for (int i = 0; i < selected.Count; i++)
            selected[i] = outworkIdolDataSetsAll.Find(entry => entry.GetUserCardID() == selected[i].GetUserCardID())!;
        Arrange();
        ShowChoice();
    }

    public void SetItem(int sIndex, KvScreenOutworkIdolSelectListItem pItem)
    {
        // An index past the end gives null, which empties the cell, and Mark then passes over it.
        pItem.Show(outworkIdolDataSetsDisp.ElementAtOrDefault(sIndex));
        Mark(pItem);
    }

    public void ClickItem(KvOutworkIdolDataSet pEntry)
    {
        // Removal is tried first, because a chosen card also counts as blocked by its own idol and
        // could not be let go otherwise. A card that was not chosen is added only if its idol is
        // free and there is room: with five chosen, a click on a sixth changes nothing.
        if (!selected.Remove(pEntry) && !IsBlocked(pEntry) && selected.Count < KvMasterOutwork.c_MAX_CARDS) selected.Add(pEntry);
        ShowChoice();
    }

    public static void HoldItem(KvFaceIcon pFaceIcon)
    {
        KvDialogIdolDetail.SetInputParam(pFaceIcon, new() { isZorviLiveConditionVisiable = false, isMarathonSpecialVisiable = false },
            true);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.DECK_EDIT_CHARA_DETAIL);
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        buttonSort.OnClickUp(CbSort);
        buttonDecide.OnClickUp(CbDecide);
        // Init runs at once here and again at each switch-in, so a later visit picks up the job
        // last given to SetResponseData.
        mbrSwitchListItem.OnSwitchInStart = Init;
        Init();
    }

    private void MakeEntries() =>
        outworkIdolDataSetsAll = [.. KvUserData.GetUserCards().cards.Where(card => !card.IsNotSet())
            .Select(card => new KvOutworkIdolDataSet(card, targetOutwork, away.Contains(card.GetMasterCard().characterId)))];

    private void Init()
    {
        selected.Clear();
        KvDialogOutworkIdolListSort.ResetChoices();
        textTitle.Content = targetOutwork.title;
        // A conditionCount of -1 stands for a job that asks for no fitting cards; the count is
        // then hidden.
        countArea.Active = targetOutwork.conditionCount != -1;
        tickerCondition.ShowLine(textCondition, targetOutwork.conditionText, c_sMAX_CONDITION_TEXT_LENGTH - 1);
        Arrange();
        ShowChoice();
    }

    private void Arrange()
    {
        var filter = (KvScreenIdolList.eFILTER)KvParamCache.s_OUTWORK_FILTER;
        var sort = (KvScreenIdolList.eSORT)KvParamCache.s_OUTWORK_SORT;
        var passing = outworkIdolDataSetsAll.Where(entry => KvScreenIdolList.Passes(entry, filter, KvParamCache.s_OUTWORK_UNIT_FILTER));
        outworkIdolDataSetsDisp = [.. KvScreenIdolList.Sort(passing, sort, KvParamCache.s_OUTWORK_ORDER == 0).Cast<KvOutworkIdolDataSet>()];
        textSort.Content = KvScreenIdolList.GetSortLabel(sort);
        nothingPasses.Active = outworkIdolDataSetsDisp.Count == 0;
        // The cells fetch their entries from the displayed list, so it must be complete before
        // Create.
        scrollList.itemNumPerGroup = outworkIdolDataSetsDisp.Count;
        scrollList.Create(0);
    }

    /// <summary>Her idol is away, or has been chosen already.</summary>
    private bool IsBlocked(KvOutworkIdolDataSet entry) =>
        entry.IsRunning || selected.Exists(other => other.GetCharacterID() == entry.GetCharacterID());

    private void Mark(KvScreenOutworkIdolSelectListItem item)
    {
        // IndexOf gives the place in the order of choice, from 0, or -1 for a card that is not
        // chosen. The mark for a fitting card appears only when the job counts them.
        if (item.Entry is { } entry)
            item.outworkFaceIcon.SetMarks(selected.IndexOf(entry), IsBlocked(entry), entry.IsRunning, countArea.Active && entry.Fits);
    }

    private void ShowChoice()
    {
        int fitting = selected.Count(entry => entry.Fits);
        textConditionCount.Content = $"{fitting}/{targetOutwork.conditionCount}";
        textSelectedCount.Content = $"{selected.Count}/{KvMasterOutwork.c_MAX_CARDS}";
        // At least one card is needed even when conditionCount is -1, where the second test always
        // passes. If the job asks for 3, five cards of which 2 fit leave the button off.
        buttonDecide.SetUsable(selected.Count > 0 && fitting >= targetOutwork.conditionCount);
        // Marks the other cells as well, since one choice blocks or frees other cards of the same
        // idol.
        scrollList.GetAllBelow<KvScreenOutworkIdolSelectListItem>(true).ForEach(Mark);
    }

    private void CbSort()
    {
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.OUTWORK_IDOL_LIST_SORT);
        // Only Arrange is handed over, so a new filter or order rebuilds the list and leaves the
        // choice alone.
        KvDialogOutworkIdolListSort.I?.SetOnDecideClicked(Arrange);
    }

    private void CbDecide() => KvScreenOutworkDomain.RequestStart(targetOutwork, [.. selected.Select(entry => entry.pUserCard!.cardId)]);
}
