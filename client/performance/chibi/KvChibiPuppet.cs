using static Troupe.Client.KvChibiSheet;

namespace Troupe.Client;

/// <summary>
/// Draws a chibi in any pose from one <see cref="KvChibiSheet"/>, as one mesh. She stands on the lower edge of the rectangle and is as
/// tall as that; hats, arms and jumps go beyond it. Her hair follows her movements by itself.
/// </summary>
public sealed class KvChibiPuppet : Graphic
{
    private const float c_HAIR_SPEED = 9, c_ARMS_AT_REST = 8;

    private Texture? sheet;
    private KvChibiPose pose;

    /// <summary>The height and the angle that the hair has caught up with.</summary>
    private Vector2 hair;

    [Set] public Texture? Sheet { get => sheet; set { sheet = value; Rebuild(); } }

    public KvChibiPose Pose
    {
        get => pose;
        set
        {
            if (pose == value) return;
            pose = value;
            Rebuild();
        }
    }

    // For the tracks of clips.
    public Vector4 body { get => pose.body; set => Pose = pose with { body = value }; }
    public Vector4 limbs { get => pose.limbs; set => Pose = pose with { limbs = value }; }
    public Vector4 head { get => pose.head; set => Pose = pose with { head = value }; }
    public KvChibiPose.eEYES eyes { get => pose.eyes; set => Pose = pose with { eyes = value }; }
    public KvChibiPose.eMOUTH mouth { get => pose.mouth; set => Pose = pose with { mouth = value }; }
    public bool hasMic { get => pose.hasMic; set => Pose = pose with { hasMic = value }; }

    protected override Texture? MainTexture => sheet;

    private Vector2 HairGoal => new(pose.Y + pose.Stretch * Neck.Y, pose.Lean + pose.Tilt + pose.X * 0.3f);

    protected override void OnLateFrame()
    {
        if (Vector2.DistanceSquared(hair, HairGoal) < 0.001f) return;
        hair = Vector2.Lerp(hair, HairGoal, Math.Min(1, Time.Delta * c_HAIR_SPEED));
        Rebuild();
    }

    protected override void Build(MeshBuilder mesh)
    {
        if (sheet == null) return;
        var area = Object.Rect;
        var whole = Matrix3x2.CreateScale(MathF.Cos(float.DegreesToRadians(pose.Spin)) / (1 + pose.Stretch), 1 + pose.Stretch)
            * Matrix3x2.CreateTranslation(pose.X, pose.Y) * Matrix3x2.CreateScale(area.Width / c_HEIGHT, area.Height / c_HEIGHT)
            * Matrix3x2.CreateTranslation(area.X + area.Width / 2, area.Y);
        var trunk = Turned(-pose.Lean, Waist) * whole;
        var skull = Turned(-pose.Tilt, Neck) * trunk;
        var gaze = new Vector2(pose.Turn * 6, pose.Chin * 4);

        // Hair hangs from the crown: it keeps towards the floor, and is left behind by what moves.
        var crown = new Vector2(0, c_HEIGHT - 30);
        var lag = HairGoal - hair;
        var swing = Matrix3x2.CreateScale(1, 1 + Math.Clamp(lag.X * 0.004f, -0.1f, 0.08f), crown)
            * Turned((pose.Lean + pose.Tilt) * 0.3f - lag.Y * 0.45f, crown);
        Put(mesh, HairBack, swing * Matrix3x2.CreateTranslation(gaze * -0.3f) * skull);
        Put(mesh, LegLeft, Turned(-pose.LegLeft, Hip with { X = -Hip.X }) * whole);
        Put(mesh, LegRight, Turned(pose.LegRight, Hip) * whole);
        Put(mesh, Body, Turned(pose.Lean * 0.25f, Neck) * trunk);
        Put(mesh, Skin, Matrix3x2.CreateTranslation(gaze * 0.3f) * skull);
        Put(mesh, Eyes(pose.eyes), Matrix3x2.CreateTranslation(gaze) * skull);
        Put(mesh, Mouth(pose.mouth), Matrix3x2.CreateTranslation(gaze) * skull);
        Put(mesh, HairFront, Matrix3x2.CreateTranslation(gaze * 0.5f) * skull);
        var left = Arm(pose.ArmLeft, -1);
        Put(mesh, ArmRight, Arm(pose.ArmRight, 1) * trunk);
        if (pose.hasMic)
            Put(mesh, Mic, Turned(-14, default) * Matrix3x2.CreateTranslation(Vector2.Transform(Hand with { X = -Hand.X }, left)) * trunk);
        Put(mesh, ArmLeft, left * trunk);
    }

    /// <summary>An arm has no elbow: it grows to get past her big head, and shrinks when it comes towards the viewer.</summary>
    private static Matrix3x2 Arm(float fAngle, int sSide)
    {
        float raised = Math.Clamp((fAngle - 50) / 80, 0, 1), bent = Math.Clamp((-fAngle - 30) / 70, 0, 1);
        var joint = Shoulder with { X = sSide * Shoulder.X };
        return Matrix3x2.CreateScale(1 + raised * 0.12f, 1 + raised * 0.42f - bent * 0.5f, joint)
            * Turned(sSide * (fAngle + c_ARMS_AT_REST), joint) * Matrix3x2.CreateTranslation(sSide * raised * 4, 0);
    }

    private static Matrix3x2 Turned(float fDegrees, Vector2 vAbout) => Matrix3x2.CreateRotation(float.DegreesToRadians(fDegrees), vAbout);

    private void Put(MeshBuilder mesh, in Cell pCell, Matrix3x2 pPlace)
    {
        var half = pCell.Area.Size / 2;
        mesh.Quad(Vector2.Transform(new Vector2(pCell.Area.X, pCell.Area.Y) + half, pPlace),
            Vector2.TransformNormal(new(half.X, 0), pPlace), Vector2.TransformNormal(new(0, half.Y), pPlace), pCell.Uv, Color);
    }
}
