using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Feeling = Kv.Work.IdolRequest.IdolFeeling;
using Task = Kv.Work.Task;

namespace Troupe.Tests.WorkTests;

public sealed class WorkEngineTests : GameTest
{
    private static readonly Idol[] Idols = [new(1), new(2), new(3), new(4), new(5)];
    private static readonly Task[] Tasks = [new(10), new(11), new(12), new(13)];
    /// <summary>
    /// The values differ from each other, so a gain shows which of them was added to basePoint: 40
    /// can only be 10 + 30, and 17 only 10 + 7.
    /// </summary>
    private static readonly KvMasterMainQuestMotivation Rule = new()
    {
        basePoint = 10, onMatchedSpecialFeeling = 50, onMatchedGoodFeeling = 30, onMatchedOnly = 20, onUnmatchedSpecialFeeling = 7,
        onUnmatchedGoodFeeling = 5, onUnmatchedOnly = 1, onDuet = 100,
    };

    private readonly KvCallbackStack backKey = new();
    private readonly View view = new();

    /// <summary>
    /// Creates a new repository at each access, so a run that is loaded comes from the stored file
    /// and not from an object kept by an earlier one.
    /// </summary>
    private static PersistentWorkContextRepository File => new(format: new(typeof(Week)));

    /// <summary>
    /// Carries both conditions of a week in one record. Counts holds the number of idols per task
    /// without the picked one, so four for a unit of five.
    /// </summary>
    private sealed record Week(int[] Counts, bool HasUpgrade, IdolRequest[] Requests)
        : IIdolAssignmentWeekCondition, IIdolRequestWeekCondition
    {
        public IReadOnlyList<int> IdolCountsPerTask => Counts;

        public IReadOnlyList<IdolRequest> IdolRequests => Requests;
    }

    /// <summary>Shows the week, gains by the pseudo rule, and announces an item, after which a card follows.</summary>
    private sealed class Executer : ActionHandler<RewardAction>, IWorkExecuter
    {
        /// <summary>
        /// Yields two actions for a week. The first bundles the showing of the result with the
        /// gains of the pseudo rule; the second is the reward, whose handling below returns a scout
        /// action with the same item id, 7, to be handled next.
        /// </summary>
        public async ValueTask<WorkResult> ExecuteAsync(IWorkContext context, Schedule schedule, CancellationToken ct) => new(
        [
            new CompositeAction([new ShowWorkResultAction(schedule),
                .. (await new PseudoWorkExecuter().ExecuteAsync(context, schedule, ct)).Actions]),
            new RewardAction(7, 2),
        ]);

        public ValueTask ShowResultAsync(IWorkContext context, Schedule schedule, CancellationToken ct) => default;

        public ValueTask HideAsync(CancellationToken ct) => default;

        protected override ValueTask<IAction?> HandleAsync(IWorkContext context, RewardAction action, CancellationToken ct) =>
            new(new IdolScoutAction(action.ItemId));
    }

    /// <summary>
    /// Serves as handler and as both views, so one object can count what was shown and scouted. The
    /// counters go on across several runs of a test.
    /// </summary>
    private sealed class View : ActionHandler<IdolScoutAction>, IWorkExecuterView, IMotivationGainView
    {
        public int ShownAgain, Scouts;

        public ValueTask ShowAsync(IWorkContext context, Schedule schedule, bool withEffects, CancellationToken ct)
        {
            ShownAgain++;
            return default;
        }

        public ValueTask HideAsync(CancellationToken ct) => default;

        public void FixSortingOrder() { }

        /// <summary>
        /// Takes one frame, so a run really is suspended here and needs Driver to step on.
        /// </summary>
        public async ValueTask PlayMotivationGainAnimationsAsync(IReadOnlyList<MotivationGain> gains, CancellationToken ct) =>
            await Frames.Next(ct);

        /// <summary>
        /// Returning default means that no action follows, which ends the chain begun by the
        /// reward.
        /// </summary>
        protected override ValueTask<IAction?> HandleAsync(IWorkContext context, IdolScoutAction action, CancellationToken ct)
        {
            Scouts++;
            return default;
        }
    }

    private sealed class Killed : Exception;

    /// <summary>The game ends right after its second store: the first only repeats what was read.</summary>
    private sealed class Dying : IWorkContextRepository
    {
        /// <summary>
        /// Counted per instance, so every life needs a new Dying.
        /// </summary>
        private int stores;

        public bool HasStoredContext() => File.HasStoredContext();

        public WorkContext? Load() => File.Load();

        public void Delete() => File.Delete();

        public void Store(WorkContext context)
        {
            File.Store(context);
            // Thrown after the store, so the step is on disk when the life ends and the next life
            // gets one step further.
            if (++stores == 2) throw new Killed();
        }
    }

