using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>
/// Medals come as presents of the type "Medal": by themselves when their measure reaches its goal, or from an event, with the rank as the
/// present's level.
/// </summary>
internal sealed class Medals
{
    private const int Slots = 2;

    [Serves(GET_USER_MEDAL)]
    public KvResponseUserMedals List(Visit visit) =>
        new() { configuredMedalIds = visit.Player.WornMedals, medals = [.. visit.Player.Medals.Keys.Select(id => Show(visit.Player, id))] };

    [Serves(SET_USER_MEDAL)]
    public KvResponseSetUserMedal Wear(Visit visit, KvRequestSetUserMedals request)
    {
        int[] worn = [.. request.medalIds.Where(id => id != 0)];
        if (request.medalIds.Length != Slots || worn.Distinct().Count() < worn.Length || !worn.All(visit.Player.Medals.ContainsKey))
            throw Refusal.ReloadScreen("そのメダルは設定できません。");
        visit.Player.WornMedals = request.medalIds;
        return new();
    }

    public static KvResponseMedal[] WornBy(Player player) => [.. player.WornMedals.Select(id => Show(player, id))];

    /// <summary>The further she has come, the more medals she has to choose from; the numbers grow with her.</summary>
    public static KvResponseMedal[] WornBy(Producer producer, long now)
    {
        double progress = producer.Progress(now);
        var worn = Honour.All.Where(medal => producer.Luck(medal.Id - 100) < progress * (medal.Measure is null ? 0.6 : 1))
            .OrderBy(medal => producer.Luck(medal.Id - 200)).Select(medal => new KvResponseMedal
            {
                id = medal.Id, num = (int)(medal.Measure is null ? 1 + 30 * (1 - producer.Zeal) : medal.Goal * (1 + 20 * progress)),
            });
        return [.. worn.Concat([new(), new()]).Take(Slots)];
    }

    /// <summary>Of two ranks the better one stays.</summary>
    public static void Receive(Player player, int id, int rank) =>
        player.Medals[id] = Math.Min(rank, player.Medals.GetValueOrDefault(id, rank));

    public static void Count(Visit visit, string deed, int times)
    {
        visit.Player.Deeds[deed] = visit.Player.Deeds.GetValueOrDefault(deed) + times;
        Award(visit.Player, visit.Now);
    }

    /// <summary>Sends, once, each medal whose goal is reached.</summary>
    public static void Award(Player player, long now)
    {
        foreach (var medal in Honour.All)
        {
            if (medal.Measure is null || player.EarnedMedals.Contains(medal.Id) || Measure(player, medal.Measure) < medal.Goal) continue;
            player.EarnedMedals.Add(medal.Id);
            player.Send("Medal", medal.Id, 1, $"「{medal.Condition}」を達成しました。", now);
        }
    }

    private static KvResponseMedal Show(Player player, int id) => new()
    {
        id = id, num = Honour.All.FirstOrDefault(medal => medal.Id == id)?.Measure is { } measure
            ? Measure(player, measure) : player.Medals.GetValueOrDefault(id),
    };

    private static int Measure(Player player, string measure) => measure switch
    {
        Honour.Fans => (int)Math.Min(int.MaxValue, player.Idols.Sum(idol => (long)idol.fansCount)),
        Honour.Trust => player.Idols.Max(idol => (int?)idol.level) ?? 0,
        Honour.Bond => player.Bonds.Max(bond => (int?)bond.level) ?? 0,
        Honour.Friends => player.Friends.Count,
        _ => player.Deeds.GetValueOrDefault(measure),
    };
}
