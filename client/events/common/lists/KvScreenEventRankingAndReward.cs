/*
 * Shows three pages, for point rewards, ranking rewards and rankings, and switches between them by
 * buttons. Callers leave the first page, the way back and the event's kind in static handovers
 * before the screen opens; these are only peeked at, so they serve again on the next opening.
 * OnStarted builds the reward data manager, from which the header, the points and the rank are
 * filled. It depends on the marathon detail already being in the event container.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// The rewards for points and ranks and the rankings of the event that was entered last. Its inputs hold until they are set anew.
/// </summary>
public class KvScreenEventRankingAndReward : Component
{
    /// <summary>
    /// The values serve as indexes into the titles, the buttons and the switch list, so all of
    /// these must keep the same order. NONE has no page, title or button.
    /// </summary>
    public enum eLISTTYPE { POINTREWARD, RANKINGREWARD, RANKING, NONE }

    private const string c_NO_RANK_STRING = " - ";

    private static readonly string[] headerTitles = [c_MARATHON__POINT_REWARD, c_MARATHON__RANKING_REWARD, c_COMMON__RANKING_TITLE];

    private static readonly KvHandover<eLISTTYPE> s_defaultListType = new();
    private static readonly KvHandover<eSCREENPATHTYPE> s_backScreen = new(eSCREENPATHTYPE.MARATHON_TOP);
    private static readonly KvHandover<eEVENT_TYPE> s_eventType = new(eEVENT_TYPE.MARATHON);

    [Set] public Text userPointNumText, userRankingText;
    [Set] public KvSwitchList kvSwitchList;
    [Set] public KvButtonFast switchPointRewardButton, switchRankingRewardButton, switchRankingButton;
    [Set] public SceneObject titleContainer, rankingUi;
    [Set] public Image background;

    private KvEventRewardDataManager rewardDataManager = null!;
    private eLISTTYPE currentListType;

    /// <summary>
    /// Set from OnCreated until OnDestroyed and null otherwise, so users must allow for null. The
    /// data manager comes only with OnStarted.
    /// </summary>
    public static KvScreenEventRankingAndReward? I { get; private set; }

    private KvButtonFast[] PageButtons => [switchPointRewardButton, switchRankingRewardButton, switchRankingButton];

    /// <summary>The rankings then begin anew, too.</summary>
    public static void SetDefaultListType(eLISTTYPE type)
    {
        s_defaultListType.Leave(type);
        KvScreenEventRankingList.ForgetReturn();
    }

    public static void SetDefaultBackScreen(eSCREENPATHTYPE backScreen) => s_backScreen.Leave(backScreen);

    /// <param name="sEventId">Not needed for a marathon, which is always the one that was entered last.</param>
    /// <param name="eEventType">Only marathons have these lists; dramas on stage count as such.</param>
    public static void SetInputParameter(int sEventId, eEVENT_TYPE eEventType) => s_eventType.Leave(eEventType);

    public KvEventRewardDataManager GetRewardDataManager() => rewardDataManager;

    /// <param name="rank">0 for none.</param>
    public void SetRankText(int rank) => userRankingText.Content = rewardDataManager.IsAggregating()
        ? KvLocalizeManager.Format(c_MARATHON__AGGREGATING)
        : KvLocalizeManager.Format(c_MARATHON__RANK_TEXT, rank == 0 ? c_NO_RANK_STRING : $"{rank}");

    protected override void OnCreated()
    {
        I = this;
        // Chosen before the start, so that the switch list begins on the same page that the title
        // and buttons will show.
        currentListType = s_defaultListType.Peek();
        kvSwitchList.SetIndex((int)currentListType);
    }

    protected override void OnStarted()
    {
        var type = s_eventType.Peek();
        // Thrown before anything is built, as the manager below can serve marathons alone.
        if (!type.IsMarathon()) throw new NotSupportedException($"an event of kind {type} has no lists");
        var data = rewardDataManager = new KvMarathonEventRewardDataManager();
        KvSpriteManager.RequestSprite(KvEventContainer.I.LatestMarathonDetail!.marathon.episodeImagePath, background.Expect(), Object.Name);
        KvEventScreens.PlayBgm(this);
        // The position in PageButtons is the page's number: the third button, at 2, opens RANKING.
        foreach (var (page, button) in PageButtons.Index()) button.OnClickUp(() => SwitchList((eLISTTYPE)page));
        PageButtons.ToggleOnly((int)currentListType);
        // An event without rankings keeps only the point rewards.
        rankingUi.Active = switchRankingRewardButton.Object.Active = data.IsRanking();
        // While results are being counted the rankings are closed, but the ranking rewards can
        // still be read.
        switchRankingButton.Object.Active = data.IsRanking() && !data.IsAggregating();

        // The way back is read at the tap, so a screen set after this one opened still counts.
        var title = KvUIScreenTitle.Load(titleContainer, headerTitles[(int)currentListType], () => KvUIManager.ReqScreen(s_backScreen.Peek()),
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        // Reads the field when a switch starts, by which time SwitchList has put the new page
        // there.
        kvSwitchList.OnSwitchInStart = () => title.SetTitle(headerTitles[(int)currentListType]);
        bool isDrama = KvEventContainer.I.GetEventTop() == eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP;
        KvUIScreenHeader.Load(titleContainer, isDrama ? KvDef.eHEADER_TYPE.DramaOnStage_TOP : KvDef.eHEADER_TYPE.EVENT_TOP, LeaveForShop)
            .SetLiveLevel(data.GetLiveLevel(), data.GetLiveLevelExpRate(), data.IsMaxLiveLevel());
        KvGlobalMenu.Load(titleContainer, null, null);
        userPointNumText.Content = KvLocalizeManager.Format(c_MARATHON__POINT_TEXT, data.GetTotalPoint());
        SetRankText(data.GetRanking());
    }

    protected override void OnDestroyed() => I = null;

    private void LeaveForShop(Action cbLeave)
    {
        // Makes the present page the first one on return. This also forgets the rankings' place,
        // so it must come before KeepPlace, which would otherwise be undone.
        SetDefaultListType(currentListType);
        // There may be no ranking list below, and then there is no place to keep.
        Object.GetBelow<KvScreenEventRankingList>()?.KeepPlace();
        cbLeave();
    }

    private void SwitchList(eLISTTYPE listType)
    {
        // A tap on the present page, or during a switch, changes nothing, so field, buttons and
        // list stay in step.
        if (listType == currentListType || kvSwitchList.IsSwitching()) return;
        // Set before SwitchScreen, since the title's callback reads it.
        currentListType = listType;
        PageButtons.ToggleOnly((int)listType);
        kvSwitchList.SwitchScreen((int)listType);
    }
}
