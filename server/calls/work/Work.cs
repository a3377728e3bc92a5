using Kv.Work;
using Troupe.Client;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>
/// The weeks of a main quest. The run is open from its start until its live has ended, and each of its calls may come again after a
/// kill: nothing is paid or granted twice.
/// </summary>
internal sealed class Work(GameData data, Levels levels, Stamina stamina, QuestCampaigns campaigns, Dice dice, Missions missions)
    : ILiveListener
{
    /// <summary>By the reward tables that quests name; which memo it is follows from the work.</summary>
    private static readonly (eITEM_TYPE[] Items, int Quantity)[] RewardTables =
    [
        ([eITEM_TYPE.MEMO_VOCAL_S1, eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1], 1),
        ([eITEM_TYPE.MEMO_VOCAL_S1, eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1], 3),
        ([eITEM_TYPE.MEMO_VOCAL_S2, eITEM_TYPE.MEMO_DANCE_S2, eITEM_TYPE.MEMO_VISUAL_S2], 2),
        ([eITEM_TYPE.MEMO_VOCAL_S3, eITEM_TYPE.MEMO_DANCE_S3, eITEM_TYPE.MEMO_VISUAL_S3], 1),
    ];

    [Serves(WORK_CONFIRM)]
    public KvResponseWorkConfirmNormal Confirm(Visit visit) => visit.Player is { QuestId: not 0 } player
        ? new() { questId = player.QuestId, deckId = player.QuestDeckId, isJustStarting = player.Run.Worked.Count == 0 }
        : new();

    /// <summary>A run of which no week is known may be started again, for nothing and with the same plan.</summary>
    [Serves(WORK_START, TUTORIAL_WORK_START)]
    public KvResponseWorkStart Start(Visit visit, KvRequestWorkStart request)
    {
        var player = visit.Player;
        if (player.QuestId == 0) Open(visit, request);
        else if ((player.QuestId, player.QuestDeckId) != (request.questId, request.deckId) || player.Run.Worked.Count > 0)
            throw Refusal.ReloadScreen("途中のプロデュースがあります。");
        if (player.IsTutee) player.TutorialStep = request.status;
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
        stamina.TakeAp(player, campaigns.CostOf(quest, request.questCoefficientId, visit.Now), visit.Now);

        int[] weights = [.. data.Rows<KvMasterMainQuestWork>().Where(work => work.workGroupId == quest.workGroupId)
            .OrderBy(work => work.workType).Select(work => work.weight)];
        (player.QuestId, player.QuestDeckId) = (request.questId, request.deckId);
        player.Run = new() { Weeks = WeekPlanner.Plan(dice, quest, RuleOf(quest).upgradeProbPercent, weights) };
    }

    private bool IsOpen(Visit visit, KvMasterMainQuest quest) =>
        quest.startAt <= visit.Now && visit.Now <= quest.endAt && quest.IsTutorial() == visit.Player.IsTutee
        && data.Rows<KvMasterMainQuestReleaseCondition>().Where(row => row.questId == quest.keyId && row.requiringQuestId != 0)
            .All(row => visit.Player.ClearedQuests.Contains(row.requiringQuestId));

    /// <summary>The motivations may lie beyond full here: the client grades by their growth.</summary>
    [Serves(WORK_UPDATE)]
    public KvResponseWorkUpdate Update(Visit visit, KvRequestWorkUpdate request)
    {
        var weeks = Replay(visit, request.assignments);
        return Totals(visit.Player, weeks, new KvResponseWorkUpdate { rewards = visit.Player.Run.Rewards[weeks.Count] }, int.MaxValue);
    }

    [Serves(WORK_END, TUTORIAL_WORK_END)]
    public KvResponseWorkEnd End(Visit visit, KvRequestWorkEnd request)
    {
        var player = visit.Player;
        var weeks = Replay(visit, request.assignments);
        if (weeks.Count < player.Run.Weeks.Count) throw NotTheseWeeks();
        if (player.IsTutee) player.TutorialStep = request.status;
        var answer = Totals(player, weeks, new KvResponseWorkEnd { isTutee = player.IsTutee, status = player.TutorialStep },
            KvMotivation.c_MAX_VALUE);
        if (!player.Run.IsEnded) Grant(visit, weeks, answer);
        return answer;
    }

    private void Grant(Visit visit, List<WorkedWeek> weeks, KvResponseWorkResult totals)
    {
        var player = visit.Player;
        (player.Run.IsEnded, player.Run.PerformingBond) = (true, FindPerformingBond(player, weeks));
        missions.Report(visit, World.Deed.Work);
        foreach (var total in totals.characters)
        {
            var idol = player.FindIdol(total.id)!;
            (idol.exp, idol.level) = (total.trustExp, levels.OfTrust(total.trustExp));
        }
        foreach (var total in totals.characterFriendships)
        {
            var bond = player.Bonds.First(held => held.characterFriendshipId == total.id);
            (bond.exp, bond.level) = (total.exp, levels.OfBond(total.exp));
        }
    }

    /// <summary>As the client marks it: of the pairs that are close enough the one that met most often, of equals the last.</summary>
    private int FindPerformingBond(Player player, List<WorkedWeek> weeks)
    {
        int gain = data.Find<KvMasterMainQuest>(player.QuestId)!.acquireFriendshipExp;
        var idols = CardsOf(player).ConvertAll(data.IdolOf);
        return Enumerable.Reverse(weeks).Select(week => BondOf(player, idols, week)).OfType<KvResponseCharacterFriendshipDetail>()
            .GroupBy(bond => bond)
            .Where(pair => levels.OfBond(pair.Key.exp + gain * pair.Count()) >= KvWorkPartKizunaModel.c_MIN_KIZUNA_PERFORMANCE_LEVEL)
            .MaxBy(pair => pair.Count())?.Key.characterFriendshipId ?? 0;
    }

    /// <summary>The bond that grows in a week; null unless the selected idol works in a pair.</summary>
    private KvResponseCharacterFriendshipDetail? BondOf(Player player, List<int> idols, WorkedWeek week) =>
        week.Company is [var partner] ? BondsAmong(player, [idols[week.Selected], idols[partner]]).FirstOrDefault() : null;

    private IEnumerable<KvResponseCharacterFriendshipDetail> BondsAmong(Player player, List<int> idols) => player.Bonds.Where(bond =>
        data.Find<KvMasterCharacterFriendships>(bond.characterFriendshipId) is { } pair
        && idols.Contains(pair.character1Id) && idols.Contains(pair.character2Id));

    /// <summary>The quest's own experience and fans come with its live, whose result also shows what the weeks have brought.</summary>
    public void OnLiveEnded(Visit visit, OpenLive live, KvMasterSongDifficulty chart, KvResponseLiveEnding answer)
    {
        var player = visit.Player;
        if (live.Kind != eLIVE_TYPE.STANDARD || !player.Run.IsEnded || data.Find<KvMasterMainQuest>(player.QuestId) is not { } quest)
            return;
        player.Exp += quest.acquireUserExp;
        foreach (var card in CardsOf(player))
        {
            levels.Grow(card, quest.acquireCardExp);
            player.FindIdol(data.IdolOf(card))!.fansCount += quest.acquireFansCount;
        }
        answer.rewards.AddRange(player.Run.Rewards.Values.SelectMany(week => week).Select(reward => new KvResponseLiveEndingReward
        {
            item = new() { itemType = reward.itemType, itemId = reward.itemId, quantity = reward.quantity, level = reward.level },
            rewardType = RewardTypeDict.First(text => text.Value == eLIVE_REWARD_TYPE.WORK).Key,
        }));
        player.Run = new();
    }

    /// <summary>Takes down the weeks that are new, and pays their rewards.</summary>
    private List<WorkedWeek> Replay(Visit visit, List<KvWorkPartAssignment> reported)
    {
        var (player, run) = (visit.Player, visit.Player.Run);
        var quest = data.Find<KvMasterMainQuest>(player.QuestId) ?? throw Refusal.ToTitle("プロデュースの記録が見つかりません。");
        if (reported.Count < 1 || reported.Count > run.Weeks.Count) throw NotTheseWeeks();
        foreach (var (plan, worked) in run.Weeks.Zip(reported).Skip(run.Worked.Count))
        {
            var week = new WorkedWeek(plan, worked, RuleOf(quest));
            if (!week.IsPossible) throw NotTheseWeeks();
            run.Worked.Add(worked);
            run.Rewards[plan.weekNum] = plan.hasRewards && RewardOf(player, quest, week) is { } reward ? [reward] : [];
            foreach (var won in run.Rewards[plan.weekNum]) player.Send(won.itemType, won.itemId, won.quantity, "お仕事の報酬です。", visit.Now);
        }
        return [.. run.Weeks.Zip(run.Worked, (plan, worked) => new WorkedWeek(plan, worked, RuleOf(quest))).Take(reported.Count)];
    }

    /// <summary>By the selected idol's grade. A miracle brings a card that the player lacks, as long as there is a plain one.</summary>
    private KvResponseWorkUpdateReward? RewardOf(Player player, KvMasterMainQuest quest, WorkedWeek week)
    {
        bool IsKnown(long card) => player.Cards.Exists(held => held.cardId == card)
            || player.Presents.Exists(present => present.itemType == "Card" && present.itemId == card);

        if (week.Grade == IdolWorkResult.Miracle
            && data.Rows<KvMasterCard>().FirstOrDefault(card => card.rarity == (int)eRARITY.N && !IsKnown(card.keyId)) is { } scouted)
            return new() { itemType = "Card", itemId = (int)scouted.keyId, quantity = 1 };
        int[] tables =
            [0, quest.goodWorkRewardTableId, quest.greatWorkRewardTableId, quest.perfectWorkRewardTableId, quest.miracleWorkRewardTableId];
        if (RewardTables.ElementAtOrDefault(tables[(int)week.Grade] - 1) is not ({ } items, var quantity)) return null;
        return new() { itemType = "Item", itemId = (int)items[week.Work % items.Length], quantity = quantity };
    }

    /// <summary>Idols in the order of the deck, and the bonds among them, as they stand after these weeks.</summary>
    private T Totals<T>(Player player, List<WorkedWeek> weeks, T answer, int mostMotivation) where T : KvResponseWorkResult
    {
        var quest = data.Find<KvMasterMainQuest>(player.QuestId)!;
        var idols = CardsOf(player).ConvertAll(data.IdolOf);
        var due = player.Run.IsEnded ? [] : weeks;
        answer.characters = [.. idols.Select((idol, slot) => new KvResponseWorkResultCharacter
        {
            id = idol,
            motivation = Math.Min(weeks.Sum(week => week.GainOf(slot)), mostMotivation),
            trustExp = Within<KvMasterCharacterTrustLevel>(
                player.FindIdol(idol)!.exp + quest.acquireTrustExp * due.Count(week => week.Selected == slot && week.Company is [])),
        })];
        var grown = due.ConvertAll(week => BondOf(player, idols, week));
        answer.characterFriendships = [.. BondsAmong(player, idols).Select(bond => new KvResponseWorkResultCharacterFriendship
        {
            id = bond.characterFriendshipId,
            exp = Within<KvMasterCharacterFriendshipLevels>(bond.exp + quest.acquireFriendshipExp * grown.Count(one => one == bond)),
        })];
        return answer;
    }

    private int Within<T>(int exp) where T : KvMasterLevelBase, new() => Math.Min(exp, data.Rows<T>().Max(level => level.exp));

    private KvMasterMainQuestMotivation RuleOf(KvMasterMainQuest quest) => data.Find<KvMasterMainQuestMotivation>(quest.motivationId)!;

    private static List<KvResponseCard> CardsOf(Player player) =>
        player.MainDecks.First(deck => deck.Id == player.QuestDeckId).Slots.ConvertAll(slot => player.FindCard(slot.CardId));

    private static Refusal NotTheseWeeks() => Refusal.ToTitle("お仕事の記録が正しくありません。", 400);
}
