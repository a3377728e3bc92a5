/*
 * Checks stories as the client shows them and as the server keeps account of them. The screen
 * tests open a story through Driver, often adjusting its input first, then read or skip it and
 * look at the screen, the sound and the calls sent. What the player owns is asked from the server
 * or altered there with Ask and Change. The tests of price and returning events call the services
 * directly, so they can set money and time without playing.
 */
using Kv;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;
using Troupe.World.Stories;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.StoryScenarios;

namespace Troupe.Tests.StoryTests;

public class StoryScreenTests : GameTest
{
    private const int BeforeFirstQuest = 10_011, AfterFirstQuest = 10_012, FirstMemory = 20_001, FirstExtra = 30_102;

    private static bool IsMusicPlaying => KvAudioManager.I!.sourceBGM!.IsPlayingBGM;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Answers_come_back_to_the_caller_and_voices_are_heard_only_when_wanted(bool hasVoice)
    {
        List<int> answers = [];
        Driver.Start().OpenStory(OpeningId, input =>
        {
            input.hasVoice = hasVoice;
            input.AdditionalEndAction = (_, output) => answers = output.selectedIDList;
        }).Read(3);
        // sourceVOICE may be null; that counts as not heard, just like another cue.
        Assert.Equal(hasVoice, KvAudioManager.I!.sourceVOICE?.cueName == "line_3");
        Assert.Equal((true, "morning"), (IsMusicPlaying, KvAudioManager.I.sourceBGM!.cueName));
        Driver.Read();
        Assert.Equal((true, "tender"), (IsMusicPlaying, KvAudioManager.I.sourceBGM.cueName));
        Driver.Tap("まずは、ひとりから").Read().Expect("ScreenMyPage");
        Assert.Equal([2], answers);
        // AdditionalEndAction comes on top of the usual ending, so the server still notes the
        // story as read.
        Assert.Contains(OpeningId, Driver.Ask(server => server.Player.ReadDramas));
    }

    [Fact]
    public void A_new_drama_is_passed_over_and_one_without_files_only_ended()
    {
        // With checkIsNew a story still new to her is not opened, so the server hears of no start.
        // The drama 77 has no files, yet its end is reported.
        Driver.Start().OpenStory(FirstMemory, input => input.checkIsNew = true).Expect("ScreenMyPage");
        Assert.DoesNotContain(DRAMA_STARTING, Driver.Calls);
        Driver.OpenStory(77).Expect("ScreenMyPage");
        Assert.Contains(DRAMA_ENDING, Driver.Calls);
    }

    [Fact]
    public void An_idols_drama_is_found_by_her_id_and_another_end_replaces_the_call()
    {
        int ends = 0;
        Driver.Start().OpenStory(OpeningId, input =>
        {
            // With this type the characterId decides which story opens and not the id passed to
            // OpenStory, as the title below shows.
            input.charagekiType = KvScreenCharageki.eCHARAGEKITYPE.SPECIFIC_CHARA;
            input.characterId = 1;
            input.AlternativeEndAction = () => ends++;
        }).Read(1).Expect("小麦原ひよりの思い出").SkipStory();
        // Unlike AdditionalEndAction, this action takes the place of the report to the server.
        Assert.Equal(1, ends);
        Assert.DoesNotContain(DRAMA_ENDING, Driver.Calls);
    }

    [Fact]
    public void An_error_of_the_engine_opens_the_storys_dialog_and_no_other()
    {
        Driver.Allow("stopped near", "the lights fell").Start().OpenStory(OpeningId).Read(1);
        Log.Error("the lights fell");
        Driver.Wait(0.5).Expect("DialogCharagekiError");
        // The story's dialog is up at this point, but KvUIManager must not count it as one of its
        // own or show a second.
        Assert.False(KvUIManager.IsDialogExistOnScreen());
        Driver.Back().Expect("ScreenMyPage");
    }

    [Fact]
    public void A_story_that_is_torn_away_leaves_nothing_behind()
    {
        Driver.Start().OpenStory(OpeningId).Read(2).Open(KvScreenDef.eSCREENPATHTYPE.MENU);
        Assert.Null(CharagekiManager.I);
        // The torn story must begin anew and reach its third line, which shows that nothing of the
        // first run is in the way.
        Driver.OpenStory(OpeningId).Read(3).Expect("わっ、開いた").SkipStory().Expect("ScreenMyPage");
    }

    [Fact]
    public void Login_dramas_begin_on_the_next_day_and_come_one_a_day()
    {
        // Stands for a login of its own and not for a mere look, so the number and order of its
        // calls matter.
        List<int> Due() => Driver.Ask(server => server.Get<Stories>().AtLogin(server.Visit).dramaIds);
        // The first login only sets the day, and the next one on the same day brings nothing.
        Driver.Start().Change(server => server.Get<Stories>().AtLogin(server.Visit));
        Assert.Empty(Due());
        // Moves the last login drama back by 86,400 seconds, one day, instead of moving the clock.
        Driver.Change(server => server.Player.LoginDramaAt -= 86_400);
        new KvLoginCharagekiManager(new() { dramaIds = Due() }).PlaySpecialCharageki();
        Driver.Expect("おはようの練習").SkipStory().Expect("ScreenMyPage");
        Assert.Empty(Due());
    }

