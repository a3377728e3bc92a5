using Troupe.World;
using Troupe.World.Gachas;

namespace Troupe.Server;

/// <summary>
/// What greets a player beside her stamps: one thing a day, while the rest of what is new waits for the days after it. It is offered all
/// day, since only the client knows whether it has been seen.
/// </summary>
internal sealed class DailyShow(Marathons marathons)
{
    /// <summary>Null leaves the day to a story.</summary>
    public Greeting? Today(Visit visit)
    {
        var player = visit.Player;
        int today = Calendar.Days.At(visit.Now).Number;
        if (player.ShowOn == today) return player.Show;
        if (Unseen(visit) is not [var next, ..]) return null;
        player.ShowOn = today;
        player.Shows[next.Kind] = next.Number;
        return player.Show = next.Kind;
    }

    /// <summary>As if the player had seen all that is new.</summary>
    public void PassOver(Visit visit)
    {
        foreach (var (kind, number) in Unseen(visit)) visit.Player.Shows[kind] = number;
    }

    private List<(Greeting Kind, int Number)> Unseen(Visit visit) =>
        [.. Latest(visit).Where(x => !visit.Player.Shows.TryGetValue(x.Kind, out int last) || last != x.Number)];

    private IEnumerable<(Greeting Kind, int Number)> Latest(Visit visit)
    {
        if (marathons.Running(visit.Now) is { } held) yield return (Greeting.Event, held.Round.Number);
        // On her first day a player has enough to look at.
        if (visit.Player.IsOnHerFirstDay(visit.Now)) yield break;
        var week = Calendar.Gachas.At(visit.Now);
        if (visit.Player.IsNews(week.Start))
        {
            if (!HasMetSeason(visit.Player, week)) yield return (Greeting.Cards, week.Number);
            yield return (Greeting.Gachas, week.Number);
        }
        yield return (Greeting.Movie, Calendar.Month(visit.Now).Number);
    }

    /// <summary>The cards of a gacha that comes round again are new no more, and the client passes over them.</summary>
    private static bool HasMetSeason(Player player, Round week)
    {
        for (var past = Calendar.Gachas[week.Number - 1]; player.IsNews(past.Start); past = Calendar.Gachas[past.Number - 1])
            if (GachaProgramme.SeasonOf(past) == GachaProgramme.SeasonOf(week)) return true;
        return false;
    }
}
