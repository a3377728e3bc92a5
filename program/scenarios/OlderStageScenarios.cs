/*
 * Brings up event stage screens and cut-ins by building their input by hand. Quest picks the
 * episode from the client's KvStage.Detail, OpenRun starts it on the server and marks a week for a
 * stage, and OpenStage and WorkThrough build on that run. Domain and OldDomain then put their own
 * form into KvGalleryEventStage.CreateProcess before Open requests the screen that hosts it. The
 * cut-in scenarios need no run; Page gives them a started game and a screen to hang on.
 */
using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;
using static Troupe.StageScenarios;

namespace Troupe;

/// <summary>The forms of an event's stages that nothing in the game opens.</summary>
internal static class OlderStageScenarios
{
    /// <summary>
    /// Five motivations, one for each place in the deck, spread from 20 to 98 so that the forms
    /// have different values to show.
    /// </summary>
    private static List<KvMotivation> Motivations => [new(40), new(98), new(75), new(20), new(60)];

    /// <summary>The first episode that she has not cleared.</summary>
    private static KvMasterMarathonQuest Quest => KvMasterManager.GetMasterData<KvMasterMarathonQuest>().Values
        .Where(quest => quest.marathonId == KvStage.Detail.marathon.id).ElementAt(KvStage.Detail.user.marathon.clearedQuestIds.Count);

    /// <summary>Opens a run on the server alone, with a stage after its first week.</summary>
    private static List<KvResponseWorkStartReservedWeek> OpenRun(Backstage server)
    {
        var runs = server.Get<EventRuns>();
        // Quest is looked up anew on each read, with the number of cleared quests as its index:
        // three cleared give ElementAt(3), the fourth. The event's detail must therefore be
        // loaded, and with every quest cleared the lookup throws.
        runs.Start(server.Visit, new() { eventId = Quest.marathonId, questId = (int)Quest.keyId, deckId = KvStage.DeckAt(0).id });
        var weeks = runs.Current(server.Visit, Quest.marathonId).Weeks;
        // The mark is set on the week object inside the list. OpenStage ignores the returned list,
        // so it relies on the run holding this same object.
        weeks[0].hasChallenge = true;
        return weeks;
    }

    private static KvResponseMarathonUserData OpenStage(Backstage server)
    {
        OpenRun(server);
        // Week 1 is the one that OpenRun has just marked, so the two must stay in step.
        return server.Get<Stages>().Open(server.Visit, new() { marathonId = Quest.marathonId, weekNum = 1 }).user;
    }

    /// <summary>All weeks of a new run, in each of which the centre takes the first task.</summary>
    private static KvRequestWorkEnd WorkThrough(Backstage server) => new()
    {
        eventId = Quest.marathonId,
        assignments = OpenRun(server).ConvertAll(week =>
        {
            // Turns counts for each task into a list of task indexes: [1, 2, 1] becomes [0, 1, 1,
            // 2].
            var tasks = week.assignments.SelectMany((count, task) => Enumerable.Repeat(task, count)).ToList();
            // The insert adds the centre's own task 0 and moves those behind it one place on, so
            // the list ends one longer than the sum of the counts. It needs at least
            // CenterPositionIndex entries beforehand, or Insert throws.
            tasks.Insert(KvUserDeck.CenterPositionIndex, 0);
            return new KvWorkPartAssignment
            {
                weekNum = week.weekNum, selectedCharacterIndex = KvUserDeck.CenterPositionIndex, characterAssignedWorkTypes = [.. tasks],
            };
        }),
    };

