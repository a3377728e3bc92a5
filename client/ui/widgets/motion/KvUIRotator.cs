/*
 * Turns its object in one of two ways, picked by rotationAxis. For Z, OnFrame advances a clock and
 * sets the angle from it. For X and Y, OnStarted hands the work to a KvAnimPlayer on a child
 * object, whose four scale keys squeeze the object flat, mirror it and bring it back, and which
 * restarts itself at its end.
 */
namespace Troupe.Client;

/// <summary>Turns an object for ever: really about z, or as a flat picture of a flip about x or y.</summary>
public class KvUIRotator : Component
{
    public enum eAXIS { X, Y, Z }

    private const float c_ANIMEASE = 3;

    public eAXIS rotationAxis = eAXIS.Z;

    /// <summary>Seconds for a whole turn.</summary>
    public float rotDuration = 1;

    private Vector3 mbrInitScale;
    private float mbrTimeZNow;

    protected override void OnCreated() => mbrInitScale = Object.Scale;

    protected override void OnStarted()
    {
        if (rotationAxis == eAXIS.Z) return;
        // The scale shrinks across the axis: for X, side is (0, 1, 0), so edge has y at 0 and back
        // has y negated.
        var side = rotationAxis == eAXIS.X ? Vector3.UnitY : Vector3.UnitX;
        Vector3 edge = mbrInitScale * (Vector3.One - side), back = mbrInitScale * (Vector3.One - 2 * side);
        var player = new SceneObject("AnimPlayer", Object).Add<KvAnimPlayer>();
        player.animKeys = [Turn(mbrInitScale, edge, 0), Turn(edge, back, 1), Turn(back, edge, 2), Turn(edge, mbrInitScale, 3)];
        player.SetOnEndAll(player.PlayAll);
        player.PlayAll();
    }

    /// <summary>
    /// Quarters follow one another through their delays: with rotDuration 2 they start at 0, 0.5, 1
    /// and 1.5 seconds. Even ones ease in towards or from the flat edge as their values say, odd
    /// ones ease out.
    /// </summary>
    private KvAnimKey Turn(Vector3 from, Vector3 to, int quarter) => new()
    {
        theObject = Object,
        animType = KvAnimPlayer.eANIMTYPE.SCALE,
        animDuration = rotDuration / 4,
        animDelay = rotDuration / 4 * quarter,
        animEase = c_ANIMEASE,
        easeType = quarter % 2 == 0 ? KvAnimPlayer.eEASETYPE.EASE_IN : KvAnimPlayer.eEASETYPE.EASE_OUT,
        tweenFrom = new Vector4(from, 0),
        tweenTo = new Vector4(to, 0),
    };

    protected override void OnFrame()
    {
        if (rotationAxis != eAXIS.Z) return;
        mbrTimeZNow += Time.Delta;
        // Subtracting keeps the overshoot, so the turn doesn't jerk: at 1.02 of 1 second it goes
        // on from 0.02, which is 7.2 degrees.
        if (mbrTimeZNow >= rotDuration) mbrTimeZNow -= rotDuration;
        Object.Angles = new Vector3(0, 0, mbrTimeZNow / rotDuration * 360);
    }
}
