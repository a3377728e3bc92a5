/*
 * Keeps one Road per idol in player.Roads and measures her missions against it. CountWork and
 * OnLiveEnded raise the counts, Released sets them against the missions' goals, and Waiting reads
 * the last entry of that list to find a cleared mission whose rewards are still due.
 * HasRewardWaiting and TakeUnannounced both build on Waiting. A Road is immutable, so each change
 * stores a new copy; Rewarded is only read here.
 */
using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>Counts what is done with each idol, and says how far that has brought her on the agency way.</summary>
internal sealed class Roads(GameData data) : ILiveListener
{
    private const int OnStage = 5;

    /// <summary>
    /// An idol without an entry reads as all zeros, and reading stores nothing.
    /// </summary>
    public static Road Of(Player player, int idol) => player.Roads.GetValueOrDefault(idol) ?? new();

    public static void CountWork(Player player, IEnumerable<int> idols)
    {
        foreach (int idol in idols.Distinct()) player.Roads[idol] = Of(player, idol) with { Works = Of(player, idol).Works + 1 };
    }

    public void OnLiveEnded(Visit visit, OpenLive live, KvMasterSongDifficulty chart, KvResponseLiveEnding answer)
    {
        var player = visit.Player;
        // A slot whose CardId matches no card, such as an empty one with 0, drops out of the join;
        // a deck that isn't found counts for nobody.
        var idols = from slot in player.Decks.FirstOrDefault(deck => deck.Id == live.DeckId)?.Slots.Take(OnStage) ?? []
                    join card in player.Cards on slot.CardId equals card.id
                    select data.IdolOf(card);
        // Two cards of the same idol on stage still make one live for her.
        foreach (int idol in idols.Distinct()) player.Roads[idol] = Of(player, idol) with { Lives = Of(player, idol).Lives + 1 };
    }

    /// <summary>Each idol's missions in their order.</summary>
    public ILookup<int, KvMasterMission> Missions => data.Rows<KvMasterMission>()
        .Where(x => x.Label == KvMasterMission.MissionLabel.ZorviWay).OrderBy(x => x.num).ToLookup(x => x.conditionCharacterId);

    /// <summary>The missions that are done, and the one that is under way.</summary>
    public static List<KvResponseZorviWayUserMission> Released(Player player, IEnumerable<KvMasterMission> missions) =>
    [
        .. missions.TakeWhile((mission, i) => i <= Of(player, mission.conditionCharacterId).Rewarded).Select((mission, i) =>
        {
            var road = Of(player, mission.conditionCharacterId);
            var idol = player.FindIdol(mission.conditionCharacterId);
            // Without the idol the count is 0, whatever her road says. A type with no arm of its
            // own gives 1, so having her is enough for a goal of 1.
            int goal = mission.GetMaxCount(), count = idol is null ? 0 : mission.type switch
            {
                WayDeed.Live => road.Lives, WayDeed.Work => road.Works, WayDeed.Trust => idol.level, _ => 1,
            };
            return new KvResponseZorviWayUserMission
            {
                id = (int)mission.keyId, currentCount = Math.Min(count, goal), maxCount = goal, isCleared = count >= goal,
                hasGivenRewards = i < road.Rewarded,
            };
        }),
    ];

    public bool HasRewardWaiting(Player player) => Waiting(player).Any();

    /// <summary>Missions cleared since the last call, each once. A scout is news enough by itself.</summary>
    public List<int> TakeUnannounced(Player player)
    {
        // Rewarded > 0 leaves out her first mission. One remembered id is enough, because an idol
        // has at most one mission waiting at a time.
        var news = Waiting(player).Where(x => Of(player, x.Idol) is { Rewarded: > 0 } road && road.Announced != x.Mission).ToList();
        foreach (var (idol, mission) in news) player.Roads[idol] = Of(player, idol) with { Announced = mission };
        return news.ConvertAll(x => x.Mission);
    }

    /// <summary>
    /// With Rewarded at 2, Released lists the missions at 0, 1 and 2, and the last is under way.
    /// Once all are rewarded, the last one has hasGivenRewards set and nothing waits.
    /// </summary>
    private IEnumerable<(int Idol, int Mission)> Waiting(Player player) =>
        from road in Missions
        let current = Released(player, road)[^1]
        where current is { isCleared: true, hasGivenRewards: false }
        select (road.Key, current.id);
}
