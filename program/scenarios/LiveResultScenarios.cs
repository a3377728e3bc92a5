/*
 * Shows the pages that follow a live by making up the play's outcome instead of performing a song.
 * OpenResult first enters an open live on the server, then opens the result screen with counts,
 * score and rank derived from one share; both sides must name the same kind, chart, deck and
 * quest. The scenarios pick share, quest and player state to bring up particular dialogs.
 * PassResult clicks through a result for callers that care about what comes after it.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>The pages of a result, after a live that the server has opened and nobody had to play.</summary>
internal static class LiveResultScenarios
{
    /// <summary>Opens a live on the server, and its result with a play that earns the share of the best rank's score.</summary>
    internal static Driver OpenResult(this Driver game, KvDef.eLIVE_TYPE kind, int songId, ZrDef.eDIFFICULTY difficulty, double share,
        int quest = 1)
    {
        var song = new KvSongSet(songId);
        var chart = song.pDifficulties[difficulty].pMaster!;
        // A quest's live takes its deck from the main quest decks and has no guest; the other kind
        // uses the agency's decks and the first of the producers as guest.
        bool isQuest = kind == KvDef.eLIVE_TYPE.STANDARD;
        var deck = KvUserData.GetUserDecks().GetClonedDecks(isQuest ? KvUserDecks.Category.MainQuest : KvUserDecks.Category.ZorviLive)[0];
        // The share sets the score against the SS threshold, and what it lacks becomes slips. With
        // 400 notes and 0.6, slips are 400 * 0.4 / 8 = 20: 280 perfect, 60 great and 20 each of
        // good, miss and lost, again 400 in sum. The longest chain is 400 / 21 = 19. A share of 1
        // or more leaves no slips and a full chain.
        int notes = chart.notesCount, slips = (int)(notes * Math.Max(0, 1 - share) / 8), score = (int)(chart.rankSsMinScore * share);
        // Has to happen before the screen opens, since the result belongs to a live that the
        // server holds open. A quest is also entered as the player's current one, with its deck.
        game.Change(server =>
        {
            if (isQuest)
            {
                server.Player.QuestId = quest;
                server.Player.QuestDeckId = deck.id;
            }
            server.Player.OpenLives.Add(new(kind, quest, chart.id, deck.id) { GuestId = isQuest ? 0 : Producers.All[0].Id });
        });
        return game.Open(RHYTHM_RESULT, () =>
        {
            KvLocalDataManager.Set(KvDef.KeyChapterName, "第1章", KvDef.NamespaceProduce);
            KvLocalDataManager.Set(KvDef.KeyEpisodeName, "五時の呼びこみ", KvDef.NamespaceProduce);
            KvScreenRhythmResultGroup.SetInputParam(new(new() { liveType = kind, selectedSongSet = song, deck = deck }, new()
            {
                eDifficulty = difficulty, sTotalScore = score, sTotalNotesCount = notes, sMaxChainCount = notes / (1 + slips),
                sPerfectCount = notes - 6 * slips, sGreatCount = 3 * slips, sGoodCount = slips, sMissCount = slips, sLostCount = slips,
                eRankType = new KvSongDifficulty(chart) { pData = { bestScore = score } }.GetClearRank(),
            }, quest, 0, KvScreenZorviLiveGroup.Request));
        });
    }

    /// <summary>Through all pages of the result that shows and all their dialogs, to whatever follows it.</summary>
    internal static Driver PassResult(this Driver game)
    {
        game.Expect("buttonOK").Tap("buttonOK");
        foreach (string page in (string[])["MissionPage", "ExpPage", "RewardPage"])
        {
            // Not every live has all these pages, so a missing one is passed over. They are looked
            // for once, in this order.
            if (!game.Sees(page)) continue;
            // A page may put up dialogs before its button appears. Waiting for the button alone
            // would hang behind them, so either one ends the wait and the dialogs are closed
            // first.
            game.Until(() => game.Sees("buttonOK") || KvUIManager.IsDialogExistOnScreen()).CloseDialogs();
            game.Expect("buttonOK").Wait(0.5).Tap("buttonOK");
        }
        return game;
    }

    /// <summary>
    /// The experience is set beforehand so that this live's gain lifts the producer a level, which
    /// opens the chain of dialogs: level, song, video, missions. The guest entered by OpenResult is
    /// the one who gets the friend request.
    /// </summary>
    public static void Agency(Driver game) => game
        .Start(prepare: server => server.Player.Exp = 1150).OpenResult(KvDef.eLIVE_TYPE.ZORVI_LIVE, 3, ZrDef.eDIFFICULTY.PRO, 1.1)
        .Expect("buttonOK").Wait(0.8).Picture("Score").Tap("buttonOK").Expect("buttonOK").Wait(0.5).Picture("Exp")
        .Tap("buttonOK").Wait(1.2).Picture("Opening").Expect("DialogProducerLvUp").Wait(0.8).Picture("Level")
        .Tap("closeButton").Expect("DialogReleaseSong").Tap("closeButton").Expect("DialogReleaseMV").Picture("Video")
        .Tap("closeButton").Expect("mission/achieve_dialog_title").CloseDialogs()
        .Picture("Rewards").Tap("buttonOK", "friendRequestButton").Expect("申請を送りました").Tap("closeButton")
        .Expect("ScreenZorviLiveGroup").CloseDialogs();

    /// <summary>The last open mission of a quest is cleared.</summary>
    public static void AllMissions(Driver game) => game
        .Start(prepare: server => server.Player.ClearedQuestMissions.AddRange(server.Rows<KvMasterMainQuestConditionMission>()
            .Where(mission => mission.questId == 1).Skip(1).Select(mission => (int)mission.keyId)))
        .OpenResult(KvDef.eLIVE_TYPE.STANDARD, 2, ZrDef.eDIFFICULTY.DEBUT, 0.6)
        .Expect("buttonOK").Wait(0.8).Picture("Score").Tap("buttonOK").Expect("buttonCompEffSkip").Wait(1).Picture("Complete")
        .Expect("DialogGetPresent").Rest().Picture("Presents").Tap("closeButton").Picture("Missions")
        .Tap("buttonOK").Expect("ExpPage").Expect("buttonOK").Wait(0.5).Tap("buttonOK").Expect("DialogReleaseMV").CloseDialogs();

    public static void AfterVideo(Driver game) => game.Start().Open(RHYTHM_RESULT_FOR_MV).Expect("ScreenZorviLiveGroup").CloseDialogs();

    /// <summary>
    /// The named quest reaches both the open live and the player's QuestId, so the song released
    /// here hangs on quest 4 and not on the default 1.
    /// </summary>
    public static void SpecialMission(Driver game) => game
        .Start().OpenResult(KvDef.eLIVE_TYPE.STANDARD, 2, ZrDef.eDIFFICULTY.PRO, 0.8, quest: 4)
        .Expect("buttonOK").Tap("buttonOK").Expect("DialogReleaseSong").Rest().Picture("Song").CloseDialogs().Picture();
}
