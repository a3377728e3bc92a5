/*
 * Builds the assets of a small show from XML text and starts it without the game's screens. The
 * constructor fills Settings and Assets and puts the still empty Script among them; a derived test
 * may change these until it calls Begin. Begin sets the script's lines, has Read turn the assets
 * into start parameters and initializes the live with them. After that, Live, Idol and Bone give
 * access to what is running.
 */
using System.Text;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

/// <summary>
/// A 3D show of ten seconds without the game: three idols who walk a metre a second, as does the camera. Each has a performance of two
/// seconds that hides the stage and the others.
/// </summary>
public abstract class ShowTest : GameTest
{
    protected const double Frame = 1 / 60.0;

    protected ShowTest()
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        var bundle = Bundle.Open(World.Bundle.Pack(new (string Path, string Text)[]
        {
            ("prefab_idol.xml", """<Object><Object name="root"><Object name="foot"/><Object name="face"/></Object></Object>"""),
            ("rig.xml", $"""<Object><ClipPlayer>{Walk("BoneCamera", 10)}</ClipPlayer><Object name="BoneCamera"/></Object>"""),
            ("close.xml", """<Object><Object name="BoneCamera" at="0,7"/></Object>"""),
            ("dance.xml", Walk("root", 10, "dance")), ("bow.xml", Walk("root", 2, "bow")), ("smile.xml", Walk("root/face", 4, "smile")),
            ("lamp.xml", "<Object/>"), ("floor.xml", """<Object at="1,2"/>"""),
        }.Select(file => (file.Path, Encoding.UTF8.GetBytes(file.Text)))));
        // The text has the form that ZlPerformanceTxt reads: the third line is the duration of 2
        // seconds, and after nine header lines come the count of 1 and a single row with template,
        // motion and face. It stops there, which the reader allows.
        var cut = new KvAssetByte
        {
            filename = "perform_txt_0001",
            data = "True\nTrue\n2\n30\nclose\nnull\nnull\nBoneCamera\nface\n1\nprefab_any::bow::smile\n"u8.ToArray(),
        };
        // The lists are parallel: index 0 of each belongs to the idol in slot 0, and so on. An
        // entry added to just one of them would shift the rest.
        foreach (int slot in (int[])[0, 1, 2])
        {
            // The idols need an object each, so the loaded prefab is copied; the clips and the cut
            // are shared.
            var model = bundle.Load<SceneObject>("prefab_idol")!.Copy();
            model.Add<MeshView>().Material = new Material("Solid");
            model.Name = "prefab_idol";
            model.Active = true;
            Settings.charaPackList.Add(new() { vPos = new(slot, 0, 0), fMotionFrameOffset_DANCE = 30 * slot });
            Assets.pObjChara.Add([model, cut, bundle.Load("close")!, bundle.Load("bow")!, bundle.Load("smile")!]);
            Assets.pCharaAssetBundleNames.Add($"ch01{slot}_t_1p00");
            Assets.pObjDataEx.Add([bundle.Load("smile")!]);
            Assets.pManualInputData.pDanceMotionNames.Add("dance");
            Assets.pManualInputData.pFacialMotionNames.Add("smile");
        }
        Assets.pObjData = [Settings, Script, bundle.Load("rig")!, bundle.Load("dance")!];
        Assets.pObjStage = [bundle.Load("floor")!];
        Assets.pObjStageDeco = [bundle.Load("lamp")!];
        // The same lamp is named twice, which gives the stage two lights that tests can address
        // apart.
        Settings.stageDeco_LIGHT = ["lamp", "lamp"];
        Settings.circlingFX_Tex = ["ring"];
        // The texture's name has to match the entry in circlingFX_Tex, by which the floor effects
        // find it.
        Assets.pObjData = [.. Assets.pObjData, Texture.FromPixels(1, 1, new byte[4], "ring")];

        // Value and time are equal at both keys, so the z position is the time in seconds and
        // tests can read one for the other.
        static string Walk(string path, int end, string name = "walk") =>
            $"""<Clip name="{name}" length="{end}"><Track path="{path}" property="position.z" keys="0 0; {end} {end}"/></Clip>""";
    }

    protected ZlSettings Settings { get; } =
        new() { cameraTemplatePath = "rig", charaFootLBoneName = "foot", charaFacialBoneName = "face", stageTemplate_BASE = ["floor"] };

    protected KvZethLiveAssetInOut Assets { get; } = new();

    private ZlTimelineScript Script { get; } = new();

    protected static ZethLiveManager Live => ZethLiveManager.I!;

    /// <summary>As it would draw now.</summary>
    protected static Camera LiveCamera
    {
        get
        {
            // Reading the property has an effect: the pre-cull callbacks run each time, so drivers
            // that place the camera only then have done so.
            Live.theMainCamera.TellPreCull();
            return Live.theMainCamera;
        }
    }

    protected static ZlModelController Idol(int slot) => Live.InternalGetModelControllers()[slot]!;

    protected static Vector3 Bone(int slot, string name) => Idol(slot).Object.FindBelow(name)!.LocalPosition;

    /// <summary>
    /// Rounding is needed because a division such as 0.1 / Frame may land just below 6, and a plain
    /// cast would lose a frame.
    /// </summary>
    protected static void Wait(double seconds) => Step((int)Math.Round(seconds / Frame), Frame);

    /// <summary>
    /// The pack's copy brings the live into the scene, so Live can be used only after this. The
    /// error is returned and not asserted, which lets a test look at a failing load.
    /// </summary>
    protected KvErrorResult Read(out ZethLiveInitParam show)
    {
        Resources.Load<SceneObject>("Prefab/ZethLive/ZethLiveRhythmPack")!.Copy();
        return ZethLiveAssetBundle.CreateZethLiveInitParam(Assets, null, out show);
    }

    protected void Begin(params (float Second, string Lines)[] script) => Begin(ZlDef.eSPEC_MODE.FULL_60, script);

    protected void Begin(ZlDef.eSPEC_MODE mode, params (float Second, string Lines)[] script)
    {
        // The script object is already among the assets, so replacing its keyframes is enough,
        // provided it happens before Read.
        Script.pKeyframes = [.. script.Select(key => new ZlKeyframe { fSecond = key.Second, pCommandText = key.Lines })];
        Assert.Null(Read(out var show).ErrorMessage);
        show.specialDanceGroups = [new(1, true), new(2, false)];
        Live.Initialize(show, mode, 0, null);
    }
}
