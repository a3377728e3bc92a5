using Kv.Work;
using Troupe.Client;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>Keeps the book of a run's weeks: takes them down, holds them against the plan, and pays and grants each once.</summary>
internal sealed class WorkBook(GameData data, Levels levels, Missions missions)
{
    /// <summary>By the reward tables that quests name; which memo it is follows from the work.</summary>
    private static readonly (eITEM_TYPE[] Items, int Quantity)[] RewardTables =
    [
        ([eITEM_TYPE.MEMO_VOCAL_S1, eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1], 1),
        ([eITEM_TYPE.MEMO_VOCAL_S1, eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1], 3),
        ([eITEM_TYPE.MEMO_VOCAL_S2, eITEM_TYPE.MEMO_DANCE_S2, eITEM_TYPE.MEMO_VISUAL_S2], 2),
        ([eITEM_TYPE.MEMO_VOCAL_S3, eITEM_TYPE.MEMO_DANCE_S3, eITEM_TYPE.MEMO_VISUAL_S3], 1),
    ];

    public static Refusal NotTheseWeeks() => Refusal.ToTitle("お仕事の記録が正しくありません。", 400);

    public static Refusal NoRun() => Refusal.ToTitle("プロデュースの記録が見つかりません。");

    /// <summary>The weeks that are known.</summary>
    public static IEnumerable<WorkedWeek> WeeksOf(Engagement job) =>
        job.Run.Weeks.Zip(job.Run.Worked, (plan, worked) => new WorkedWeek(plan, worked, job.Rule));

    /// <summary>Takes down the weeks that are new, and pays their rewards.</summary>
    /// <returns>As many weeks as were reported, as they are known.</returns>
    public List<WorkedWeek> Replay(Visit visit, Engagement job, List<KvWorkPartAssignment> reported)
    {
        var player = visit.Player;
        var run = job.Run;
        if (reported.Count < 1 || reported.Count > run.Weeks.Count) throw NotTheseWeeks();
        foreach (var (plan, worked) in run.Weeks.Zip(reported).Skip(run.Worked.Count))
        {
            var week = new WorkedWeek(plan, worked, job.Rule);
            if (!week.IsPossible) throw NotTheseWeeks();
            run.Worked.Add(worked);
            run.Rewards[plan.weekNum] = plan.hasRewards && RewardOf(player, job, week) is { } reward ? [reward] : [];
            foreach (var won in run.Rewards[plan.weekNum]) Send(visit, won);
        }
        return [.. WeeksOf(job).Take(reported.Count)];
    }

    /// <summary>Takes down all weeks and, the first time, grants their trust and bonds, and tickets while a vote is on.</summary>
    /// <param name="motivationOf">By slot, after these weeks.</param>
    public KvResponseWorkEnd End(Visit visit, Engagement job, List<KvWorkPartAssignment> reported,
                                 Func<List<WorkedWeek>, int, int> motivationOf)
    {
        var player = visit.Player;
        var weeks = Replay(visit, job, reported);
        if (weeks.Count < job.Run.Weeks.Count) throw NotTheseWeeks();
        var totals = Totals(player, job, weeks, new KvResponseWorkEnd(),
            slot => Math.Min(motivationOf(weeks, slot), KvMotivation.c_MAX_VALUE));
        if (job.Run.IsEnded) return totals;

        job.Run.IsEnded = true;
        job.Run.PerformingBond = FindPerformingBond(player, job, weeks);
        missions.Report(visit, World.Deed.Work);
        if (!player.IsTutee && Votes.RewardForRun(visit.Now) is { } tickets)
        {
            job.Run.Rewards[weeks.Count + 1] = [tickets];
            Send(visit, tickets);
        }
        Roads.CountWork(visit.Player, totals.characters.Select(total => total.id));
        foreach (var total in totals.characters)
        {
            var idol = player.FindIdol(total.id)!;
            idol.exp = total.trustExp;
            idol.level = levels.OfTrust(total.trustExp);
        }
        foreach (var total in totals.characterFriendships)
        {
            var bond = player.Bonds.First(held => held.characterFriendshipId == total.id);
            bond.exp = total.exp;
            bond.level = levels.OfBond(total.exp);
        }
        return totals;
    }

    /// <summary>Takes down the weeks so far, and tells what the last has brought.</summary>
    /// <inheritdoc cref="End"/>
    public KvResponseWorkUpdate Update(Visit visit, Engagement job, List<KvWorkPartAssignment> reported,
                                       Func<List<WorkedWeek>, int, int> motivationOf)
    {
        var weeks = Replay(visit, job, reported);
        return Totals(visit.Player, job, weeks, new KvResponseWorkUpdate { rewards = job.Run.Rewards[weeks.Count] },
            slot => motivationOf(weeks, slot));
    }

    private static void Send(Visit visit, KvResponseWorkUpdateReward won) =>
        visit.Player.Send(won.itemType, won.itemId, won.quantity, "お仕事の報酬です。", visit.Now);

    /// <summary>As the client marks it: of the pairs that are close enough the one that met most often, of equals the last.</summary>
    private int FindPerformingBond(Player player, Engagement job, List<WorkedWeek> weeks)
    {
        int gain = job.Quest.acquireFriendshipExp;
        var idols = job.Cards.ConvertAll(data.IdolOf);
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

    /// <summary>By the selected idol's grade. A miracle brings a card that the player lacks, as long as there is a plain one.</summary>
    private KvResponseWorkUpdateReward? RewardOf(Player player, Engagement job, WorkedWeek week)
    {
        bool IsKnown(long card) => player.Cards.Exists(held => held.cardId == card)
            || player.Presents.Exists(present => present.itemType == "Card" && present.itemId == card);
        if (week.Grade == IdolWorkResult.Miracle
            && data.OrdinaryCards.FirstOrDefault(card => card.rarity == (int)eRARITY.N && !IsKnown(card.keyId)) is { } scouted)
            return new() { itemType = "Card", itemId = (int)scouted.keyId, quantity = 1 };

        int table = job.RewardTables.ElementAtOrDefault(week.Grade - IdolWorkResult.Good);
        if (RewardTables.ElementAtOrDefault(table - 1) is not ({ } items, var quantity)) return null;
        return new() { itemType = "Item", itemId = (int)items[week.Work % items.Length], quantity = quantity };
    }

    /// <summary>Idols in the order of the deck, and the bonds among them, as they stand after these weeks.</summary>
    private T Totals<T>(Player player, Engagement job, List<WorkedWeek> weeks, T answer, Func<int, int> motivationOf)
        where T : KvResponseWorkResult
    {
        var quest = job.Quest;
        var idols = job.Cards.ConvertAll(data.IdolOf);
        var due = job.Run.IsEnded ? [] : weeks;
        answer.characters = [.. idols.Select((idol, slot) => new KvResponseWorkResultCharacter
        {
            id = idol,
            motivation = motivationOf(slot),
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
}