    /// <summary>
    /// The three weeks are one and the same Week instance. Its single wish is that of Idols[1] for
    /// Tasks[3]; the motivation context is always present, and a test can add others.
    /// </summary>
    private static WorkContext NewRun(params ISubContext[] more) => new(3, -1, new(77, Idols), new(Tasks),
        Enumerable.Repeat(new Week([2, 0, 1, 1], false, [new(Idols[1], Tasks[3], Feeling.Good)]), 3),
            [new IdolMotivationContext(Idols), .. more]);

    /// <summary>
    /// Returns the completed task without awaiting it, so an exception stays in the task for the
    /// caller to examine. The executer is passed twice, once to work the weeks and once to handle
    /// the reward, while the view handles the scouting.
    /// </summary>
    private System.Threading.Tasks.Task Play(WorkContext context, IWorkContextRepository repository)
    {
        Driver.Show("Kit/Pill");
        var executer = new Executer();
        var run = new WorkManager(context, repository, new(new PseudoIdolSelectorView(0)), new TemporaryAssignmentsBuilder(),
            new(new PseudoTaskSelectorView(100)), executer,
            [
                new CompositeActionHandler([new ShowWorkResultActionHandler(view, backKey),
                    new IdolMotivationGainActionHandler(view, backKey)]),
                executer, view,
            ]).RunAsync(CancellationToken.None).AsTask();
        Driver.Until(() => run.IsCompleted);
        return run;
    }

    private static int[] MotivationsOf(WorkContext run) =>
        [.. Idols.Select(idol => run.SubContextRegistry.Find<IdolMotivationContext>()!.Find(idol).Motivation.Value)];

    [Fact]
    public void A_run_that_is_killed_after_every_step_ends_like_one_that_is_not()
    {
        var whole = NewRun();
        Assert.True(Play(whole, File).IsCompletedSuccessfully);
        // Idols 0 to 2 share the first task and reach 90, 30 for each of three weeks; the other
        // two work alone and reach 30, 10 a week.
        Assert.Equal([90, 90, 90, 30, 30], MotivationsOf(whole));
        Assert.Equal((0, 3), (view.ShownAgain, view.Scouts));

        File.Store(NewRun());
        // Plays one life after another until a run ends without an exception. Task wraps what was
        // thrown in an AggregateException, hence InnerException, and the limit of 99 stops a run
        // that makes no headway.
        int lives = 0;
        while (Play(File.Load()!, new Dying()).Exception is { } end && ++lives < 99) Assert.IsType<Killed>(end.InnerException);

        var resumed = File.Load()!;
        // Each life gains one store, so 22 lives mean seven steps for each of three weeks and one
        // more.
        Assert.Equal(3 * 7 + 1, lives);
        // The view is shared with the first run, which left (0, 3). The killed run thus added
        // three repeated showings, one a week, and three scouts, no more than an unbroken run has.
        Assert.Equal((3, 6), (view.ShownAgain, view.Scouts));
        Assert.Equal(WorkContext.State.Completed, resumed.LastState);
        Assert.Equal(MotivationsOf(whole), MotivationsOf(resumed));
        Assert.Equal(whole.ToString(), resumed.ToString());
        var week = resumed.WorkHistories[2].Schedule.CreateOldAssignment(resumed.ProduceUnit, resumed.TaskList, 3);
        // Idol 0 stands on task 0. The others fill the counts [2, 0, 1, 1] in order: idols 1 and 2
        // on task 0, idol 3 on task 2 and idol 4 on task 3.
        Assert.Equal([0, 0, 0, 2, 3], week.characterAssignedWorkTypes);
    }

    [Fact]
    public void Trust_bonds_and_missions_come_back_from_the_save()
    {
        // Sets the trust before the client starts, so that 15 more points give 105 and cross into
        // level 2.
        Driver.Start(prepare: server => server.Player.Idols.ForEach(idol => idol.exp = 90));
        var deck = KvDef.eQUEST_TYPE.NORMAL.GetUserDecks()[0];
        var idols = new ProduceUnit(deck).Idols;
        var trust = new IdolTrustContext(idols);
        var bonds = new IdolFriendshipContext(true, idols);
        var missions = new WorkMissionContext([new(1), new(2)]);
        trust.AddExp(idols[0], 15);
        // The pair is given as 3 and 1 but read back as 1 and 3, so the order of the arguments
        // must not matter. This bond of 100 is the one offered for a performance, not the one of
        // 10.
        bonds.AddExp(idols[3], idols[1], 100);
        bonds.AddExp(idols[0], idols[1], 10);
        missions.MarkAsCleared(new(2));
        File.Store(NewRun(trust, bonds, missions, new InitialIdolTrustContext(idols)));

        var read = File.Load()!.SubContextRegistry;
        // The var pattern always matches and serves to name the value found.
        Assert.Equal((105, 2), read.Find<IdolTrustContext>()!.Find(idols[0]) is var risen ? (risen.TotalExp, risen.Level) : default);
        Assert.True(read.Find<IdolFriendshipContext>()!.TryGetIdolFriendshipPerformanceAvailable(out var pair));
        Assert.Equal(new(idols[1], idols[3], 100), pair);
        Assert.Equal(110, read.Find<IdolFriendshipContext>()!.ConvertToKizunaList().Sum(bond => bond.GetExp()));
        Assert.Equal([false, true], missions.Missions.Select(read.Find<WorkMissionContext>()!.IsCleared));
        Assert.Equal(0, read.Find<InitialIdolTrustContext>()!.ComputeExpDifference(idols[0]));
    }