    [Fact]
    public void The_server_takes_the_price_once_and_rewards_only_the_first_reading_of_what_was_opened() => Driver.Start().Change(server =>
    {
        var stories = server.Get<Stories>();
        int Rewards() => stories.End(server.Visit, new() { drama_id = FirstExtra }).rewards.Count;
        void Buy(int item) => stories.Release(server.Visit, new() { dramaIds = [FirstExtra], itemId = item });

        // Ending a story that was never opened is accepted but brings no reward.
        Assert.Equal(0, Rewards());
        var bookmarks = server.Player.AddItem(Archive.Bookmark, 1);
        // One bookmark is too few for the price of two, and a golden one she does not have.
        Assert.Throws<Refusal>(() => Buy(Archive.Bookmark));
        bookmarks.quantity = 5;
        Assert.Throws<Refusal>(() => Buy(Archive.GoldenBookmark));
        Buy(Archive.Bookmark);
        // Three bookmarks are left, enough to pay again, so the refusal comes from the story being
        // open already.
        Assert.Throws<Refusal>(() => Buy(Archive.Bookmark));
        Assert.Equal((3, true), (bookmarks.quantity, stories.Owned(server.Visit).CheckIsNewDrama(FirstExtra)));
        // The tuple is evaluated from left to right: the first reading gives 2 rewards, the second
        // 0, and only then is the story asked whether it is new.
        Assert.Equal((2, 0, false), (Rewards(), Rewards(), stories.Owned(server.Visit).CheckIsNewDrama(FirstExtra)));
        Assert.Single(server.Player.Presents, present => present.message.StartsWith("ストーリー「"));
    });

    [Fact]
    public void The_stories_of_a_cleared_episode_are_hers_at_the_next_visit_also_when_the_event_has_come_round() =>
        Driver.Start().Change(server =>
        {
            var holding = Holding.At(server.Now);
            // Looks week by week for the next holding of the same event. The comparison with
            // holding skips weeks that still belong to the present one; First throws if none comes
            // within 50.
            long next = Enumerable.Range(1, 50).Select(week => Holding.At(server.Now + week * Calendar.Week))
                .First(later => later.Id == holding.Id && later != holding).StartAt;
            server.PlayEvent(holding, points: 0, cleared: 4);
            // The game was closed while each of them played.
            server.Player.ReadDramas.Clear();
            string ofEpisode = KvDef.ConvertCharagekiEventTypeToString(KvDef.eCHARAGEKI_EVENT.MARATHON_QUEST);
            foreach (long now in new[] { server.Now, next })
            {
                // Emptied in each round, so that what she owns afterwards can only come from the
                // visit to Desk at that time.
                server.Player.BoughtDramas.Clear();
                server.Get<Home>().Desk(server.Visit with { Now = now });
                var owned = server.Get<Stories>().Owned(server.Visit);
                var stories = server.Rows<KvMasterDrama>()
                    .Where(row => row.eventType == ofEpisode && row.eventId == holding.Event.QuestId(4));
                // Compares the whole sequence, so there must be exactly two stories and both must
                // be new to her.
                Assert.Equal([true, true], stories.Select(story => owned.CheckIsNewDrama((int)story.keyId)));
            }
        });

    [Fact]
    public void A_quests_stories_are_hers_though_the_game_is_closed_while_they_play()
    {
        // The restart comes while the story before the quest is still playing, so its end is never
        // reported.
        Driver.Start().Prepare().Tap("buttonStartProduceByAP", "noVoiceButton").Expect("ScreenCharageki").Restart().GoHome();
        Assert.Equal((true, true, false), (Owned().CheckIsReleased(BeforeFirstQuest), Owned().CheckIsNewDrama(BeforeFirstQuest),
            Owned().CheckIsReleased(AfterFirstQuest)));
        // The quest is marked as cleared on the server without being played; GoOnAfterQuest then
        // opens the story that follows it.
        Driver.Change(server => server.Player.ClearedQuests.Add(1));
        KvScreenLiveTop.GoOnAfterQuest(1);
        Driver.Expect("長ぐつの足音").Restart();
        Assert.True(Owned().CheckIsReleased(AfterFirstQuest));

        KvResponseUserDramas Owned() => Driver.Ask(server => server.Get<Stories>().Owned(server.Visit));
    }

    [Fact]
    public void A_refused_release_reloads_the_shelf_and_backing_out_of_the_voices_leaves_no_trace()
    {
        // The refusal is set up before buttonOK sends the call. Confirming the message reloads the
        // screen, so the release dialog must be gone too.
        Driver.OpenShelves().Tap("specialStory", "unlockButton[0]").Refuse(RELEASE_DRAMAS, Refusal.ReloadScreen("だめです"))
            .Tap("buttonOK").Expect("だめです").Tap("common/ok_button").Expect("ScreenSpecialStorySelect").ExpectNo("DialogReleaseStory")
            .Back().Tap("mainStory", "buttonSelectChapter", "五時の呼びこみ", "closeButton");
        // After the choice of voices was closed, the shelf must open with mainStory as usual.
        Driver.GoHome().Open(KvScreenDef.eSCREENPATHTYPE.STORY_FILE).Expect("mainStory");
    }
}
