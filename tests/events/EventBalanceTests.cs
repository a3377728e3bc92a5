/*
 * Simulates a player through a whole event by calling the server's services directly, to see that
 * its rewards and rivals are balanced. The test walks through the days and lets Regular sit down
 * at fixed hours, then ranks her points against the rivals at the end of each day. Regular plays
 * runs until her stamina gives out, with the stages and songs that come up on the way. The
 * server's clock is not moved: time exists only in the visit that Regular hands to each call.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;
using static Troupe.Client.KvDef.eEVENT_STAGE_TYPE;

namespace Troupe.Tests.EventTests;

/// <summary>A whole event, played by the server's calls on nothing but the stamina that comes by itself.</summary>
public sealed class EventBalanceTests : GameTest
{
    /// <summary>
    /// The last two numbers bound the final rank. The same week is played with five sittings a day
    /// and with one, so the bounds also say how much keenness is worth.
    /// </summary>
    [Theory]
    [InlineData(Who.Veteran, MarathonScenarios.Drama, 5, 1, 1)]
    [InlineData(Who.New, Calendar.Ordinary, 5, 1, 8)]
    [InlineData(Who.New, MarathonScenarios.Drama, 1, 15, 45)]
    internal void The_top_is_for_a_keen_player(Who who, string weekBefore, int sittingsADay, int best, int worst) =>
        Driver.Start(who, weekBefore).Change(server =>
        {
            var holding = Holding.At(server.Now + Calendar.Week);
            var player = new Regular(server, holding);
            var ranks = new List<int>();
            for (long day = holding.StartAt; day < holding.EndAt; day += Calendar.Day)
            {
                // Sittings lie four hours apart: five of them begin at hours 0, 4, 8, 12 and 16 of
                // the day.
                for (int sitting = 0; sitting < sittingsADay; sitting++) player.Sit(day + sitting * 4 * Calendar.Hour);
                ranks.Add(Rivals.RankOf(player.Points, holding, day + Calendar.Day));
            }
            Assert.InRange(ranks[^1], best, worst);
            // A rank that never moved would mean that playing makes no difference during the
            // event.
            Assert.NotEqual(ranks.Min(), ranks.Max());
        });

    /// <summary>She grants wishes, spends on a stage what it takes, gives up one that is out of reach, and sings tolerably.</summary>
    private sealed class Regular(Backstage server, Holding holding)
    {
        private const int MinutesOfARun = 6;

        private Visit visit = server.Visit;

        public int Points => Progress.Points;

        private EventProgress Progress => server.Get<Marathons>().ProgressOf(visit, holding);

        private int Ap => server.Get<Stamina>().Show(server.Player, visit.Now).ap;

        private ulong Deck => server.Player.EventDecks[0].Id;

        public void Sit(long now)
        {
            // Each run moves her own clock on by six minutes, so stamina recovers a little within
            // a sitting too. The sitting ends when the stamina does not cover the next quest, or
            // with the event.
            for (visit = visit with { Now = now }; visit.Now < holding.EndAt; visit = visit with { Now = visit.Now + 60 * MinutesOfARun })
            {
                // Only the cleared quests and the one after them are open: with two cleared, the
                // first three rows count. Of these she takes the last whose points she has, so the
                // rows must be in order of progress.
                var quest = server.Rows<KvMasterMarathonQuest>().Where(row => row.marathonId == holding.Id)
                    .Take(Progress.ClearedQuests.Count + 1).Last(row => row.requiringPoint <= Points);
                if (Ap < quest.ap) return;
                Run((int)quest.keyId);
                if (Progress.LiveLevelId != EventProgress.NoLive) Sing();
            }
        }

        private void Run(int questId)
        {
            var runs = server.Get<EventRuns>();
            var stages = server.Get<Stages>();
            var worked = new List<KvWorkPartAssignment>();
            foreach (var week in runs.Start(visit, new() { eventId = holding.Id, questId = questId, deckId = Deck }).reservedWeeks)
            {
                int eager = week.feelings.IndexOf(week.feelings.Max());
                // The counts per kind of work are spread into a list: 1, 0, 2 becomes 0, 2, 2. The
                // most eager idol's wish is then inserted at her index, so the others keep their
                // order around her.
                var works = week.assignments.SelectMany((count, work) => Enumerable.Repeat(work, count)).ToList();
                works.Insert(eager, week.desiredWorkTypes[eager]);
                // This must be added before the stages are tried, since motivation there is
                // computed from the weeks worked so far, including this one.
                worked.Add(new() { weekNum = week.weekNum, selectedCharacterIndex = eager, characterAssignedWorkTypes = [.. works] });
                if (!week.hasChallenge) continue;
                stages.Open(visit, new() { marathonId = holding.Id, weekNum = week.weekNum });
                Perform(CHALLENGE_STAGE, Progress.Run!.Challenge, stages.AttemptChallenge, worked);
                Perform(ENCORE_STAGE, Progress.Run.Encore, stages.AttemptEncore, worked);
                // Whatever was won or skipped, the stage is given up, so that the run can go on to
                // its next week.
                stages.GiveUp(visit, new() { marathonId = holding.Id });
            }
            runs.End(visit, new() { eventId = holding.Id, assignments = worked });
            server.Get<EventStages>().Play(visit, new() { marathonId = holding.Id });
        }

        /// <summary>
        /// Picks the first boost in row order that she can pay and that reaches the required score
        /// with her most motivated idol as the star. If none does, she leaves the stage without
        /// spending stamina.
        /// </summary>
        private void Perform(KvDef.eEVENT_STAGE_TYPE type, KvResponseEventStageInfo stage,
            Func<Visit, KvRequestChallengeStagePatchPerformance, object> attempt, List<KvWorkPartAssignment> worked)
        {
            if (!stage.IsChallenging()) return;
            var cards = EventRuns.CardsOf(server.Player, Progress.Run!);
            var scores = server.Get<StageScores>();
            int[] motivations = server.Get<EventRuns>().Motivations(visit, worked);
            int star = Array.IndexOf(motivations, motivations.Max());
            var boost = server.Rows<KvMasterMarathonBoosts>().FirstOrDefault(row => row.targetType == (int)type && row.ap <= Ap
                && scores.OfAttempt(holding, type, cards, motivations, star, row).totalScore >= stage.stage.requiringScore);
            if (boost is null) return;
            attempt(visit,
                new() { marathonId = holding.Id, boostId = (int)boost.keyId, userCardId = cards[star].id, assignments = worked });
        }

        /// <summary>
        /// Ends the song with exactly the lowest score for rank A on the event's first song, so her
        /// points rest on a fixed, modest performance.
        /// </summary>
        private void Sing()
        {
            var chart = server.Rows<KvMasterSongDifficulty>().First(row => row.songId == holding.Event.Songs[0] && row.difficulty == 1);
            server.Get<EventLives>().Start(visit, new() { marathonId = holding.Id, deckId = Deck, songDifficultyId = (int)chart.keyId });
            server.Get<EventLives>().End(visit,
                new() { marathonId = holding.Id, liveResult = new() { score = new() { total = chart.rankAMinScore } } });
        }
    }
}