    /// <summary>
    /// The cases name a type that is no part of a run, rename a required key, and break the
    /// structure. With null the text stays whole, but the encrypted file loses its last three
    /// bytes.
    /// </summary>
    [Theory]
    [InlineData("Kv.Work.IdolMotivationContext", "Troupe.Client.KvUserDeck")]
    [InlineData("\"taskList\"", "\"other\"")]
    [InlineData("{", "[")]
    [InlineData(null, null)]
    public void A_save_that_is_not_a_whole_run_reads_as_nothing_and_is_gone(string? part, string? spoilt)
    {
        Driver.Start();
        string text = new WorkSaveFormat(typeof(Week)).Write(NewRun());
        byte[] file = KvCrypt.EncryptString(part is null ? text : text.Replace(part, spoilt), KvLocalDataManager.c_P);
        Files.Write(Path.Combine(KvDefinedPathSetter.PersistentDataPath, PersistentWorkContextRepository.FileName),
            part is null ? file[..^3] : file);
        // The order matters: it is the reading that discards the spoilt save, so the check for a
        // stored run comes after it.
        Assert.Null(File.Load());
        Assert.False(File.HasStoredContext());
    }

    /// <summary>
    /// Worked from Rule: an upgrade lifts a normal wish that is met to 10 + 30 = 40, and a special
    /// one stays at 10 + 50 = 60. Without a matching wish, a special feeling gives 10 + 7 = 17, and
    /// with the upgrade 10 + 20 = 30. An idol who was not picked gets 10 + 5 = 15 for a good
    /// feeling, yet the full 60 for a special one.
    /// </summary>
    [Theory]
    [InlineData(true, false, Feeling.Good, true, 40)]
    [InlineData(true, false, Feeling.Special, false, 17)]
    [InlineData(true, true, Feeling.Normal, true, 40)]
    [InlineData(true, true, Feeling.Special, true, 60)]
    [InlineData(true, true, Feeling.Special, false, 30)]
    [InlineData(false, true, Feeling.Good, true, 15)]
    [InlineData(false, true, Feeling.Special, true, 60)]
    public void A_gain_follows_from_wish_feeling_and_upgrade(bool isChosen, bool upgrade, Feeling feeling, bool hasWish, int gain)
    {
        var week = new Week([], upgrade, [new(Idols[0], Tasks[hasWish ? 0 : 1], feeling)]);
        // Idols[0] works alone and is the one under test. The other two share a task and gain the
        // 100 of onDuet in every case.
        var schedule = new Schedule(Idols[isChosen ? 0 : 1], [new(Tasks[0], [Idols[0]]), new(Tasks[1], [Idols[1], Idols[2]])]);
        Assert.Equal([gain, 100, 100], new IdolMotivationGainer(Rule).Gain(week, schedule).MotivationGains.Select(x => x.Value.Value));
    }

    [Fact]
    public void Auto_mode_picks_the_least_motivated_and_her_best_task_while_it_is_on()
    {
        Driver.Show("Kit/Pill");
        var run = NewRun();
        // Puts Idols[0] ahead by 30, so the least motivated are the other four, and the first of
        // them is expected.
        run.SubContextRegistry.Find<IdolMotivationContext>()!.Gain(new(Idols[0], new(30)));
        using var flag = new AutoModeFlag(false);
        var idols = new MinMotivationAutoIdolSelector(flag, 300);
        var tasks = new MostEfficientAutoTaskSelector(new IdolMotivationGainer(Rule), flag, 300);
        idols.SetUp(run);
        // The task selector is told of Idols[1] directly, so its choice does not depend on what
        // the idol selector picks. With counts of [2, 0, 1, 1] for the others, joining Tasks[2] or
        // Tasks[3] makes a pair worth 100.
        tasks.SetUp(run, Idols[1], new TemporaryAssignmentsBuilder().Build(run, Idols[1]));
        var picked = new List<(Idol, Task)>();
        // Zip holds back the first value until the other selector has also produced one, so an
        // entry in picked means that both have chosen.
        using var listening = R3.ObservableSubscribeExtensions.Subscribe(
            R3.Observable.Zip(idols.OnIdolSelectedAsObservable(), tasks.OnTaskSelectedAsObservable(), (idol, task) => (idol, task)),
            picked.Add);

        // Both selectors are set up and observed by now, so an empty list shows that the flag
        // holds them back; switching it on must then be enough to set them going.
        Driver.Wait(1);
        Assert.Empty(picked);
        flag.IsEnabled = true;
        Driver.Until(() => picked.Count > 0);
        // Both pairs promise a full gauge, so the earlier one wins over her wish.
        Assert.Equal((Idols[1], Tasks[2]), picked[0]);
    }
}
