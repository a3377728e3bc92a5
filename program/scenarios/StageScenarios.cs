using Troupe.Client;
using Troupe.Server;
using Troupe.World.Events;

namespace Troupe;

/// <summary>The stages of an event's run: challenge and encore in its midst, the event stage at its end.</summary>
internal static class StageScenarios
{
    internal const string Appeal = "appealButton", Opening = "ChallengeStageOpeningCutin", Show = "EventStageCutin";
    internal const string Failed = "EventStageContinuation", Scored = "EventStageCompletionScore", Points = "EventStageCompletionExp";

    internal static EventProgress Progress(this Backstage server) =>
        server.Get<Marathons>().ProgressOf(server.Visit, Holding.At(server.Now));

    /// <summary>She has met both kinds of stage, so their rules do not open.</summary>
    internal static void KnowsStages(Backstage server)
    {
        server.Progress().ClearedStages[KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE] = 0;
        server.Progress().ClearedStages[KvDef.eEVENT_STAGE_TYPE.ENCORE_STAGE] = 0;
    }

    /// <summary>Works the first week of a new run, up to the choices before its stage.</summary>
    internal static Driver ReachStage(this Driver game) => game.BeginEventRun([1]).WorkWeek(until: Opening).PassOpening();

    internal static Driver PassOpening(this Driver game) => game.Expect(Opening).TapUntil(Appeal).Wait(0.6);

    /// <summary>Makes an attempt with one of the five boosts, and skips its show. Ends at the first panel of its result.</summary>
    internal static Driver Attempt(this Driver game, int boost) => game.Touch($"EventStageActionHandlerViewApBoost[{boost}]").Touch(Appeal)
        .Expect(Show).Wait(0.3).Touch("skipButton").TapUntil("stageName");

    /// <summary>The next draw for an appeal time wins, or loses.</summary>
    internal static Driver Luck(this Driver game, bool wins) => game.Change(server => server.Get<Dice>().Load(wins ? 0 : 0.999));

    /// <summary>The first attempt falls short, the second clears, and the encore follows.</summary>
    public static void Challenge(Driver game) => game.StartInEvent(who: Who.New).BeginEventRun([1]).WorkWeek(until: Opening)
        .Expect(Opening + " > tap").Picture("Opening").TapUntil("DialogImageDescription").Rest()
        .Picture("Rules").Tap("closeButton").Tap("KvFaceIcon[1]").Picture("Choices")
        .Touch(Appeal).Expect(Show).Wait(0.6).Picture("Title").Wait(1.35).Picture("First").Wait(3.3).Picture("Fourth")
        .Expect("light1").Wait(0.4).Picture("LeadIn").Expect("performanceName").Wait(1.9).Picture("Performance")
        .Expect("total").Wait(1).Picture("Total").Expect(Show + " > tap").Picture("Short")
        .TapUntil(Failed).Expect(Failed + " > tap").Picture("Again").TapUntil(Appeal).Wait(0.6).Picture("Second")
        .Luck(false).Touch("EventStageActionHandlerViewApBoost[3]").Touch(Appeal).Expect(Show).Wait(0.3).Touch("skipButton")
        .Expect(Show + " > tap").Picture("Clear").TapUntil(Scored).Expect(Scored + " > tap").Picture("Score")
        .TapUntil(Points).Expect("DialogRewardSingle").Rest().Picture("Reward").CloseDialogs().Expect(Points + " > tap").Picture("Points")
        .TapUntil(Opening).Expect(Opening + " > tap").Picture("Encore");

    /// <summary>The centre of her unit is the card that the event favours most.</summary>
    internal static void HasStar(Backstage server)
    {
        var star = server.Get<Collection>().Receive(server.Player, Holding.At(server.Now).Event.Gacha.Stars[0].Id, server.Now);
        var data = server.Get<GameData>();
        var slots = server.Player.EventDecks[0].Slots;
        int own = slots.FindIndex(slot => data.IdolOf(server.Player.FindCard(slot.CardId)) == data.IdolOf(star));
        if (own >= 0) slots[own] = slots[2];
        slots[2] = new() { CardId = star.id };
        star.hasSpPerformance = true;
    }

