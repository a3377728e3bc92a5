using Troupe.World;
using Troupe.World.Vote;

namespace Troupe.Server;

/// <summary>Counts a poll: the player's ballots and those of the invented producers, who vote once a day.</summary>
internal static class Electorate
{
    private const int MostTicketsADay = 10;

    /// <summary>The share of producers who hold to the crowd's cast from the start, and of days on which one tries another motif.</summary>
    private const double Loyal = 0.12, Fickle = 0.4;

    /// <summary>The motifs by their votes when a phase begins; of equals the earlier motif leads.</summary>
    public static List<(int Motif, int Votes)> CountMotifs(Poll poll, Player player, VotePhase until)
    {
        int motifs = poll.Production.Motifs.Length;
        var ballots = Count(poll, player, false, until, (producer, day) =>
            ((int)(motifs * producer.Luck(producer.Luck(day + 1) < Fickle ? day + 2 : poll.Round.Start)), [])).ToList();
        return [.. Enumerable.Range(0, motifs).Select(motif => (motif, Votes: ballots.Where(x => x.Motif == motif).Sum(x => x.Quantity)))
            .OrderByDescending(x => x.Votes)];
    }

    public static int ElectedMotif(Poll poll, Player player) => CountMotifs(poll, player, VotePhase.LastCount)[0].Motif;

    /// <summary>By role, who leads when a phase begins. An idol who leads in two roles keeps the one with more votes.</summary>
    public static int[] LeadingCast(Poll poll, Player player, VotePhase until)
    {
        int motif = ElectedMotif(poll, player);
        int[] favourites = [.. poll.Production.Motifs[motif].Favourites.Select(idol => idol.Id)];
        int[] company = [.. poll.Production.Company.Select(idol => idol.Id)], cast = new int[favourites.Length];
        var ballots = Count(poll, player, true, until, (producer, _) => (motif, producer.Luck(poll.Round.End - 1) < Loyal
            ? favourites : [.. company.OrderBy(idol => producer.Luck(poll.Round.Start + idol)).Take(cast.Length)]));
        var pairs = ballots.SelectMany(ballot => ballot.Idols.Index().Select(pair => (pair, ballot.Quantity)))
            .GroupBy(x => x.pair, x => x.Quantity).OrderByDescending(votes => votes.Sum()).Select(votes => votes.Key);
        foreach (var (role, idol) in pairs)
            if (cast[role] == 0 && !cast.Contains(idol)) cast[role] = idol;
        return cast;
    }

    /// <summary>The player's own in one of the two votes, the oldest first.</summary>
    public static IEnumerable<Ballot> BallotsOf(Poll poll, Player player, bool forCast) =>
        player.Ballots.Where(ballot => poll.TakesVotes(forCast, ballot.At));

    private static IEnumerable<Ballot> Count(Poll poll, Player player, bool forCast, VotePhase until,
                                             Func<Producer, long, (int Motif, int[] Idols)> choose) =>
        BallotsOf(poll, player, forCast).Where(ballot => ballot.At < poll.StartOf(forCast, until)).Concat(
            from days in Enumerable.Range(0, until - VotePhase.Voting)
            let day = poll.StartOf(forCast, VotePhase.Voting) + days * Calendar.Day
            from producer in Producers.All
            let choice = choose(producer, day)
            select new Ballot(choice.Motif, choice.Idols, 1 + (int)(MostTicketsADay * producer.Zeal * producer.Luck(day)), day));
}
