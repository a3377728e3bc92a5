using Troupe.Client;
using Troupe.Server;
using Troupe.World.Events;

namespace Troupe;

/// <content>What stamina and live points are for: quests, events and lives.</content>
internal sealed partial class Career
{
    // She hits most notes well, and leaves some.
    private const int Spread = 70;
    private const float Leaves = 0.05f;

    private int Ap => game.Ask(server => server.Get<Stamina>().Show(server.Player, server.Now).ap);

    private int Lp => game.Ask(server => server.Get<Stamina>().Show(server.Player, server.Now).lp);

    /// <summary>The latest that she has reached; null while no event can be played.</summary>
    private KvMasterMarathonQuest? Episode => game.Ask(server =>
    {
        if (server.Get<Marathons>().Running(server.Now) is not { } held) return null;
        var progress = Marathons.Entered(server.Player, held);
        return server.Rows<KvMasterMarathonQuest>().Where(quest => quest.marathonId == held.Id).OrderBy(quest => quest.priority)
            .Take((progress?.ClearedQuests.Count ?? 0) + 1).Last(quest => quest.requiringPoint <= (progress?.Points ?? 0));
    });

    /// <summary>The next quest of the main story that she has not cleared; null at its end.</summary>
    private KvMasterMainQuest? NextQuest => game.Ask(server => server.Rows<KvMasterMainQuest>()
        .FirstOrDefault(quest => !quest.IsTutorial() && !server.Player.ClearedQuests.Contains((int)quest.keyId)));

    private void PlayQuest(KvMasterMainQuest quest)
    {
        game.Tap("btnProduce", "mainStoryButton");
        // A run that was broken off would be lost.
        if (game.Sees("DialogMessageWindowSS")) game.Tap("はい");
        while (game.Sees("ScreenChapterSelect > buttonScrollPrev")) game.Tap("buttonScrollPrev");
        game.Tap("buttonGoToNext", quest.name).Expect("buttonStartProduceByAP");
        if (!KvWorkAutoMode.IsAuto) game.Tap("autoMode");
        game.Tap("buttonStartProduceByAP");
        PressOnTo("ScreenLiveTop");
        Download();
        game.Touch("btnLIVE");
        PressOnTo("ScreenProduceSelectGroup");
    }

    /// <summary>An episode of the event of the day, with the live that it may bring.</summary>
    private void PlayEvent(KvMasterMarathonQuest episode)
    {
        game.Tap("btnProduce", "eventStoryButton").CloseDialogs().ChooseEpisode(episode.name);
        if (!KvWorkAutoMode.IsAuto) game.Tap("autoMode");
        game.Tap("startProduceButton");
        PressOnTo("eventProduceButton");
    }

    private void PlayLive()
    {
        // Another song each time; harder charts as her cards grow.
        game.OpenAgency().Tap("buttonNext", Asks(player => player.Exp) switch { < 6000 => "debut", < 20_000 => "regular", _ => "pro" });
        Download();
        game.Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]").Touch("buttonLiveStart").UntilSong();
        PressOnTo("ScreenZorviLiveGroup");
    }

    private void Download()
    {
        if (game.Rest().Sees("imagesSongDownload")) game.Download();
    }

    private void PressOnTo(string place) => PressOn(() => game.Sees(place), place);

    /// <summary>Goes on through whatever shows: stories, weeks of work, songs, results, notices.</summary>
    private void PressOn(Func<bool> isThere, string place)
    {
        for (int tries = 0; tries < 600; tries++)
        {
            if (isThere() && !KvUIManager.IsDialogExistOnScreen() && !KvLoadingManager.IsAnyLoadingObject()) return;
            if (Sight.IsErrorWindow) break;
            if (Kv.CharagekiManager.I is not null) game.SkipStory();
            else if (ZethRhythmManager.I != null) Sing();
            else if (game.Sees("noVoiceButton")) game.Tap("noVoiceButton");
            else if (KvUIManager.IsDialogExistOnScreen()) game.CloseDialogs();
            else if (game.Sees(StageScenarios.Appeal)) Appeal();
            else if (game.Sees(RunScenarios.Idols) && game.Find("autoModeButton").Get<KvButtonFast>() is { objectA.Active: false })
                game.Touch("autoModeButton").Wait(0.5);
            else if (game.Sees("ScreenMarathonEventLiveTop")) game.Rest().StartEventLive().UntilSong();
            else if (Array.Find(["buttonOK", "buttonToNextScreen"], next => Within(next).Any()) is { } next) game.Touch(next).Wait(0.5);
            else game.TapAt(4, 4).Wait(0.3);
        }
        game.Until(isThere, 0, $"'{place}'");
    }

    private void Sing()
    {
        var song = ZethRhythmManager.I!.pTheModel;
        game.PlaySong(leaves: Leaves, spread: Spread);
        sung.Add((song.eDifficulty, song.RankType.Value));
    }

    /// <summary>An attempt at the stage that a run has met, boosted as far as her stamina allows; without any she gives it up.</summary>
    private void Appeal()
    {
        if (KvUIManager.IsDialogExistOnScreen() || game.Wait(0.6).Sees("DialogImageDescription")) game.CloseDialogs();
        else if (Ap < 2) game.Tap("cancelButton", "buttonOK");
        else game.Touch($"EventStageActionHandlerViewApBoost[{(Ap >= 6 ? 2 : 0)}]").Touch(StageScenarios.Appeal)
            .Expect(StageScenarios.Show).Wait(0.3).Touch("skipButton");
    }
}