    /// <summary>From the opening through a failure and a clear to the encore, the last part in auto mode.</summary>
    public static void Challenge(Driver game)
    {
        // The run and its stage are opened on the server first, and the opening screen is then
        // given the resulting user data. The first appeal goes without a boost and fails; the
        // second takes boost [3] and scores even with Luck(false).
        var user = game.StartInEvent(who: Who.New, prepare: KnowsStages).Ask(OpenStage);
        game.Open(MARATHON_STAGE_OPENING, () =>
            KvScreenMarathonStageOpening.SetInputParameter(user, eEVENT_STAGE_TYPE.CHALLENGE_STAGE, 0, Motivations))
            .Expect("tap").Picture("Opening").TapUntil(Appeal).Rest().Picture("Choices").Touch(Appeal).Expect("skipButton").Wait(2)
            .Picture("Show").Touch("skipButton").TapUntil(Failed).Expect("tap").Picture("Again").TapUntil(Appeal).Rest()
            .Luck(false).Tap("EventStageActionHandlerViewApBoost[3]").Touch("autoModeButton").Expect(Scored, 60).Expect("tap")
            .Picture("Score").Expect(Points).Expect(Points + " > tap", 60).Picture("Points").Expect("ScreenEventStageOpening").Expect("tap")
            .Picture("Encore").Expect(Appeal).Rest().Tap("cancelButton").Picture("GiveUp").Tap("buttonCancel");
    }

    /// <summary>An episode on the main quest's screen, whose weeks go on after a stage that is given up, timed out and cleared.</summary>
    public static void Run(Driver game)
    {
        const string announced = "ScreenMarathonStageOpening", strongest = "EventStageActionHandlerViewApBoost[4]";
        // Overwrites the mark on every week, so weeks 1 to 3 have a stage and later ones have
        // none. That gives one stage to each of the three Work calls below.
        game.StartInEvent(who: Who.New, prepare: KnowsStages)
            .Change(server => OpenRun(server).ForEach(week => week.hasChallenge = week.weekNum < 4)).Open(WORK);
        Work(0).Tap("cancelButton").Touch("buttonOK");
        // Eleven minutes pass while the choices are open, so the appeal comes after the stage's
        // time has ended.
        Work(1).Pass(TimeSpan.FromMinutes(11)).Tap(Appeal).Expect("marathon/challenge_stage_end").Back();
        Work(2).Luck(true).Tap(strongest).Touch("autoModeButton").Expect("ScreenMarathonAppealTime", 90)
            .Expect("ScreenEventStageOpening", 60).Expect(Appeal).Rest().Picture("Encore").Tap(strongest).Expect("selectIdol", 120)
            .Wait(0.5).Picture("NextWeek").Expect("selectWork").Wait(0.5).Picture("Board");

        // Places one idol, then taps through the announcement up to the appeal choices. It returns
        // the driver so that each call can go on with its own outcome.
        Driver Work(int slot) => game.PickIdol(slot).DropOn(slot).TapUntil(announced).TapUntil(Appeal).Rest();
    }

    /// <summary>The form that leads on through the screens of story and appeal time. It passes over a story that is still new.</summary>
    public static void Domain(Driver game)
    {
        var result = game.StartInEvent(points: 5000, cleared: 3).Ask(server =>
        {
            // The story after the quest is marked as read first, because this form passes over a
            // new one and ScreenCharageki would then not appear.
            server.Player.ReadDramas.Add(FindDramaIdByQuestId(eCHARAGEKI.MARATHON_QUEST_AFTER, (int)Quest.keyId));
            // The run is ended before the stage is played, and the dice are loaded before Play.
            // The form receives a finished result and does not ask the server for it here.
            server.Get<EventRuns>().End(server.Visit, WorkThrough(server));
            server.Get<Dice>().Load(0, 0);
            return server.Get<EventStages>().Play(server.Visit, new() { marathonId = Quest.marathonId });
        });
        var input = new KvScreenMarathonEventStage.Parameter(StageViewSettings.CreateMarathon(), Quest, result, KvStage.DeckAt(0),
            Motivations, result.user.marathon.appealTime, false);
        // CreateProcess is static and must be set before Open, since the host of the requested
        // screen is what it is called with.
        KvGalleryEventStage.CreateProcess = host =>
            new KvScreenMarathonEventStageDomain(input, host.Object, host.backgroundImage, host.confettiEffect, 1, host.parent);
        Open(game).Expect("skipButton").Wait(2).ExpectNo("autoModeButton").Picture("Show").Touch("skipButton")
            .TapUntil("textNextRewardPoint").ThroughRewards().Expect("ScreenCharageki").SkipStory().Expect("ScreenMarathonAppealTime")
            .TapUntil("ScreenMarathonStageOpening").Expect("tap").Picture("Live");
    }

