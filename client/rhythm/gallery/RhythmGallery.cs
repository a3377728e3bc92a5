using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>Plays a made-up song by itself, to look at the screen.</summary>
internal sealed class RhythmGallery : Component
{
    /// <summary>Seconds of the song.</summary>
    public float start;
    public int difficulty = 1, voltage;

    /// <summary>How far the fingers are off, in milliseconds, and which part of the notes they leave alone.</summary>
    public int spread = 12;
    public float laziness;

    /// <summary>The song is only watched, with its words.</summary>
    public bool isVideo;

    protected override void OnStarted()
    {
        if (KvTapManager.Instance is { } taps) taps.EnableTapEffect = false;
        if (KvAudioManager.I == null) Object.Add<KvAudioManager>();
        Resources.Load<SceneObject>("ZethRhythmSystem")!.Copy(Object);
        Resources.Load<SceneObject>("ZrRhythmViewEx")!.Copy(Object);
        var param = SampleSong.Param((ZrDef.eDIFFICULTY)difficulty);
        param.sInitialVoltage = voltage;
        param.bMovieMode = isVideo;
        param.bShowLyrics = isVideo;
        var cards = param.pCardParamList!;
        cards[1].sKizunaIndex = 0;
        cards[2].sKizunaIndex = 1;
        cards[0].bHasSpPfm = true;
        var manager = ZethRhythmManager.I!;
        if (manager.PreLoad(param).Failed()) return;
        KvDef.DeleteLivePlayingData();
        manager.Initialize(param);
        if (start > 0) ZethRhythmManager.Resume_VandrelPractice(start);
        if (isVideo) return;
        var fingers = Object.Add<ScriptedFingers>();
        fingers.spread = spread;
        fingers.laziness = laziness;
    }
}
