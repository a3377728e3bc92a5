/*
 * Moves, emits and draws the particles. Step ages and moves the living, drops the dead and, while
 * playing, lets Emit work out how many new ones are due, which Add then creates. Build turns the
 * living ones into quads. They fill the first count places of the array, in no lasting order,
 * since a dead one is overwritten by the last.
 */
namespace Troupe.Engine;

public sealed partial class Particles
{
    /// <summary>In the object's space, or in the world's for those that stay behind.</summary>
    private struct Particle
    {
        public Vector2 At, Velocity;
        public float Age, Life, Size, Angle, Spin, Flip, Tumble;
        public Color Color;
    }

    protected override Texture? MainTexture => Sprite != null ? Sprite.Texture : null;

    private void Step(float seconds)
    {
        if (seconds <= 0) return;
        // Asked for before the loop, because the last particle may die in it: count would then be
        // 0 although the picture still has to change.
        if (count > 0) Rebuild();
        // Exponential, so that drag does not depend on the step length: two steps of half a second
        // slow as much as one of a second.
        float kept = MathF.Exp(-Drag * seconds);
        for (int i = 0; i < count; i++)
        {
            ref var one = ref all[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
            {
                // The last one takes its place and is moved in its turn.
                one = all[--count];
                i--;
                continue;
            }
            one.Velocity = one.Velocity * kept + Gravity * seconds;
            one.At += one.Velocity * seconds;
            // Shifts the place and not the velocity, so drag does not damp it. The life sets the
            // phase, which keeps particles of different lives from swinging together.
            if (Sway != 0) one.At.X += MathF.Sin(one.Age * 3 + one.Life * 40) * Sway * seconds;
            one.Angle += one.Spin * seconds;
            one.Flip += one.Tumble * seconds;
        }
        // Comes after the moving, so new particles are first drawn at age 0 where they started.
        if (IsPlaying) Emit(seconds);
    }

    private void Emit(float seconds)
    {
        time += seconds;
        // Play starts the clock at minus Delay, so the burst waits as well.
        if (time <= 0) return;
        if (burstIsDue) Add(Burst);
        burstIsDue = false;
        float over = MathF.Max(0, time - Duration);
        // Counts only the part of the step inside the playing time. With Rate 10 and a step of 0.1
        // that takes time from -0.04 to 0.06, 0.6 is owed. The fraction stays in owed for later
        // steps, else low rates would never yield a particle.
        owed += Rate * MathF.Max(0, MathF.Min(seconds, time) - (Loop ? 0 : over));
        int whole = (int)owed;
        owed -= whole;
        Add(whole);
        if (time < Duration) return;
        IsPlaying = Loop;
        burstIsDue = true;
        // Carries the excess into the next round, 1.04 becoming 0.04 for a Duration of 1. The test
        // avoids a remainder by zero, which is NaN.
        time = Duration > 0 ? time % Duration : 0;
    }

    private void Add(int more)
    {
        if (more <= 0) return;
        if (count + more > all.Length) Array.Resize(ref all, Math.Max(count + more, all.Length * 2));
        var area = Object.Rect;
        var random = Engine.Loop.Random;
        for (; more > 0; more--)
        {
            float angle = (Direction + (random.NextSingle() - 0.5f) * Spread) * MathF.PI / 180;
            var at = area.Min + area.Size * new Vector2(random.NextSingle(), random.NextSingle());
            var velocity = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Speed);
            if (StaysBehind)
            {
                at = Vector2.Transform(at, Object.WorldMatrix);
                // Leaves out the translation, which must not add to a velocity.
                velocity = Vector2.TransformNormal(velocity, Object.WorldMatrix);
            }
            // Degrees and turns become radians here. The least life keeps Build from dividing by
            // zero.
            all[count++] = new Particle
            {
                At = at, Velocity = velocity, Life = MathF.Max(0.001f, Between(Life)), Size = Between(PieceSize),
                Angle = Between(Angle) * MathF.PI / 180, Spin = Between(Spin) * MathF.PI / 180,
                Flip = random.NextSingle() * MathF.Tau, Tumble = Between(Tumble) * MathF.Tau,
                Color = Colors.Count > 0 ? Colors[random.Next(Colors.Count)] : Color.White,
            };
        }
        Rebuild();

        float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
    }

    protected override void Build(MeshBuilder mesh)
    {
        var uv = new Rect(0, 0, 1, 1);
        float aspect = Aspect;
        if (Sprite != null)
        {
            uv = Sprite.Uv;
            aspect *= Sprite.Area.Height / Sprite.Area.Width;
        }
        // Trailing particles live in world space, so their places are brought back into the
        // object's space for the mesh.
        var back = StaysBehind ? Geometry.Invert(Object.WorldMatrix) : Matrix4x4.Identity;
        foreach (ref readonly var one in all.AsSpan(0, count))
        {
            float age = one.Age / one.Life;
            float width = one.Size / 2 * Over(SizesOverLife, age, 1f, static (a, b, t) => a + (b - a) * t);
            var color = Color * one.Color * Over(ColorsOverLife, age, Color.White, Color.Lerp);
            var (sin, cos) = MathF.SinCos(one.Angle);
            Vector2 right = new Vector2(cos, sin) * width, up = new Vector2(-sin, cos) * width * aspect;
            // Turning over is shown by squeezing the height: flat at a quarter turn, mirrored
            // beyond it.
            if (one.Tumble != 0) up *= MathF.Cos(one.Flip);
            mesh.Quad(StaysBehind ? Vector2.Transform(one.At, back) : one.At, right, up, uv, color);
        }
    }

    /// <summary>The value at a share of the life, between those that are spread over it.</summary>
    private static T Over<T>(List<T> values, float age, T none, Func<T, T, float, T> mix)
    {
        if (values.Count < 2) return values.Count == 0 ? none : values[0];
        float place = age * (values.Count - 1);
        // Three values at age 0.75 give place 1.5, halfway between the second and third. The cap
        // keeps at + 1 inside the list at the very end.
        int at = Math.Min((int)place, values.Count - 2);
        return mix(values[at], values[at + 1], place - at);
    }
}
