using static Troupe.Client.KvChibiPose;

namespace Troupe.Client;

/// <summary>
/// Lets an idol's figure dance to the <see cref="ZtBeat"/>, and lights her: brightly in her own performance, less in that of another and
/// behind the notes.
/// </summary>
public class ZtDancer : Component
{
    private const float c_FOLLOW_SPEED = 22, c_LIGHT_SPEED = 5;

    private static readonly Color s_BehindNotes = new(0.87f, 0.84f, 0.92f), s_InShade = new(0.5f, 0.48f, 0.68f);

    [Set] public KvChibiPuppet figure;

    /// <summary>Her shadow and her spotlight: they stay on the stage, whatever her actions do to her.</summary>
    [Set] public SceneObject floor, shadow;
    [Set] public List<Graphic> spotlight;

    private ZtCharaController self = null!;
    private List<ZtCharaController> troupe = null!;
    private ZtBeat beat = null!;
    private int place;
    private float glow;

    protected override void OnStarted()
    {
        self = Get<ZtCharaController>()!;
        beat = GetAbove<ZtBeat>()!;
        troupe = ZethLiveManager2D.I!.Internal_GetCharaControllers();
        place = troupe.IndexOf(self) - ZlDef.GetCenterCharaId(troupe.Count);
        floor.SetParent(Object.Parent, keepWorld: true);
        floor.PlaceFirst();
        figure.Pose = Wanted(null);
    }

    protected override void OnFrame()
    {
        var star = troupe.Find(static idol => idol.IsPerforming);
        var wanted = Wanted(star);
        var pose = Lerp(figure.Pose, wanted, Math.Min(1, Time.Delta * c_FOLLOW_SPEED));
        figure.Pose = pose with { eyes = wanted.eyes, mouth = wanted.mouth, hasMic = wanted.hasMic };
        shadow.LocalPosition = new(pose.X, 0, 0);
        shadow.Scale = new(Math.Max(0.4f, 1 - (pose.Y + Object.LocalPosition.Y - floor.LocalPosition.Y) / 300));

        float step = Math.Min(1, Time.Delta * c_LIGHT_SPEED);
        var light = self.IsPerforming || beat.IsOver ? Color.White : star is not null ? s_InShade
            : beat.IsPlayed ? s_BehindNotes : Color.White;
        figure.Color = Color.Lerp(figure.Color, light, step);
        glow += ((self.IsPerforming ? 1 : 0) - glow) * step;
        foreach (var lamp in spotlight)
        {
            lamp.Alpha = glow;
            lamp.Enabled = glow > 0.02f;
        }
    }

    private KvChibiPose Wanted(ZtCharaController? pStar)
    {
        var pose = self.IsPerforming ? ZtChoreography.Appeal(beat.Now, self.State, SideOfPartner())
            : beat.IsOver ? ZtChoreography.Farewell(beat.Now, place)
            : pStar is not null ? ZtChoreography.Applause(beat.Now, Math.Sign(pStar.Object.LocalPosition.X - Object.LocalPosition.X))
            : ZtChoreography.Dance(beat.Now, beat.Tempo, place, ZethRhythmManager.IsFever());
        if (beat.IsOver || pStar is not null) return pose;

        // The centre leads with a microphone; all of them sing along, and blink at different times.
        if (place == 0) pose = pose with { hasMic = true, ArmLeft = ZtChoreography.c_MIC_ARM };
        int syllable = (int)(beat.Now * 2);
        if (beat.IsSung) pose.mouth = (syllable % 4) switch { 0 => eMOUTH.SING, 1 => eMOUTH.ROUND, 2 => eMOUTH.LAUGH, _ => eMOUTH.CLOSED };
        if (pose.eyes == eEYES.OPEN && (beat.Now + 2.3f * place + 9) % 7 < 0.25f) pose.eyes = eEYES.SHUT;
        return pose;
    }

    /// <summary>-1 or 1 where the other one of a pair stands; 1 for a solo.</summary>
    private int SideOfPartner() => troupe.FindIndex(static idol => idol.IsPerforming) < troupe.IndexOf(self) ? -1 : 1;
}
