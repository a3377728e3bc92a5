/*
 * Loads the live top as a chain of steps, with OnLoading called again and again. Each step starts
 * one piece of work, whose callback names the next state: tutorial step, end of work, quests,
 * songs, and at last the list. EndWork fills the motivations; TakeSongs settles song and
 * difficulty and creates musicSelect, which the screen's Build needs. Until a callback comes, the
 * chain rests in WAIT.
 */
namespace Troupe.Client;

/// <content>Before the screen shows: the run of work is closed on the server, and the songs are fetched.</content>
public partial class KvScreenLiveTop
{
    /// <summary>
    /// The callbacks set the order of the steps, not the order here: the end of work comes before
    /// quests and songs.
    /// </summary>
    public enum eLOADING_STATE { WAIT, REQUEST_TUTORIAL_STATE, REQUEST_QUEST, REQUEST_SONGS, REQUEST_WORK_END, END }

    private const int c_TUTORIAL_SONG_ID = 17;

    private eLOADING_STATE loadingState = eLOADING_STATE.REQUEST_TUTORIAL_STATE;

    private void OnLoading()
    {
        var state = loadingState;
        // Returning before the state is changed keeps END, so the next call tries again until the
        // UI is idle.
        if (state == eLOADING_STATE.END && !KvUIManager.I!.InternalIsIdle()) return;
        // Set before the switch, so that later calls don't start the same step twice and a
        // callback that runs at once, as in StoreTutorialStep, isn't overwritten.
        loadingState = eLOADING_STATE.WAIT;
        switch (state)
        {
            case eLOADING_STATE.REQUEST_TUTORIAL_STATE: StoreTutorialStep(() => loadingState = eLOADING_STATE.REQUEST_WORK_END); break;
            case eLOADING_STATE.REQUEST_WORK_END: EndWork(() => loadingState = eLOADING_STATE.REQUEST_QUEST); break;
            // Before the songs: missions that are cleared neither mark a song nor choose one.
            case eLOADING_STATE.REQUEST_QUEST:
                KvAPICacheData.GetQuestsCache().FetchIfMissing(() => loadingState = eLOADING_STATE.REQUEST_SONGS);
                break;
            case eLOADING_STATE.REQUEST_SONGS: KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.SONG, AskForSongs, Object.Name); break;
            case eLOADING_STATE.END:
                musicSelect.CreateMusicList(s_pCurrentSongSet, KvPlayType.CreateDifficulty(s_eCurrentDifficulty));
                KvLoadingManager.SetProgress(1, 1);
                KvLoadingManager.EndLoading();
                break;
        }
    }

    /// <summary>There is nothing to perform. The change that has led here may still be running, and would drop the request.</summary>
    private async Task LeaveWithoutRun()
    {
        await Frames.Until(KvUIManager.I!.InternalIsIdle, Lifetime);
        if (KvTutorialManager.IsInTutorial()) KvScreenWorkGroup.Delete(KvTutorialDef.Restart);
        else KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
    }

    private static void StoreTutorialStep(Action cbDone)
    {
        // Both branches have to reach cbDone, or the chain would stay in WAIT.
        if (KvTutorialManager.IsInTutorial() && KvTutorialManager.I!.GetTutorialState() == KvTutorialManager.eTUTORIAL.IN_PRODUCE)
            KvTutorialManager.PutTutorialState(KvTutorialManager.eTUTORIAL.LIVE_PRACTICE, cbDone);
        else cbDone();
    }

    /// <summary>The server hears of a run's end once; on later visits the motivations come from the saved run.</summary>
    private void EndWork(Action cbDone)
    {
        if (KvScreenWorkGroup.CheckIsCompletedByLocal())
        {
            motivationDict = KvDef.MakeMotivationDict(null);
            cbDone();
            return;
        }
        KvAPIManager.ReqAPI<KvResponseWorkEnd>(KvAPIDef.eAPITYPE.WORK_END, response =>
        {
            motivationDict = KvDef.MakeMotivationDict(response);
            KvScreenWorkGroup.TakeGains(response);
            KvScreenWorkGroup.Completion();
            cbDone();
        }, KvScreenWorkGroup.CreateRequestEnd());
    }

    private void AskForSongs() => KvAPIManager.ReqAPI<KvResponseSong>(KvAPIDef.eAPITYPE.SONG_GET, TakeSongs, new KvRequestSongAll
    {
        user_id = KvDef.GetUserID(), targetType = KvDef.GetStringFromLiveType(KvDef.eLIVE_TYPE.STANDARD), targetId = questId,
    });

    private void TakeSongs(KvResponseSong pResponse)
    {
        // The answer may come after the screen is gone, and going on would still change the static
        // choice that outlives it.
        if (IsDestroyed) return;
        // Without quest data nothing counts as cleared, so all of the quest's missions stay open.
        var cleared = KvAPICacheData.GetQuestsCache().GetQuests()?.quest.clearedConditionMissionIds ?? [];
        var missions = KvMasterManager.GetMasterData<KvMasterMainQuestConditionMission>().Values
            .Where(mission => mission.questId == questId && !cleared.Contains((int)mission.keyId)).ToList();
        // The tutorial's song goes before all else, then the first open mission that asks for a
        // song, unless the choice is to be kept. Otherwise song and difficulty stand as the last
        // visit left them.
        if (KvTutorialManager.IsInTutorial())
        {
            s_pCurrentSongSet = new(c_TUTORIAL_SONG_ID);
            s_eCurrentDifficulty = ZrDef.eDIFFICULTY.DEBUT;
        }
        else if (!keepsChoice && missions.Find(mission => mission.IsMissionTypeSong())?.GetCondition() is { } asked)
        {
            s_pCurrentSongSet = new(asked.songId);
            s_eCurrentDifficulty = (ZrDef.eDIFFICULTY)asked.GetSelectDifficulty();
        }

        musicSelect = KvMusicSelect.Load(groupLeft, CbSongChanged);
        // The callback only sets the state; the list is built by a later OnLoading call, when the
        // setters below have run.
        musicSelect.SetMusicList(pResponse, KvPlayType.CreateDifficulty(s_eCurrentDifficulty), () => loadingState = eLOADING_STATE.END);
        musicSelect.SetOnPlayTypeChanged(type => s_eCurrentDifficulty = type.GetDifficulty());
        musicSelect.SetMusicInfoUi(KvMusicSelect.eMUSICINFO_UI_TYPE.DEFAULT);
        musicSelect.SetMissionData(missions);
        musicSelect.SetFilteredCallback(_ => btnLIVE.Refresh());
    }
}
