namespace Troupe.Client;

/// <content>The sounds of the game and the voices of the idols.</content>
public partial class ZrRhythmViewPresenter
{
    /// <summary>The loop of each slide that sounds, by the note it waits for.</summary>
    private readonly Dictionary<ZrNote, ZrSlideNote_SE> dict4SlideNoteSe = [];

    private void LoadSe()
    {
        if (KvAudioManager.I == null) return;
        string file = $"{KvDef.AssetsCstFilePath}{KvDef.PathAudio}{KvAcbManager.s_RHYTHM_SE_NAME}.acb";
        try { (acbDataSE = KvAudioManager.LoadAcbData(file, "")).theAcb!.Preload(); }
        catch (IOException e) { Log.Warning(e.Message); }
    }

    /// <summary>A sound of the game by its name; none when it cannot be heard.</summary>
    public static KvAudioSource? PlaySE(string seName, bool isLoop = false, bool isNative = false) =>
        I != null && I.acbDataSE is { } sheet ? KvAudioManager.PlaySe(sheet, seName, isLoop, isNative, 0) : null;

    /// <summary>Starts the sound of a slide, or hands it on to the next note of the same.</summary>
    public static void RegisterAndPlaySE_ForSLIDE(ZrNote pOriginNoteSLIDE)
    {
        if (I == null || pOriginNoteSLIDE.pNextNote_SLIDE is not { } next) return;
        if (!I.dict4SlideNoteSe.Remove(pOriginNoteSLIDE, out var sound))
            sound = new() { theAudio = I.acbDataSE is { } sheet ? KvAudioManager.PlayHit(sheet, ZrRhythmLane.HoldLoop, true) : null };
        sound.pSlideNoteOrigin = pOriginNoteSLIDE;
        I.dict4SlideNoteSe[next] = sound;
    }

    public static void StopSE_ForSLIDE(ZrNote pOriginNoteSLIDE)
    {
        if (I != null && I.dict4SlideNoteSe.Remove(pOriginNoteSLIDE, out var sound)) Stop(sound);
    }

    private void StopAllSlides()
    {
        foreach (var sound in dict4SlideNoteSe.Values) Stop(sound);
        dict4SlideNoteSe.Clear();
    }

    private static void Stop(ZrSlideNote_SE pSound)
    {
        KvAudioManager.StopSe(pSound.theAudio, 0);
        pSound.theAudio = null;
    }

    private static void CallVoice(eVOICE_TYPE eType, ZethRhythmCardParam pCard, ZethRhythmCardParam? pOther = null, int sParam = 0)
    {
        if (!ZethRhythmManager.GetRhythmVoiceFlag()) return;
        switch (eType)
        {
            case eVOICE_TYPE.PERFORM_START:
                if (pCard.pPerformVoiceCueName is { } cue) KvUIAudioPlayer.PlayLiveVoice(pCard.sCharacterId, cue, true);
                break;
            case eVOICE_TYPE.KIZUNA_CALL_BY_NAME:
                KvUIAudioPlayer.PlayCallByNameVoice(pCard.sCharacterId, pOther!.sCharacterId, true);
                break;
            case eVOICE_TYPE.FINAL_APPEAL:
                KvUIAudioPlayer.PlayLiveVoice(pCard.sCharacterId, $"live_0300{sParam + 2}", true);
                break;
        }
    }

    /// <summary>One of the bonded pair calls the other's name: the second one for 0, else the first.</summary>
    public static void CallKizunaVoice(int sId)
    {
        if (I == null || I!.view.GetSelectCardIds(I.kizunaQteId) is not [int a, int b, ..]) return;
        var cards = I.rhythmModel.pCardParamList!;
        if (sId != 0) CallVoice(eVOICE_TYPE.KIZUNA_CALL_BY_NAME, cards[a], cards[b]);
        else CallVoice(eVOICE_TYPE.KIZUNA_CALL_BY_NAME, cards[b], cards[a]);
    }
}
