using Troupe.Client;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>
/// The weeks of a main quest. The run is open from its start until its live has ended, and each of its calls may come again after a
/// kill: nothing is paid or granted twice.
/// </summary>
internal sealed class Work(GameData data, Levels levels, Stamina stamina, QuestCampaigns campaigns, Dice dice, WorkBook book,
                           EventRuns eventRuns) : ILiveListener
{
    [Serves(WORK_CONFIRM)]
    public KvResponseWorkConfirmNormal Confirm(Visit visit) => visit.Player is { QuestId: not 0 } player
        ? new() { questId = player.QuestId, deckId = player.QuestDeckId, isJustStarting = player.Run.Worked.Count == 0 }
        : new();

    /// <summary>
    /// A run of which no week is known may be started again, for nothing and with the same plan; the tutorial's run also later, but what
    /// it has given stays given.
    /// </summary>
    [Serves(WORK_START, TUTORIAL_WORK_START)]
    public KvResponseWorkStart Start(Visit visit, KvRequestWorkStart request)
    {
        var player = visit.Player;
        if (player.QuestId == 0) Open(visit, request);
        else if ((player.QuestId, player.QuestDeckId) != (request.questId, request.deckId)
            || player.Run.Worked.Count > 0 && !player.IsTutee)
            throw Refusal.ReloadScreen("途中のプロデュースがあります。");
        if (player.IsTutee) player.TakeTutorialStep(KvTutorialManager.eTUTORIAL.PRODUCE_TOP);
        return new()
        {
            reservedWeeks = player.Run.Weeks, user = stamina.Show(player, visit.Now), isTutee = player.IsTutee,
            status = player.TutorialStep,
        };
    }

    private void Open(Visit visit, KvRequestWorkStart request)
    {
        var player = visit.Player;
        if (data.Find<KvMasterMainQuest>(request.questId) is not { } quest || !IsOpen(visit, quest))
            throw Refusal.ReloadScreen("このお仕事はまだ受けられません。");
        if (player.MainDecks.Find(deck => deck.Id == request.deckId)?.Slots.TrueForAll(slot => slot.CardId != 0) != true)
            throw Refusal.ReloadScreen("ユニットのメンバーが足りません。");
        if (eventRuns.Find(visit) is not null) throw Refusal.ReloadScreen("途中のプロデュースがあります。");
        stamina.TakeAp(player, campaigns.CostOf(quest, request.questCoefficientId, visit.Now), visit.Now);

        int[] weights = [.. data.Rows<KvMasterMainQuestWork>().Where(work => work.workGroupId == quest.workGroupId)
            .OrderBy(work => work.workType).Select(work => work.weight)];
        player.QuestId = request.questId;
        player.QuestDeckId = request.deckId;
        var odds = new WeekPlanner.Odds(quest.goodFeelingProbPercent, quest.specialFeelingProbPercent, quest.rewardDropProbPercent,
            RuleOf(quest).upgradeProbPercent);
        player.Run = new() { Weeks = quest.IsTutorial() ? WeekPlanner.Teach() : WeekPlanner.Plan(dice, quest.weeksCount, odds, weights) };
    }

    private bool IsOpen(Visit visit, KvMasterMainQuest quest) =>
        quest.startAt <= visit.Now && visit.Now <= quest.endAt && quest.IsTutorial() == visit.Player.IsTutee
        && data.Rows<KvMasterMainQuestReleaseCondition>().Where(row => row.questId == quest.keyId && row.requiringQuestId != 0)
            .All(row => visit.Player.ClearedQuests.Contains(row.requiringQuestId));

    /// <summary>The motivations may lie beyond full here: the client grades by their growth.</summary>
    [Serves(WORK_UPDATE)]
    public KvResponseWorkUpdate Update(Visit visit, KvRequestWorkUpdate request) =>
        book.Update(visit, JobOf(visit.Player), request.assignments, MotivationOf);

    [Serves(WORK_END, TUTORIAL_WORK_END)]
    public KvResponseWorkEnd End(Visit visit, KvRequestWorkEnd request)
    {
        var player = visit.Player;
        var answer = book.End(visit, JobOf(player), request.assignments, MotivationOf);
        // Only once: where the answer was lost, the live's page reports the end again.
        if (player.TutorialStep == (int)KvTutorialManager.eTUTORIAL.PRODUCE_TOP)
            player.TakeTutorialStep(KvTutorialManager.eTUTORIAL.IN_PRODUCE);
        answer.isTutee = player.IsTutee;
        answer.status = player.TutorialStep;
        return answer;
    }

    /// <summary>The quest's own experience and fans come with its live, whose result also shows what the weeks have brought.</summary>
    public void OnLiveEnded(Visit visit, OpenLive live, KvMasterSongDifficulty chart, KvResponseLiveEnding answer)
    {
        var player = visit.Player;
        if (live.Kind != eLIVE_TYPE.STANDARD || !player.Run.IsEnded || data.Find<KvMasterMainQuest>(player.QuestId) is not { } quest)
            return;
        levels.Grow(player, CardsOf(player), quest.acquireUserExp, quest.acquireCardExp, quest.acquireFansCount);
        answer.rewards.AddRange(player.Run.Rewards.Values.SelectMany(week => week).Select(reward => new KvResponseLiveEndingReward
        {
            item = new() { itemType = reward.itemType, itemId = reward.itemId, quantity = reward.quantity, level = reward.level },
            rewardType = RewardTypeDict.First(text => text.Value == eLIVE_REWARD_TYPE.WORK).Key,
        }));
        player.Run = new();
    }

    private static int MotivationOf(List<WorkedWeek> weeks, int slot) => weeks.Sum(week => week.GainOf(slot));

    private Engagement JobOf(Player player)
    {
        var quest = data.Find<KvMasterMainQuest>(player.QuestId) ?? throw WorkBook.NoRun();
        return new(player.Run, quest, RuleOf(quest), CardsOf(player),
            [quest.goodWorkRewardTableId, quest.greatWorkRewardTableId, quest.perfectWorkRewardTableId, quest.miracleWorkRewardTableId]);
    }

    private KvMasterMainQuestMotivation RuleOf(KvMasterMainQuest quest) => data.Find<KvMasterMainQuestMotivation>(quest.motivationId)!;

    private static List<KvResponseCard> CardsOf(Player player) =>
        player.MainDecks.First(deck => deck.Id == player.QuestDeckId).Slots.ConvertAll(slot => player.FindCard(slot.CardId));
}