    /// <summary>The form that ends the run itself, and has a screen of its own for the result. Auto mode plays its counts.</summary>
    public static void OldDomain(Driver game)
    {
        // WorkThrough opens the run but only builds the request that ends it. Sending it here, as
        // Domain does, would leave this form a run that is already over.
        var end = game.StartInEvent("drama-first-day").Ask(WorkThrough);
        KvGalleryEventStage.CreateProcess = host =>
        {
            // Both buttons are made active before the form is built around them, and the scenario
            // later touches skipButton.
            host.buttonNext.Object.Active = host.skipButton.Object.Active = true;
            return new KvScreenMarathonEventStageOldDomain(new(host.screen, host.buttonNext, host.parent, host.skipButton, host), false,
                end, (int)Quest.keyId, 0, Motivations);
        };
        // Auto mode is a static property, so it is switched on before the screen opens and stays
        // on after these steps unless something resets it.
        KvWorkAutoMode.IsAutoProperty.Value = true;
        Open(game).Expect("skipButton").Wait(2).Picture("Show").Touch("skipButton").Expect("ScreenMarathonEventStageResultGroup")
            .Expect("tap").Picture("Score").Expect("textNextRewardPoint").Expect("idolNowLevel", 60).ThroughRewards()
            .Expect(MarathonScenarios.DramaTop);
    }

    /// <summary>
    /// Expects CreateProcess to be set already, and hands the driver back so that checks can follow
    /// directly.
    /// </summary>
    private static Driver Open(Driver game)
    {
        KvUIManager.ReqScreen("Stage/OwnedEventStage");
        return game;
    }

    public static void AppealTimeCutin(Driver game)
    {
        var cutin = KvCutinAppealTime.Create(Page(game));
        // The checked text follows from these values: 1800 seconds are 30分, and 20 percent gives
        // +20%.
        cutin.SetDescription(new() { isExtended = true, durationSeconds = 1800, additionalPercent = 20 });
        cutin.PlayAnimation();
        game.Until(cutin.IsEnd).Expect("さらに30分 ポイント+20%");
        // The exit button is enabled only after the animation has ended. Its action destroys the
        // cut-in, which is what the last ExpectNo waits for.
        cutin.ChangeExitButtonState(true, () => EngineObject.Destroy(cutin.Object));
        game.Picture("Extended").Tap("exitButton").ExpectNo(nameof(KvCutinAppealTime));
    }

    public static void JobPreparationCutin(Driver game)
    {
        // Page comes first because it starts the game, and the deck read on the next line belongs
        // to that game.
        var cutin = LoadObjectTemplate<KvCutinJobPreparation>("cutin/CutInJobPreparation", Page(game))!;
        var card = KvStage.DeckAt(0).GetCard(0);
        var idol = World.Cast.Roster.Idol(card.GetMasterCard().characterId);
        var colour = Color.Parse("#f0718a");
        // The costume and the background are handed over through callbacks, and both are requested
        // before the animation starts.
        GetCardCostumeFromUserCard(card).GetSpriteStanding(cutin.SetCharacter);
        GetMypageSprite(cutin.SetBG);
        cutin.SetCharacterName(idol.Name, colour);
        cutin.SetCharacterNameYomi(idol.Kana, colour);
        cutin.SetWord("準備はばっちり。\nきょうも、いってきます！");
        cutin.SetBalloonOpenAnimation(null);
        // The end handler is registered before PlayAnimation, so the end cannot be missed. Without
        // it the cut-in would stay and the last check would fail.
        cutin.OnFinished(() => EngineObject.Destroy(cutin.Object));
        cutin.PlayAnimation();
        game.Wait(1.5).Picture("Entered").ExpectNo(nameof(KvCutinJobPreparation));
    }

    /// <summary>
    /// Opens the transfer screen as a background and returns its object as the parent for a cut-in.
    /// </summary>
    private static SceneObject Page(Driver game)
    {
        game.Start().Open(TRANSFER);
        return KvUIManager.GetCurrentScreen()!.Object;
    }
}
