using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;

namespace Troupe;

/// <summary>
/// An ordinary player with a plan, who never buys anything: two sittings a day, in the morning and at night. Whatever cannot be done is
/// told, and she goes on with the next thing after a restart, as a player would.
/// </summary>
internal sealed partial class Career
{
    /// <summary>When her sittings begin, by a clock on the wall.</summary>
    private static readonly double[] Sittings = [7.5, 20.5];

    /// <summary>In each sitting; the songs come beside those of the runs.</summary>
    private const int MostRuns = 10, Songs = 3;

    private readonly Driver game;
    private readonly HashSet<string> told = [];
    private readonly List<(ZrDef.eDIFFICULTY Chart, ZrDef.eRANK_TYPE Rank)> sung = [];
    private bool isStorysTurn = true;
    private int failures;

    private Career(Driver game) => this.game = game;

    private long Now => new DateTimeOffset(Time.Utc).ToUnixTimeSeconds();

    /// <summary>Lives so many days, or on from where the data folder stands, and tells of each on the console.</summary>
    /// <returns>False when something was wrong.</returns>
    public static bool Run(int days, Options options)
    {
        Log.Output = null;
        Texture.SizesOnly = true;
        using var game = new Driver { DataFolder = options.Data, Rate = 15 };
        var career = new Career(game);
        // Her clock must not go back when she goes on.
        string? clock = options.Data is { } folder ? Path.Combine(folder, "career.txt") : null;
        try
        {
            if (File.Exists(clock)) game.TakeUp(new DateTime(long.Parse(File.ReadAllText(clock)), DateTimeKind.Utc));
            else game.StartAtTitle(options.At ?? Calendar.Ordinary, hasTutorial: true).LogIn()
                .PlayTutorial(() => !KvTutorialManager.IsInTutorial()).GoHome();
            for (int day = 0; day < days; day++) career.Live();
        }
        finally
        {
            if (clock is not null) Files.Write(clock, $"{Time.Utc.Ticks}");
        }
        return career.failures == 0 && game.Faults.Count == 0;
    }

    private void Live()
    {
        var played = TimeSpan.Zero;
        foreach (double hour in Sittings)
        {
            var now = Calendar.Local(Now).DateTime;
            if (now.Date.AddHours(hour) < now) continue;
            game.Sleep(now.Date.AddHours(hour) - now);
            var begun = Time.Utc;
            Do("arrive", () => game.LogIn().GoHome());
            if (played == TimeSpan.Zero) SeeToThings();
            Play();
            Do("take her presents", TakePresents);
            Do("compare", Compare);
            played += Time.Utc - begun;
        }
        Tell(played);
        var night = Calendar.Local(Now).DateTime;
        game.Sleep(night.Date.AddDays(1).AddHours(5) - night);
    }

    private void SeeToThings()
    {
        Do("take her presents", TakePresents);
        Do("fetch rewards", FetchRewards);
        Do("draw", Draw);
        Do("send jobs", SendJobs);
        Do("teach a card", TeachOne);
        Do("edit her decks", EditDecks);
        Do("walk the roads", WalkRoads);
        Do("vote", Vote);
        Do("roll the dice", RollDice);
    }

    /// <summary>Until stamina is spent, quests and the event's episodes by turns; then some songs.</summary>
    private void Play()
    {
        for (int run = 0; run < MostRuns; run++)
        {
            var quest = NextQuest;
            var episode = Episode;
            bool isForStory = quest is not null && (isStorysTurn || episode is null);
            if ((isForStory ? quest?.ap : episode?.ap) is not { } cost || cost > Ap) break;
            isStorysTurn = !isForStory;
            if (isForStory) Do($"play {quest!.name}", () => PlayQuest(quest));
            else Do($"play {episode!.name}", () => PlayEvent(episode));
        }
        for (int song = 0; song < Songs && Lp > 0; song++) Do("play a live", PlayLive);
    }

    /// <summary>Does one thing, from home; what stops her is told, and she starts the game anew.</summary>
    private void Do(string what, Action thing)
    {
        try
        {
            thing();
            game.GoHome();
        }
        catch (DriverException e)
        {
            failures++;
            Complain($"could not {what}: {e.Message.Split('\n')[0]}");
            string said = string.Join(" | ", Sight.Tree(Sight.Place!).Select(Sight.TextOn).OfType<string>()).ReplaceLineEndings(" ");
            Console.WriteLine($"    there was \"{said}\" with {string.Join(", ", Sight.Pressable().Select(Sight.PathOf))}");
            game.Restart().GoHome();
        }
        foreach (string fault in game.Faults.Where(told.Add)) Complain($"{what}: {fault}");
    }

    private void Complain(string what) => Console.WriteLine($"  {Calendar.Local(Now):MM-dd HH:mm} {what}");

    private void Tell(TimeSpan played) => Console.WriteLine($"{Calendar.Local(Now):yyyy-MM-dd}: " + game.Ask(server =>
    {
        var player = server.Player;
        var data = server.Get<GameData>();
        int quests = server.Rows<KvMasterMainQuest>().Count(x => !x.IsTutorial() && player.ClearedQuests.Contains((int)x.keyId));
        var cards = player.Cards.CountBy(card => (KvDef.eRARITY)data.Find<KvMasterCard>(card.cardId)!.rarity).OrderByDescending(x => x.Key);
        int deck = player.MainDecks.Max(deck => deck.Slots.Sum(x => x.CardId == 0 ? 0 : data.StrengthOf(player.FindCard(x.CardId))));
        return $"level {server.Get<Levels>().OfPlayer(player.Exp).level}, chapter {quests / 4 + 1} ({quests} quests, "
            + $"{player.ClearedQuestMissions.Count} stars), {player.FreeStones} stones, {player.ProducePoint} points, "
            + $"{string.Join('/', cards.Select(x => $"{x.Key} {x.Value}"))}, deck {deck}, {Ranks()}, "
            + $"{Standing(server)}, {played.TotalMinutes:0} min";
    }));

    /// <summary>What she got for the songs since she was last asked.</summary>
    private string Ranks()
    {
        var charts = sung.Order().GroupBy(x => x.Chart, x => $"{x.Rank}"["RANK_".Length..]);
        string ranks = string.Join(", ", charts.Select(x => $"{x.Key} {string.Join(' ', x)}"));
        sung.Clear();
        return ranks.Length > 0 ? ranks : "no songs";
    }

    private static string Standing(Backstage server)
    {
        var holding = Holding.At(server.Now);
        int points = Marathons.Entered(server.Player, holding)?.Points ?? 0;
        return $"{points} in {holding.Event.Title}" + (points > 0 ? $" (rank {Rivals.RankOf(points, holding, server.Now)})" : "");
    }
}
