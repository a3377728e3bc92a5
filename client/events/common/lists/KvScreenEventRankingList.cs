namespace Troupe.Client;

/// <summary>
/// The four rankings. Each is fetched when it is first shown. Who goes to a ranker's profile or to the shop comes back to the same tab
/// and row.
/// </summary>
public class KvScreenEventRankingList : Component
{
    public enum eRANKINGTYPE { MYRANK, TOPRANK, REWARDRANK, FRIENDRANK }

    /// <summary>Where a visit that leads to a profile or to the shop has left off.</summary>
    [OfPlayer] private static (eRANKINGTYPE Tab, int Row)? s_returnTo;

    [Set] public KvButtonFast myRankButton, topRankButton, rewardRankButton, friendRankButton;
    [Set] public KvScrollList thisScrollList;
    [Set] public SceneObject noListAlertObject;
    [Set] public Text noListAlertText;

    private readonly Dictionary<eRANKINGTYPE, List<KvResponseEventRanker>> fetched = [];
    private eRANKINGTYPE currentRankingType;
    private int latestCurrentRankerIndex = -1;

    private KvButtonFast[] Tabs => [myRankButton, topRankButton, rewardRankButton, friendRankButton];

    /// <summary>Null until they have been fetched.</summary>
    public List<KvResponseEventRanker>? GetCurrentRankers() => fetched.GetValueOrDefault(currentRankingType);

    /// <summary>For a way in that does not lead back from there.</summary>
    internal static void ForgetReturn() => s_returnTo = null;

    internal void KeepPlace() => s_returnTo = (currentRankingType, thisScrollList.GetFirstIndex() + 1);

    protected override void OnStarted()
    {
        foreach (var (tab, button) in Tabs.Index()) button.OnClickUp(() => SwitchRankingCheck((eRANKINGTYPE)tab));
        (currentRankingType, latestCurrentRankerIndex) = s_returnTo ?? (eRANKINGTYPE.MYRANK, -1);
        s_returnTo = null;
        SwitchRanking(currentRankingType);
    }

    private void SwitchRankingCheck(eRANKINGTYPE type)
    {
        if (type == currentRankingType) return;
        latestCurrentRankerIndex = -1;
        SwitchRanking(type);
    }

    private void SwitchRanking(eRANKINGTYPE type)
    {
        currentRankingType = type;
        Tabs.ToggleOnly((int)type);
        UpdateRankingList();
        if (fetched.ContainsKey(type)) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvScreenEventRankingAndReward.I!.GetRewardDataManager().ReqRankingApi(type, answer =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            fetched[type] = answer.rankers;
            if (!IsDestroyed) UpdateRankingList();
        });
    }

    private void UpdateRankingList()
    {
        var rankers = GetCurrentRankers() ?? [];
        noListAlertObject.Active = GetCurrentRankers() is [] && currentRankingType is eRANKINGTYPE.MYRANK or eRANKINGTYPE.FRIENDRANK;
        noListAlertText.Content = KvLocalizeManager.Format(currentRankingType == eRANKINGTYPE.MYRANK
            ? KvLocalizeCode.c_MARATHON__NO_MY_RANK_ALERT : KvLocalizeCode.c_MARATHON__NO_FRIEND_RANK_ALERT);

        int own = rankers.FindIndex(ranker => ranker.id == KvDef.GetUserID());
        if (own >= 0) KvScreenEventRankingAndReward.I!.SetRankText(rankers[own].competition.ranking);
        int focus = latestCurrentRankerIndex >= 0 ? Math.Min(latestCurrentRankerIndex, rankers.Count - 1)
            : currentRankingType == eRANKINGTYPE.MYRANK ? own : 0;
        // With a row above it, the focused one stands in the middle.
        thisScrollList.Fill<KvScreenEventRankingListItem, KvResponseEventRanker>(
            rankers, (row, ranker) => row.Show(ranker, OpenProfile), Math.Max(focus - 1, 0));
    }

    private void OpenProfile(KvResponseEventRanker pRanker)
    {
        KvScreenEventRankingAndReward.SetDefaultListType(KvScreenEventRankingAndReward.eLISTTYPE.RANKING);
        s_returnTo = (currentRankingType, GetCurrentRankers()!.IndexOf(pRanker));
        KvScreenProducer.SetInputParam((uint)pRanker.id, KvScreenDef.eSCREENPATHTYPE.EVENT_REWARD_LIST);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.PRODUCER);
    }
}