    /// <summary>The challenge brings an appeal time, in which the encore is played.</summary>
    public static void Encore(Driver game) => game.StartInEvent(prepare: HasStar).Change(KnowsStages)
        .ReachStage().Luck(true).Attempt(4).TapUntil("DialogRewardSingle").CloseDialogs().TapUntil("AppealTimeOccurrenceCutin")
        .TapUntil(Opening).PassOpening().Picture("Choices").Luck(false).Touch("EventStageActionHandlerViewApBoost[4]").Touch(Appeal)
        .Expect("favoured").Wait(0.75).Picture("Favoured").Expect("performanceName").Wait(1.9).Picture("Special")
        .Expect(Show + " > tap").Picture("Clear").Touch("autoModeButton").Expect(RunScenarios.Idols, 60).Wait(1).Picture("NextWeek");

    public static void GiveUp(Driver game) => game.StartInEvent(prepare: KnowsStages).ReachStage()
        .Tap("cancelButton").Picture("Question").Tap("buttonCancel").Tap("cancelButton").Touch("buttonOK").Expect(RunScenarios.Idols)
        .Wait(1).Picture();

    public static void TimeOut(Driver game) => game.StartInEvent(prepare: KnowsStages).ReachStage().Pass(TimeSpan.FromMinutes(11))
        .Tap(Appeal).Expect("marathon/challenge_stage_end").Picture("Told").CloseDialogs().Expect(RunScenarios.Idols).Wait(1).Picture();

    /// <summary>Works all weeks in auto mode, up to the screen of the event stage.</summary>
    internal static Driver ReachEventStage(this Driver game, params double[] rolls) => game.BeginEventRun(auto: true)
        .Expect(RunScenarios.Result, 120).Change(server => server.Get<Dice>().Load(rolls)).CloseDialogs().TapUntil(Show);

    /// <summary>From the count of an event stage's points, past all that they reach, to the last button of its rewards.</summary>
    internal static Driver ThroughRewards(this Driver game)
    {
        for (int taps = 0; taps < 200 && !game.Sees("idolNowLevel"); taps++) game.CloseDialogs().TapAt(667, 20).Wait(0.2);
        return game.Expect("buttonOK").Wait(0.5).Touch("buttonOK").Wait(5).CloseDialogs().Expect("buttonOK")
            .Picture("Rewards").Touch("buttonOK");
    }

    /// <summary>The run wins an appeal time and the event's live.</summary>
    public static void EventStage(Driver game) => game.StartInEvent(points: 1300).ReachEventStage(0, 0).Touch("autoModeButton")
        .Wait(1.6).Picture("Member").Expect(Show + " > tap").Picture("Thanks").TapUntil("EventStageResultCutin")
        .Expect("EventStageResultCutin > tap").Wait(0.5).Picture("Score").TapUntil("textNextRewardPoint").Wait(0.5).Picture("Counting")
        .Expect("DialogRewardSingle").CloseDialogs().Expect("EventStageResultCutin > tap").Picture("Points")
        .TapUntil("RhythmResultGetExpCutin").Expect("buttonOK").Wait(0.5).Picture("Experience").Tap("buttonOK")
        .Expect("RhythmResultGetRewardCutin > buttonOK").Wait(0.5).CloseDialogs().Picture("Rewards").Touch("buttonOK")
        .Expect("AppealTimeOccurrenceCutin").TapUntil("ScreenMarathonStageOpening").Expect("tap").Picture("Live");

    /// <summary>A drama's performance of the highest rank, whose points reach a card.</summary>
    public static void Performance(Driver game) => game
        .StartInEvent("drama-first-day", MarathonProgramme.All.First(held => held.IsDrama).Awards.First().Points - 100, prepare: HasStar)
        .ReachEventStage(0.999, 0.999).Expect("textVoltageScore", 60).Wait(1).Touch("next").Expect("tap").Wait(0.5).Picture("Score")
        .Touch("next").Expect("KvRewardIdolScout").Wait(4).Picture("Card").ThroughRewards().Expect(MarathonScenarios.DramaTop);

    /// <summary>The points of a drama's challenge reach a card.</summary>
    public static void CardInARun(Driver game) => game
        .StartInEvent("drama-first-day", MarathonProgramme.All.First(held => held.IsDrama).Awards.First().Points - 100,
            prepare: KnowsStages)
        .ReachStage().Picture("Choices").Luck(false).Attempt(4).Expect(Scored + " > tap").Picture("Score").TapUntil("KvRewardIdolScout")
        .Wait(4).Picture("Card").TapAt(4, 4).ExpectNo("KvRewardIdolScout").Expect(Points + " > tap").Picture("Points");
}
