using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>
/// A look through the camera before a shot is taken. It goes by where the idols are, whatever the dance has them do: heads are whole or
/// out of the picture, and nothing comes between the camera and a face that is meant.
/// </summary>
internal sealed class Viewfinder(Take[] takes)
{
    /// <summary>In each shot.</summary>
    private const int Looks = 12;

    /// <summary>In metres, with what they wear and wave.</summary>
    private const float HeadRadius = 0.18f, HandRadius = 0.07f;

    /// <summary>Faults, for each look at which a face that is meant cannot be seen.</summary>
    private const float Lost = 8;

    /// <summary>Faults for each who is meant and has another's head before hers: five should be seen as five.</summary>
    private const float Crowded = 0.5f;

    /// <summary>The usual window counts most; the widest shows more at the sides.</summary>
    private static readonly (float Wider, float Weight)[] Windows = [(1, 1), (1.31f, 0.5f)];

    /// <summary>The smallest first.</summary>
    private static readonly Step[] Steps =
    [
        .. (from mirrors in (bool[])[false, true]
            from around in (float[])[0, -7, 7, -14, 14, -21, 21]
            from above in (float[])[0, 5, 10]
            from distance in (float[])[1, 0.9f, 1.1f, 1.25f, 0.8f, 1.4f]
            from aside in (float[])[0, -0.16f, 0.16f, -0.3f, 0.3f]
            from moves in (float[])[1, 0.4f]
            select new Step(mirrors, around, above, distance, aside, moves)).OrderBy(x => x.Effort),
    ];

    /// <summary>What the cameraman may do to better a shot.</summary>
    /// <param name="Moves">How much of the shot's move is left.</param>
    private readonly record struct Step(bool Mirrors, float Around, float Above, float Distance, float Aside, float Moves)
    {
        /// <summary>Measured in faults: how far it leads from what was wished for.</summary>
        public float Effort { get; } = (Mirrors ? 0.05f : 0) + MathF.Abs(Around) / 200 + Above / 60
            + MathF.Abs(MathF.Log(Distance)) / 2 + MathF.Abs(Aside) / 3 + (1 - Moves) / 4;

        public Shot From(Shot shot)
        {
            var side = Mirrors ? shot.Mirrored : shot;
            return side with
            {
                Around = Moved(side.Around, Around),
                Above = Moved(side.Above, Above),
                Distance = Moved((side.Distance.From * Distance, side.Distance.To * Distance), 0),
                Aside = side.Aside + Aside,
            };
        }

        private (float From, float To) Moved((float From, float To) way, float more)
        {
            float middle = (way.From + way.To) / 2 + more, half = (way.To - way.From) / 2 * Moves;
            return (middle - half, middle + half);
        }
    }

    /// <summary>What cameras go by of somebody: on the stage, or as a camera sees it, with z as the distance.</summary>
    /// <param name="Arms">Hands first, then elbows and shoulders.</param>
    private sealed record Body(Vector3 Eyes, Vector3 Head, Vector3[] Arms)
    {
        public static Body Of(Posture posture, int place)
        {
            // All dance as if on the floor; the model then stands on its step.
            var step = Vector3.UnitY * Formation.OriginOf(place).Y;
            Limbs[] sides = [Skeleton.Left, Skeleton.Right];
            return new(step + posture.Carry(Skeleton.Head, Skeleton.EyesAt), step + posture.Carry(Skeleton.Head, Skeleton.HeadCentre),
            [
                .. sides.Select(x => step + posture.Carry(x.Hand, x.Hand.At + x.Along * Skeleton.HandLength / 2)),
                .. sides.Select(x => step + posture.PlaceOf(x.Elbow)), .. sides.Select(x => step + posture.PlaceOf(x.Arm)),
            ]);
        }

        public Body SeenBy(View camera) => new(camera.See(Eyes), camera.See(Head), Array.ConvertAll(Arms, camera.See));
    }

