using Troupe.Client;
using static Troupe.Client.ZrDef;

namespace Troupe;

/// <content>Songs, played by fingers that touch, hold, flick and charge as a player's do.</content>
internal sealed partial class Driver
{
    private const double LongestSong = 180;

    /// <summary>Seconds of the song that runs.</summary>
    public static double SongTime => (ZethRhythmManager.I?.pTheModel.lNowSample ?? 0) / (double)s_sSampleRate;

    /// <summary>Asks for an agency live with the first deck and no guest, without the screens that lead there.</summary>
    /// <param name="resumes">It goes on where it was broken off.</param>
    public Driver RequestSong(int song, eDIFFICULTY difficulty, bool resumes = false)
    {
        var chart = KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values
            .FirstOrDefault(row => row.songId == song && row.difficulty == (int)difficulty)
                ?? throw Failure($"song {song} has no such chart");
        if (!resumes) KvDef.DeleteLivePlayingData();
        // Home offers to go on only with a live that names a programme; the server takes any.
        KvZethLiveRestarter.RestartZorviLive(chart.id, 1, KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.ZorviLive][0].id, 0, 0);
        return this;
    }

    /// <summary>Asks for a song's video with the first deck, without the screens that lead there.</summary>
    public Driver RequestVideo(int song)
    {
        var chart = KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values.First(row => row.songId == song);
        var deck = KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.ZorviLive][0];
        var param = KvZethLiveRestarter.CreateLiveParam(KvDef.eLIVE_TYPE.ZORVI_LIVE, chart, deck, [], KvUserData.GetUserKizunas().kizunas);
        KvZethLiveStarter.StartZethLive(new KvMVZethLiveStarter(param), KvLoadingManager.eLOADTYPE.SCREEN_LIVE_PREPARATION);
        return this;
    }

    /// <summary>Sets the show of the lives to come, as the settings would. The driver's players begin with the drawn one.</summary>
    public Driver ChooseShow(KvScreenZethLive.eLIVE_OPERATION_TYPE show)
    {
        var setting = KvLocalDataLiveSetting.LoadLiveSetting();
        setting.liveOperationType = show;
        KvLocalDataLiveSetting.SaveLiveSetting(setting);
        return this;
    }

    /// <summary>Opens a song's video in the full 3D show, or the light one, and takes a picture at each of these rising seconds.</summary>
    public Driver Film(int song, double[] seconds, bool light = false)
    {
        var before = ZethRhythmManager.I;
        ChooseShow(light ? KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D : KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D)
            .Rest().RequestVideo(song).Until(() => before == null).UntilSong();
        foreach (double second in seconds)
            Until(() => ZethLiveManager.GetLiveTime() >= second, LongestSong, $"second {second} of the show")
                .Picture($"{song}-{second:000.00}");
        return this;
    }

    /// <summary>Waits for the live that is loading to begin.</summary>
    public Driver UntilSong() => Until(() => ZethRhythmManager.GetStartedFlag() && !KvLoadingManager.IsAnyLoadingObject(), 120, "a song");

    /// <summary>
    /// Plays the live that is loading or running until its screen has gone. The performers are those that pick themselves.
    /// </summary>
    /// <param name="aim">What most notes are judged; LOST leaves the song alone.</param>
    /// <param name="leaves">Which part of the notes is not touched.</param>
    /// <param name="spread">How far each touch may be off, in milliseconds.</param>
    public Driver PlaySong(eNOTE_JUDGE_TYPE aim = eNOTE_JUDGE_TYPE.PERFECT, float leaves = 0, int spread = 0)
    {
        UntilSong().TakeUpSong(aim, leaves, spread);
        Until(() => ZethRhythmManager.I == null, LongestSong, "the end of the song").Settle();
        return this;
    }

    /// <summary>Like <see cref="PlaySong"/>, up to a second of the song. The fingers play on during whatever comes next.</summary>
    public Driver PlayUntil(double second, eNOTE_JUDGE_TYPE aim = eNOTE_JUDGE_TYPE.PERFECT, float leaves = 0)
    {
        UntilSong().TakeUpSong(aim, leaves);
        return Until(() => SongTime >= second, LongestSong, $"second {second} of the song");
    }

    private void TakeUpSong(eNOTE_JUDGE_TYPE aim, float leaves, int spread = 0)
    {
        var fingers = ZethRhythmManager.I!.Object.GetOrAdd<ScriptedFingers>();
        // In the middle of the window.
        long late = aim switch
        {
            eNOTE_JUDGE_TYPE.GREAT => ZethRhythmManager.GetJudgeRangePerfect() + ZethRhythmManager.GetJudgeRangeGreat(),
            eNOTE_JUDGE_TYPE.GOOD => ZethRhythmManager.GetJudgeRangeGreat() + ZethRhythmManager.GetJudgeRangeGood(),
            eNOTE_JUDGE_TYPE.MISS => -ZethRhythmManager.GetJudgeRangeGood() - ZethRhythmManager.GetJudgeRangeMiss(),
            _ => 0,
        } / 2;
        fingers.delay = (int)(late * 1000 / s_sSampleRate);
        fingers.spread = spread;
        fingers.laziness = aim == eNOTE_JUDGE_TYPE.LOST ? 1 : leaves;
    }
}
