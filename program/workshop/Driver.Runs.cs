using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World.Events;

namespace Troupe;

/// <content>The runs of the work engine.</content>
internal sealed partial class Driver
{
    /// <summary>The run that the work screen plays.</summary>
    public WorkContext Run => Find(nameof(WorkScreen)).Get<WorkScreen>()!.Context!;

    /// <summary>
    /// After <see cref="StartInEvent"/>: opens the work screen on a new run of the first event deck, as the confirmation would.
    /// </summary>
    /// <param name="stages">The weeks, from 1, after which a challenge stage comes.</param>
    /// <param name="weeks">The plan of its first weeks.</param>
    public Driver BeginEventRun(int[]? stages = null, int episode = 1, bool auto = false, params KvResponseWorkStartReservedWeek[] weeks)
    {
        var deck = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.Marathon)[0];
        var held = Ask(server => Holding.At(server.Now).Event);
        var quest = KvMasterManager.GetMasterData<KvMasterMarathonQuest>()[held.QuestId(episode)];
        Change(server =>
        {
            var runs = server.Get<EventRuns>();
            runs.Start(server.Visit, new() { eventId = held.Id, questId = (int)quest.keyId, deckId = deck.id });
            var plan = runs.Current(server.Visit, held.Id).Weeks;
            foreach (var (i, week) in weeks.Index())
            {
                plan[i] = week;
                week.weekNum = i + 1;
            }
            plan.ForEach(week => week.hasChallenge = stages?.Contains(week.weekNum) == true);
        });
        var appealTime = Ask(server => server.Get<Marathons>().Show(server.Visit, Holding.At(server.Now)).appealTime);
        var provider = new MarathonWorkContextFactory(quest, deck, appealTime);
        var save = new PersistentWorkContextRepository();
        const int interval = WorkScreen.DefaultAutoInputIntervalMilliSec;
        if (held.IsDrama) MarathonWorkStarter.StartDramaOnStageWork(quest, provider, save, auto, interval, null, appealTime);
        else MarathonWorkStarter.StartMarathonWork(quest, provider, save, auto, interval, null, appealTime);
        return Expect(nameof(WorkScreen));
    }

    /// <summary>Picks the idol in a slot of the unit, and hears her out if she has a wish. Ends at the board.</summary>
    public Driver ChooseIdol(int slot) =>
        Expect("IdolSelectorViewIdol").Wait(0.6).Touch($"IdolSelectorViewIdol[{slot}]").TapUntil(nameof(TaskSelectorView)).Wait(0.5);

    /// <summary>Drags her magnet onto one of the four tasks. Ends when the week is being worked.</summary>
    public Driver ChooseTask(int task)
    {
        var way = Sight.OnScreen(Find($"task{task}")) - Sight.OnScreen(Find("imageDrag").GetAbove<TaskSelectorViewIdolMagnet>()!.Object);
        return Drag($"{nameof(TaskSelectorView)} > imageFrame[{MagnetIndex()}]", way.X, way.Y).Expect(nameof(WorkExecuterView));

        static int MagnetIndex() => Sight.Matches($"{nameof(TaskSelectorView)} > imageFrame").FindIndex(frame => frame.Get<Box>()!.TakesPointer);
    }

    /// <summary>Works a week, and hurries through it until something shows: the next choice, a stage, the result.</summary>
    public Driver WorkWeek(int slot = 0, int task = 0, string until = nameof(IdolSelectorView)) =>
        ChooseIdol(slot).ChooseTask(task).TapUntil(until);
}