    /// <summary>The best that can be made of a shot with little effort.</summary>
    /// <param name="before">The cut from it must not look like a jump.</param>
    public Shot Frame(Shot wish, Shot? before = null)
    {
        float[] looks = Array.ConvertAll([.. Enumerable.Range(0, Looks)], i => float.Lerp(wish.From, wish.To, i / (Looks - 1f)));
        var bodies = Array.ConvertAll(looks, look => takes.Select((take, place) => Body.Of(take.At(look), place)).ToArray());
        var best = wish;
        float least = float.MaxValue;
        foreach (var step in Steps)
        {
            if (step.Effort >= least) break;
            var shot = step.From(wish);
            bool jumps = before is not null && shot.CameraAt(shot.From, takes).Resembles(before.CameraAt(before.To, takes));
            float faults = step.Effort + (jumps ? 2 : 0);
            for (int i = 0; i < Looks && faults < least; i++) faults += Faults(shot, looks[i], bodies[i]) / Looks;
            if (faults >= least) continue;
            least = faults;
            best = shot;
        }
        return best;
    }

    /// <summary>
    /// Whom a close picture of the front leaves out of the second row: high on the steps they would be bodies without heads. Where it shows
    /// only some of the front, all stay away, or half a face would look over another's hair.
    /// </summary>
    public int[] LeftOut(Shot shot)
    {
        if (!LeavesOut(shot) || takes.Length <= Formation.Places) return [];
        var places = Enumerable.Range(0, takes.Length);
        var looks = Enumerable.Range(0, Looks).Select(i => float.Lerp(shot.From, shot.To, i / (Looks - 1f)));
        var cut = places.Where(place => looks.Any(seconds =>
        {
            var camera = shot.CameraAt(seconds, takes);
            // The tallest may stand behind the smallest, whom the camera follows down.
            return camera.Inside(Body.Of(takes[place].At(seconds), place).SeenBy(camera).Head) < (IsBehind(place) ? 2.5f : 0) * HeadRadius;
        })).ToList();
        return [.. cut.All(IsBehind) ? cut : places.Where(IsBehind)];
    }

    private static bool LeavesOut(Shot shot) => shot.Framing < Framing.Figure;

    private static bool IsBehind(int place) => place >= Formation.Places;

    /// <summary>A head that an edge cuts counts 1, a lone arm half of it, and much more whatever takes away a face that is meant.</summary>
    private float Faults(Shot shot, float seconds, Body[] bodies)
    {
        var camera = shot.CameraAt(seconds, takes);
        var seen = Array.ConvertAll(bodies, body => body.SeenBy(camera));
        float faults = 0;
        foreach (var (place, body) in seen.Index())
        {
            if (IsBehind(place) && LeavesOut(shot)) continue;
            bool isMeant = shot.Places.Contains(place);
            bool isHidden = seen.Any(x => x != body && Covers(x.Head, HeadRadius, body.Eyes));
            if (isMeant && isHidden) faults += Lost;
            else if (isMeant && seen.Any(x => x != body && Covers(x.Head, 2 * HeadRadius, body.Eyes))) faults += Crowded;
            if (isMeant && seen.Any(x => x.Arms[..2].Any(hand => Covers(hand, HandRadius, body.Eyes)))) faults++;
            foreach (var (wider, weight) in Windows)
            {
                float head = camera.Inside(body.Head, wider);
                if (isMeant) faults += head < HeadRadius ? Lost * weight : 0;
                else if (MathF.Abs(head) < HeadRadius) faults += weight;
                else if (head > 0) faults += weight * ((isHidden ? 0.8f : 0) + (shot.Places.Length == 1 ? 0.1f : 0));
                else if (body.Arms.Any(x => camera.Inside(x, wider) > -HandRadius)) faults += weight / 2;
            }
        }
        return faults;
    }

    private static bool Covers(Vector3 near, float radius, Vector3 eyes) =>
        near.Z > 0 && near.Z < eyes.Z && Vector3.DistanceSquared(eyes * (near.Z / eyes.Z), near) < radius * radius;
}
