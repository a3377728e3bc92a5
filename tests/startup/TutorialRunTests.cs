/*
 * Walks the tutorial from the first steps to the naming of the player and checks that lost
 * answers, repeated calls and calls out of order neither block her nor give her anything twice.
 * Two tests lead the client with Driver and then question the server through Ask; the third calls
 * the server's services directly inside Change. LoseWithGame is the building block of the first
 * test, and its calls depend on their order, because each one goes on from the step where the
 * restart before it left the player.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvTutorialManager;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe.Tests.StartupTests;

/// <summary>What may go wrong between a new player's first work and her first costume.</summary>
public sealed class TutorialRunTests : GameTest
{
    [Fact]
    public void Killed_whenever_the_server_has_done_its_part_the_tutorial_goes_on_and_gives_nothing_twice()
    {
        Driver.StartInTutorial(MYPAGE);
        LoseWithGame(TUTORIAL_WORK_START, PRODUCE_TOP);
        LoseWithGame(TUTORIAL_WORK_END, IN_PRODUCE);
        // Leaves the work by retiring instead of finishing it. After the restart the tutorial must
        // still lead to TUTORIAL_LIVE_STARTING, which the next call waits for.
        Driver.PlayTutorial(ZethRhythmManager.GetStartedFlag).Back().Tap("btnRetire").Expect("ScreenLiveTop");
        Driver.Restart();
        LoseWithGame(TUTORIAL_LIVE_STARTING, LIVE_START);
        // Who hits no note gets on as well.
        Driver.PlaySong(ZrDef.eNOTE_JUDGE_TYPE.LOST);
        LoseWithGame(TUTORIAL_PUT, IDOL_STORY);
        LoseWithGame(TUTORIAL_SP_LESSON_FIRST, SP_LESSON);
        LoseWithGame(TUTORIAL_SP_LESSON_SECOND, SP_LESSON_SECOND);

        Driver.Ask(server =>
        {
            var player = server.Player;
            var card = server.Player.Cards[0];
            Assert.Equal((11, 4, 4, 4, true), (player.Cards.Count, card.spLesson.vocalLessonsCount, card.spLesson.danceLessonsCount,
                card.spLesson.visualLessonsCount, card.isChanged));
            // A reward may consist of several presents, so their times are counted and not the
            // presents. One distinct createdAt means one grant; a second grant at another time
            // would make two, and a missing one none, and both fail Single.
            foreach (string reason in (string[])["お仕事の報酬です。", "ライブの報酬です。"])
                Assert.Single(player.Presents.Where(present => present.message == reason).Select(present => present.createdAt).Distinct());
            return player;
        });
    }

    [Fact]
    public void Who_gives_the_first_live_up_begins_her_weeks_again_without_new_gifts()
    {
        // The step is written on the server only, so the restart is needed before the client goes
        // on from LIVE_PRACTICE.
        Driver.StartInTutorial(MYPAGE).PlayTutorial(IN_PRODUCE)
            .Change(server => server.Player.TutorialStep = (int)LIVE_PRACTICE).Restart().PlayTutorial(LIVE_START).UntilSong()
            .Tap("pPauseButton").Tap("btnHideDialog").Back().Expect("btnRetire").Tap("btnRetire").Expect("mainStoryButton");
        var before = Driver.Ask(server => (server.Player.Presents.Count, Trust(server)));
        Assert.Equal(MYPAGE, I!.GetTutorialState());
        Driver.PlayTutorial(IN_PRODUCE);
        Assert.Equal(before, Driver.Ask(server => (server.Player.Presents.Count, Trust(server))));

        static int Trust(Backstage server) => server.Player.Idols.Sum(idol => idol.exp);
    }

    [Fact]
    public void A_call_that_comes_twice_gives_nothing_again_and_one_out_of_place_is_refused() =>
        Driver.StartInTutorial(IDOL_STORY).Change(server =>
        {
            var tutorial = server.Get<Tutorial>();
            var lessons = server.Get<Lessons>();
            var visit = server.Visit;
            var player = server.Player;
            void Tell(eTUTORIAL step) => tutorial.Reach(visit, new() { status = (int)step });
            void Teach(eTUTORIAL step) => lessons.Teach(visit, new() { userCardId = player.Cards[1].id, status = (int)step });
            (int, int, int) Owned() => (player.Cards.Count, player.Items.Sum(item => item.quantity), player.Presents.Count);

            var before = Owned();
            // Repeating the step she already stands on is accepted, unlike the calls in the list
            // below, but must leave Owned unchanged.
            Tell(IDOL_STORY);
            // Kept as delegates because the same calls are tried again after the registration.
            Action[] past =
            [
                () => Tell(LIVE_TEST), () => Tell(LIVE_PRACTICE), () => tutorial.Scout(visit, new() { characterId = 2 }),
                () => tutorial.Draw(visit), () => tutorial.EditDecks(visit, new()), () => server.Get<Lives>().RewindTutorial(visit),
            ];
            foreach (var call in past) Assert.Throws<Refusal>(call);
            Assert.Throws<Refusal>(() => Teach(SP_LESSON_SECOND));
            Assert.Equal(before, Owned());

            Teach(SP_LESSON);
            Teach(SP_LESSON_SECOND);
            // Counted afresh, as the two lessons may have changed what she owns. Only the repeated
            // lesson after this must add nothing.
            before = Owned();
            Teach(SP_LESSON_SECOND);
            // Both registrations are answered normally, yet the first name stays. Afterwards even
            // the two repeats that were accepted before are refused.
            foreach (string name in (string[])["あかつき", "よいやみ"]) Assert.False(tutorial.Register(visit, new() { name = name }).isTutee);
            foreach (var call in past.Append(() => Tell(IDOL_STORY)).Append(() => Teach(SP_LESSON_SECOND))) Assert.Throws<Refusal>(call);
            Assert.Equal((before, "あかつき"), (Owned(), player.Name));
        });

    private void LoseWithGame(KvAPIDef.eAPITYPE call, eTUTORIAL step)
    {
        // The call may have been heard earlier in the test, so playing stops when the count rises
        // above this number and not when it is merely above zero.
        int heard = Heard();
        Driver.LoseAnswer(call).PlayTutorial(() => Heard() > heard).Restart();
        Assert.Equal(step, I!.GetTutorialState());

        int Heard() => Driver.Calls.Count(kind => kind == call);
    }
}
