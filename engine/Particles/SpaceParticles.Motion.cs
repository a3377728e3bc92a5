/*
 * Moves, adds and draws the particles. Each late frame, unless paused, Step ages and moves the
 * living, drops the dead and then lets Emit call Add for new ones; Play runs the same Step to
 * begin ahead of time. The living are the first count places of the array, in no kept order, so a
 * place does not stay with one particle. Changes set hasChanged, on which OnLateFrame lets Build
 * write the mesh anew.
 */
namespace Troupe.Engine;

public sealed partial class SpaceParticles
{
    private const float Radian = MathF.PI / 180;

    private static float Chance() => Engine.Loop.Random.NextSingle();

    private void Step(float seconds)
    {
        if (seconds <= 0) return;
        hasChanged |= count > 0;
        // An exponential slows them alike however the time is cut: at a drag of 1, two half
        // seconds leave 0.61 * 0.61, the same 0.37 as one whole.
        float kept = MathF.Exp(-Drag * seconds);
        // Backwards, because a dead one is overwritten by the last, which has then had its step
        // already; forwards the moved one would miss its own.
        for (int i = count - 1; i >= 0; i--)
        {
            ref var one = ref all[i];
            if ((one.Age += seconds) >= one.Life)
            {
                one = all[--count];
                continue;
            }
            float age = one.Age / one.Life;
            var velocity = one.Velocity = one.Velocity * kept + Gravity * seconds;
            if (UsesVelocity)
                velocity += new Vector3(VelocityX.At(age, one.Chance.X), VelocityY.At(age, one.Chance.Y), VelocityZ.At(age, one.Chance.Z));
            one.At += velocity * seconds;
            if (UsesSpin) one.Angle += Spin.At(age, one.Chance.Z) * seconds;
        }
        if (IsPlaying) Emit(seconds);
    }

    private void Emit(float seconds)
    {
        if ((time += seconds) <= 0) return;
        float part = Duration > 0 ? MathF.Min(1, time / Duration) : 0;
        if (Emits)
        {
            // Only time after the start delay counts: from -0.05 a step of 0.1 owes for 0.05
            // seconds.
            owed += Rate.At(part, Chance()) * MathF.Min(seconds, time) + (burstIsDue ? Burst : 0);
            for (int more = (int)Math.Clamp(owed, 0, Math.Max(0, Most - count)); more > 0; more--) Add(part);
            // The fraction waits for the next step; whole ones that found no room are forgotten.
            owed %= 1;
        }
        // The next round's burst comes with the next step, if Loop keeps it playing.
        burstIsDue = time >= Duration;
        if (burstIsDue)
        {
            IsPlaying = Loop;
            time = Duration > 0 ? time % Duration : 0;
        }
    }

    private void Add(float part)
    {
        // Room at once for as many as will live together.
        if (count == all.Length)
            Array.Resize(ref all, (int)MathF.Min(Most, MathF.Max(2 * count + 1, Burst + Rate.At(part, 1) * Life.At(part, 1))));
        Vector3 at = default, way = Vector3.UnitY;
        if (UsesShape)
        {
            var (sin, cos) = MathF.SinCos(Chance() * ShapeArc * Radian);
            var (lean, rise) = MathF.SinCos(MathF.Sqrt(Chance()) * ShapeAngle * Radian);
            var outwards = new Vector3(cos, 0, sin);
            // The root spreads places evenly over the disc: a quarter of them falls within half
            // the radius.
            at = InUnitBox() * ShapeBox + outwards * (MathF.Sqrt(Chance()) * ShapeRadius) + way * (Chance() * ShapeLength);
            way = Vector3.Lerp(way * rise + outwards * lean, Vector3.Normalize(InUnitBox() + new Vector3(1e-6f)), RandomDirection);
        }
        all[count++] = new SpaceParticle
        {
            At = at, Velocity = way * StartSpeed.At(part, Chance()), Life = MathF.Max(0.001f, Life.At(part, Chance())),
            Size = StartSize.At(part, Chance()), Color = StartColor.At(part, Chance()), Angle = StartAngle.At(part, Chance()),
            Chance = new Vector4(Chance(), Chance(), Chance(), Chance()),
        };
        hasChanged = true;

        static Vector3 InUnitBox() => new Vector3(Chance(), Chance(), Chance()) - new Vector3(0.5f);
    }

    private void Build()
    {
        var corners = mesh!.BeginQuads(count, room: all.Length);
        foreach (ref readonly var one in Living)
        {
            float age = one.Age / one.Life, half = one.Size / 2 * (UsesSizeOverLife ? SizeOverLife.At(age, one.Chance.W) : 1);
            uint color = MeshVertex.Pack(UsesColorOverLife ? one.Color * ColorOverLife.At(age, one.Chance.X) : one.Color);
            var (sin, cos) = MathF.SinCos(one.Angle);
            Vector2 right = new Vector2(cos, sin) * half, up = new Vector2(-sin, cos) * half;
            // Narrows the picture along its own up and turns it over where the cosine is negative;
            // chance gives each 0.6 to 1.4 of the pace and its own beginning.
            if (Tumble != 0) up *= MathF.Cos((one.Age * Tumble * (0.6f + 0.8f * one.Chance.Y) + one.Chance.X) * MathF.Tau);
            for (int i = 0; i < 4; i++)
            {
                var uv = new Vector2(i is 1 or 2 ? 1 : 0, i / 2);
                var away = right * (uv.X * 2 - 1) + up * (uv.Y * 2 - 1);
                // Facing the camera, all four corners share one place and carry their distance
                // from it in Outline.
                corners[i] = LiesFlat
                    ? new MeshVertex { At = one.At + new Vector3(away.X, 0, away.Y), Uv = uv, Color = color }
                    : new MeshVertex { At = one.At, Outline = new Vector3(away, 0), Uv = uv, Color = color };
            }
            corners = corners[4..];
        }
        mesh.Changed();
    }
}
