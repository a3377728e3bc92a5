using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.RhythmTests;

/// <summary>A song that runs in a hand-stepped loop, with its screen.</summary>
public abstract class RhythmTest : GameTest
{
    protected RhythmTest()
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        new SceneObject("audio").Add<KvAudioManager>();
        new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
    }

    protected static ZethRhythmManager Manager => ZethRhythmManager.I!;

    protected static ZethRhythmModel Model => Manager.pTheModel;

    /// <summary>Starts a song; without phases nothing but notes happens.</summary>
    protected static void Start(ZethRhythmParam param)
    {
        foreach (string template in (string[])["ZethRhythmSystem", "ZrRhythmViewEx"]) Resources.Load<SceneObject>(template)!.Copy();
        Step();
        Assert.True(Manager.PreLoad(param).Succeed());
        Manager.Initialize(param);
    }

    /// <summary>As if the game had been killed: song, screen and touches are gone.</summary>
    protected static void End()
    {
        Input.MultiTouch = true;
        foreach (var touch in Input.Touches) Input.Inject(touch.Finger, TouchPhase.Ended, touch.Position);
        EngineObject.DestroyNow(Manager.Object);
        EngineObject.DestroyNow(ZrRhythmViewPresenter.I!.Object);
    }

    protected static ZethRhythmParam Song(params ZrChartNote[] notes)
    {
        var param = SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT, bPhases: false);
        param.pBntData = ZrNotesWriter.Write(SampleSong.Tempo, 48, notes);
        param.sBaseScore = 100;
        return param;
    }

    /// <summary>Plays until a second of the song, at 60 frames a second.</summary>
    protected static void PlayTo(double seconds)
    {
        for (int i = 0; Model.lNowSample < seconds * ZrDef.s_sSampleRate; i++)
        {
            Assert.True(i < 60 * 100, $"the clock stands at {Model.lNowSample}");
            Step(1, 1 / 60.0);
        }
    }
}
