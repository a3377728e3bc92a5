/*
 * Holds a particle shape and, while allowOverride is set, forces it on the particles through an
 * animation clip. Internal_MainUpdate has to be called again after a change, as it rebuilds the
 * clip's tracks from the fields. The caller supplies both the player and the clip; without either
 * no override is played.
 */
namespace Troupe.Client;

/// <summary>Where particles start. With an override these settings are held by a clip above all others on the particles' object.</summary>
public class ZethParticleShapeModule
{
    public const string s_CLIPNAME = "ZethParticle_ShapeModule";
    private const int c_sLAYER = 999;

    public bool allowOverride, enabled = true, randomDirection;
    public float angle, arc, length, radius;
    public Vector3 box;
    public ClipPlayer? pAnimLegacy;
    public Clip? pClip;

    public void Internal_MainUpdate()
    {
        // Switching the override off takes effect here, at the next call, by removing the clip.
        if (!allowOverride) pAnimLegacy?.RemoveClip(s_CLIPNAME);
        if (!allowOverride || pAnimLegacy is null || pClip is null) return;
        pClip.Name = s_CLIPNAME;
        pClip.Length = 1;
        pClip.Wrap = ClipWrap.Loop;
        pClip.Tracks =
        [
            Held(nameof(SpaceParticles.UsesShape), new(enabled ? 1 : 0)), Held(nameof(SpaceParticles.ShapeBox), box),
            Held(nameof(SpaceParticles.ShapeAngle), new(angle)), Held(nameof(SpaceParticles.ShapeArc), new(arc)),
            Held(nameof(SpaceParticles.ShapeLength), new(length)), Held(nameof(SpaceParticles.ShapeRadius), new(radius)),
            Held(nameof(SpaceParticles.RandomDirection), new(randomDirection ? 1 : 0)),
        ];
        // The clip must have its name and be added before the lookup by that name, whose result is
        // not checked for null.
        pAnimLegacy.AddClip(pClip);
        pAnimLegacy[s_CLIPNAME]!.Layer = c_sLAYER;
        pAnimLegacy.Play(s_CLIPNAME);
    }

    private static ClipTrack Held(string pMember, Vector3 vValue)
    {
        // The path reads like SpaceParticles.ShapeArc. A single key at time 0 keeps the value the
        // same for the whole loop.
        var track = new ClipTrack { Property = $"{nameof(SpaceParticles)}.{pMember}" };
        track.SetKeys([0], [new Vector4(vValue, 0)], 3);
        return track;
    }
}
