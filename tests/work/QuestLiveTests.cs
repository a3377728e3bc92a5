/*
 * Takes a quest from its finished work weeks through the live and checks what the server then
 * counts as cleared, earned and released. Two of the tests play songs through the client, starting
 * from a run that SaveWorkedRun has put in place. The one about repeated rewards calls the
 * server's StartMain and EndMain directly and sets the player's state by hand. What is earned is
 * read from the server, while the state of the song itself comes from ZethRhythmManager.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.ZrDef;

namespace Troupe.Tests.WorkTests;

/// <summary>The live at the end of a quest: what it asks of a player who hits mostly GREAT, and how it outlasts a kill.</summary>
public sealed class QuestLiveTests : GameTest
{
    /// <summary>
    /// Every case must clear the quest; isMet says only whether its mission is met as well. Quest
    /// 60 on "debut" with the starter cards is thus cleared without its mission.
    /// </summary>
    [Theory]
    [InlineData(3, "debut", false, true), InlineData(3, "regular", false, true), InlineData(4, "pro", false, true)]
    [InlineData(20, "pro", false, false), InlineData(60, "debut", false, false), InlineData(60, "pro", true, true)]
    public void The_starter_cards_meet_the_first_chapters_missions_and_the_best_cards_the_last(int quest, string chart, bool hasBest,
        bool isMet)
    {
        Driver.Start(prepare: server =>
        {
            // The quest before the tested one is marked as cleared, but no mission is, so the
            // mission count at the end starts from zero.
            server.Player.ClearedQuests.Add(quest - 1);
            server.Player.Ap.Value = 100;
            foreach (var card in hasBest ? server.Player.Cards : [])
            {
                var all = server.Rows<KvMasterCard>();
                int idol = all.First(row => row.keyId == card.cardId).characterId;
                // Exchanges the card for the rarest one of the same character, so the deck keeps
                // its idols while their cards become the strongest, and then grows it.
                card.cardId = (int)all.Where(row => row.characterId == idol).MaxBy(row => row.rarity)!.keyId;
                server.Get<Levels>().Grow(card, 10_000_000);
            }
        });
        Driver.SaveWorkedRun(quest).Open(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP).CloseDialogs().Tap(chart).Download().Touch("btnLIVE")
            .PlaySong(eNOTE_JUDGE_TYPE.GREAT, leaves: 0.05f).Expect("buttonOK");
        Assert.Contains(quest, Driver.Ask(server => server.Player.ClearedQuests));
        Assert.Equal(isMet, Driver.Ask(server => server.Player.ClearedQuestMissions.Count == 1));
    }

    [Fact]
    public void A_star_brings_its_song_and_its_present_once_and_the_quest_itself_counts_each_time() => Driver.Start().Change(server =>
    {
        var player = server.Player;
        var star = server.Rows<KvMasterMainQuestConditionMission>().First(mission => mission.IsSpecialMission());
        var asked = star.GetCondition();
        var quest = server.Rows<KvMasterMainQuest>().First(row => row.keyId == star.questId);
        var chart = server.Rows<KvMasterSongDifficulty>().First(row => row.songId == asked.songId && row.difficulty == asked.difficulty);
        // Taken before the loop, so the expected experience is counted from one fixed point: once
        // the sum of quest and chart after the first live, twice that sum after the second.
        int before = player.Exp;
        // The state of a finished run is set anew in each pass, because a cleared live resets the
        // quest id to 0. The score equals the asked total exactly, which tests the lowest value
        // that should pass.
        for (int times = 1; times <= 2; times++)
        {
            (player.QuestId, player.QuestDeckId, player.Run.IsEnded) = (star.questId, player.MainDecks[0].Id, true);
            server.Get<Lives>().StartMain(server.Visit, new() { songDifficultyId = (int)chart.keyId });
            var user = server.Get<Lives>()
                .EndMain(server.Visit, new() { liveResult = new() { score = new() { total = asked.totalScore } } }).user;
            Assert.Equal(before + times * (quest.acquireUserExp + chart.acquireUserExp), user.exp);
            Assert.Empty(user.releasedSongs);
        }
        // Single over two lives shows that the second one brought no further present.
        Assert.Single(player.Presents, present => present.message == "プロデュースミッションの報酬です。");
        Assert.Contains(World.SongReleases.Encore, player.ReleasedSongs);
    });

    [Fact]
    public void A_quests_live_that_was_killed_is_offered_at_home_and_clears_the_quest()
    {
        Driver.Start().SaveWorkedRun().Open(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP)
            .Tap("buttonFilter", "buttonFilterDailyMission", "buttonDecide").Download().Touch("btnLIVE").PlayUntil(20).Back();
        // Score and motivations are noted before the restart, and the manager is looked up again
        // after it, so the comparison is between the old song and the restored one.
        int score = ZethRhythmManager.I!.pTheModel.sTotalScore;
        var motivations = Motivations();
        // Without this check, a restore that lost the motivations could pass by comparing zeros
        // with zeros.
        Assert.All(motivations, motivation => Assert.NotEqual(0, motivation));
        Driver.Restart().Expect("live/restart_btn").Rest().Touch("live/restart_btn").UntilSong();
        Assert.Equal(score, ZethRhythmManager.I!.pTheModel.sTotalScore);
        Assert.Equal(motivations, Motivations());
        Driver.Tap("btnClose").PlaySong().PassResult();
        Assert.Equal((1, 0), Driver.Ask(server => (server.Player.ClearedQuests.Single(), server.Player.QuestId)));
        Assert.Empty(Logged);

        // ConvertAll builds a new list of plain numbers, so the values noted first do not follow
        // later changes to the model.
        static List<float> Motivations() => ZethRhythmManager.I!.pTheModel.pCardParamList!.ConvertAll(card => card.fMotivation);
    }
}
