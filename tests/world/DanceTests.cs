/*
 * Judges the dances by measuring the filmed postures and the camera shots instead of looking at
 * pictures. Choreography turns a song into takes, one per dancer with a posture per frame, and
 * Director turns those takes into shots. The helpers at the end walk over both and yield a
 * sentence for each fault, which the first test gathers into one list. The other tests compare
 * speeds between passages, the choice of moves, the singers' mouths and the commands of the
 * finished scripts. Distances are in metres and times in seconds.
 */
using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Dances;
using Troupe.World.Figures;
using Troupe.World.Music;

namespace Troupe.Tests.WorldTests;

/// <summary>Every song's dance, by numbers: what an eye would find only by watching all of them to their end.</summary>
public class DanceTests
{
    private static readonly Limbs[] Sides = [Skeleton.Left, Skeleton.Right];

    public static TheoryData<int> Songs => [.. Roster.Songs.Select(x => x.Id)];

    [Theory, MemberData(nameof(Songs))]
    public void Feet_hold_nobody_collides_and_the_camera_sees_whom_it_means(int song)
    {
        var dance = new Choreography(Roster.Song(song));
        var takes = dance.Film();
        var units = new Choreography(dance.Song, UnitDance.Of(dance.Song));
        var director = new Director(dance, takes);
        var shots = director.Main();
        // All faults are collected before anything is asserted, so one run shows the whole state
        // of a song.
        List<string> faults =
        [
            .. takes.Concat(units.Dancers[..UnitDance.Places].Select(units.Film)).SelectMany(FaultsOf), .. Collisions(takes),
            .. shots.SelectMany(x => FaultsOf(x, takes)), .. Jumps(shots, takes),
        ];
        // Prints an even sample of at most twelve: with 30 faults the step is 30 / 12 + 1 = 3,
        // which shows ten of them.
        Assert.True(faults.Count == 0,
            $"{faults.Count} faults: {string.Join("; ", faults.Order().Where((_, i) => i % (faults.Count / 12 + 1) == 0))}");
        // A tenth of the sampled pictures may cut a head. Each shot gives twenty samples whatever
        // its length, from its start to 95 % of the way, and dancers whom Viewfinder counts as
        // left out are not considered.
        Assert.InRange(CutHeads(shots, takes), 0, 0.1);
        // The hall's screen cannot leave the second row out.
        Assert.DoesNotContain(director.Screen(), shot => CutsOffRow(shot, takes));
    }

    [Theory, MemberData(nameof(Songs))]
    public void Verses_are_calm_the_last_chorus_is_the_greatest_and_five_dance_each_as_five(int song)
    {
        var dance = new Choreography(Roster.Song(song));
        var takes = dance.Film()[..Formation.Places];
        IEnumerable<int> FramesOf(Passage passage)
        {
            // The first frame is skipped because SpeedIn also reads frame - 1, which would
            // otherwise lie before the passage, or before the film when the passage opens the
            // song. The end is exclusive.
            int from = (int)(dance.SecondsAt(passage.Bar) * Take.Rate) + 1, to = (int)(dance.SecondsAt(passage.EndBar) * Take.Rate);
            return Enumerable.Range(from, to - from);
        }
        // The way of the hands from one frame to the next, times the frame rate, gives metres per
        // second. Apart measures hands relative to the hips, so walking across the stage does not
        // count as speed.
        float SpeedIn(PassageKind kind) => FramesOf(dance.Music.Passages.First(x => x.Kind == kind))
            .Average(frame => takes.Average(x => Apart(x.Frames[frame - 1], x.Frames[frame]) * Take.Rate));
        float verse = SpeedIn(PassageKind.Verse), chorus = SpeedIn(PassageKind.Chorus), last = SpeedIn(PassageKind.LastChorus);
        // With a chorus at 1.00 m/s, the verse has to stay below 0.85 and the last chorus has to
        // exceed 1.00.
        Assert.True(verse < 0.85f * chorus && chorus < last, $"hands move {verse:0.00}, {chorus:0.00} and {last:0.00} m/s");

        foreach (var passage in dance.Music.Passages.Where(x => x.IsChorus))
        {
            // Compares the others with the first take at the same frame; an average of 6 cm or
            // less would mean that they all dance alike.
            float unlike = FramesOf(passage).Average(frame => takes[1..].Average(x => Apart(x.Frames[frame], takes[0].Frames[frame])));
            Assert.True(unlike > 0.06f, $"hands are {unlike:0.00} m from where the middle's are");
            foreach (var take in takes[1..])
            {
                // Sideways range of the hips within this one chorus. The middle dancer is exempt,
                // as takes[1..] leaves her out.
                float[] aside = [.. FramesOf(passage).Select(x => take.Frames[x].Hips.X)];
                Assert.True(aside.Max() - aside.Min() > 0.7f, "somebody keeps to her place");
            }
        }
    }

    [Fact]
    public void Some_song_dances_each_move_and_a_new_one_changes_no_other()
    {
        // Starts with the whole repertoire and loses what each song dances; whatever remains at
        // the end is a move that no song uses.
        var undanced = Repertoire.Legs.Concat(Repertoire.Arms).ToHashSet();
        foreach (var song in Roster.Songs)
        {
            var phrases = new Choreography(song).Phrases;
            // Lists the moves in a fixed order, by phrase and then by place, so that two lists are
            // equal only if everybody dances the same at the same time.
            List<Move> Danced(IReadOnlyList<Move> legs, IReadOnlyList<Move> arms)
            {
                var programme = new Programme(song, phrases, legs, arms);
                return
                [
                    programme.Travel, .. from phrase in phrases
                    from place in Enumerable.Range(0, Formation.Places)
                    let moves = programme.MovesOf(place, phrase)
                    from move in new[] { moves.Legs, moves.Arms }
                    select move,
                ];
            }
            // Taking away a move that this song does not dance must leave its list as it was. Read
            // the other way round, a move added to the repertoire alters only songs that take it
            // up. A choice that depended on the length of the list, for instance, would fail here.
            var danced = Danced(Repertoire.Legs, Repertoire.Arms);
            undanced.ExceptWith(danced);
            foreach (var one in Repertoire.Legs.Except(danced))
                Assert.Equal(danced, Danced([.. Repertoire.Legs.Where(x => x != one)], Repertoire.Arms));
            foreach (var one in Repertoire.Arms.Except(danced))
                Assert.Equal(danced, Danced(Repertoire.Legs, [.. Repertoire.Arms.Where(x => x != one)]));
        }
        Assert.Empty(undanced.Select(x => x.Name));
    }

    [Fact]
    public void In_a_verse_only_the_soloist_moves_her_lips()
    {
        var dance = new Choreography(Roster.Song(1));
        var phrase = dance.Phrases.First(x => x.Soloist is not null);
        // Phrase.Bar counts bars and Step counts steps, hence the product. The vowel has to be A
        // because the assertion looks for Mouth.A.
        var note = dance.Music.Melody.First(x => x.Step >= phrase.Bar * dance.Music.Meter.Bar && x.Mora.Vowel == Vowel.A);
        float moment = (float)dance.Music.Meter.SecondsAt(note.Step);
        // Asks all places at the same moment, so a second singer would make the list longer and
        // fail too.
        Assert.Equal([phrase.Soloist!.Value], Enumerable.Range(0, Formation.Places).Where(x => dance.Act(x).MouthAt(moment) == Mouth.A));
    }

    [Fact]
    public void Between_them_the_scripts_use_every_command_and_no_other()
    {
        var used = Roster.Songs.Take(3).Select(song => new Choreography(song)).SelectMany(dance =>
        {
            var takes = dance.Film();
            return DanceMaker.ScriptOf(dance, takes, new Director(dance, takes).Main()).Lines;
        });
        // The command is the first word of a script line. Both sides are sorted, so an unused
        // command and an unknown one both show up as a difference.
        Assert.Equal(ZlCommandManager.CreateCommands().Select(x => x.CommandName).Order(), used.Select(x => x.Split(' ')[0]).Distinct().Order());
    }

    /// <summary>How far, on average, the hands of two postures are from each other.</summary>
    private static float Apart(Posture one, Posture other) =>
        Sides.Average(side => Vector3.Distance(one.PlaceOf(side.Hand) - one.Hips, other.PlaceOf(side.Hand) - other.Hips));

    /// <summary>
    /// Runs over the inner frames only, since each check may need the posture before and the one
    /// after.
    /// </summary>
    private static IEnumerable<string> FaultsOf(Take take)
    {
        for (int i = 1; i + 1 < take.Frames.Length; i++)
        {
            var before = take.Frames[i - 1];
            var now = take.Frames[i];
            var after = take.Frames[i + 1];
            string when = $"at {(float)i / Take.Rate:0.00}";
            foreach (var side in Sides)
            {
                // On the floor means less than 0.2 mm above the toe's height in the skeleton at
                // rest.
                bool Down(Posture posture) => posture.PlaceOf(side.Toe).Y < side.Toe.At.Y + 0.0002f;
                // The toe must be down in three frames running, so the moments of landing and
                // lifting are not taken for a slip. The limit is 5 mm per frame.
                if (Down(before) && Down(now) && Down(after) && Vector3.Distance(before.PlaceOf(side.Toe), now.PlaceOf(side.Toe)) > 0.005f)
                    yield return $"a foot slips {when}";
                if (now.PlaceOf(side.Toe).Y < side.Toe.At.Y - 0.003f) yield return $"a foot sinks {when}";
                // The middle of the hand: half its length from the joint along the limb, carried
                // by the hand's bone.
                var palm = now.Carry(side.Hand, side.Hand.At + side.Along * Skeleton.HandLength / 2);
                if (Vector3.Distance(palm, now.Carry(Skeleton.Head, Skeleton.HeadCentre)) < Skeleton.HeadRadius)
                    yield return $"a hand is in the head {when}";
            }
            // A whole turn takes a second or so.
            if (MathF.Abs(Quaternion.Dot(before[Skeleton.Hip], now[Skeleton.Hip])) < 0.98f) yield return $"she whirls {when}";
            // The dot product is the cosine of half the angle, so 0.85 allows about 64 degrees per
            // frame. The absolute value is taken because a quaternion and its negative are the
            // same rotation. The comparison is negated so that a posture that is no number counts
            // as a jerk.
            foreach (var bone in Skeleton.All.Where(bone => !(MathF.Abs(Quaternion.Dot(before[bone], now[bone])) > 0.85f)))
                yield return $"{bone.Name} jerks {when}";
        }
    }

    /// <summary>
    /// Each pair is looked at once, as the inner takes begin after the outer one. The frame count
    /// comes from the first take, so the others must be at least as long.
    /// </summary>
    private static IEnumerable<string> Collisions(Take[] takes) =>
        from frame in Enumerable.Range(0, takes[0].Frames.Length)
        from one in takes.Index()
        from other in takes.Skip(one.Index + 1)
        where Vector3.Distance(one.Item.Frames[frame].Hips, other.Frames[frame].Hips) < 0.6f
        select $"two collide at {(float)frame / Take.Rate:0.00}";

    /// <summary>A cut to nearly the same picture looks like a fault of the film.</summary>
    private static IEnumerable<string> Jumps(List<Shot> shots, Take[] takes) =>
        from cut in shots.Zip(shots.Skip(1))
        where cut.Second.CameraAt(cut.Second.From, takes).Resembles(cut.First.CameraAt(cut.First.To, takes))
        select $"the cut at {cut.Second.From:0.00} jumps";

    /// <summary>
    /// Samples the shot every tenth of a second and judges it by its first place, whose face has to
    /// stay in the frame.
    /// </summary>
    private static IEnumerable<string> FaultsOf(Shot shot, Take[] takes)
    {
        if (shot.To - shot.From < 1.2f) yield return $"the shot at {shot.From:0.00} is too short";
        for (float seconds = shot.From; seconds < shot.To; seconds += 0.1f)
        {
            var camera = shot.CameraAt(seconds, takes);
            var faces = Array.ConvertAll(takes, take => camera.See(take.At(seconds).Carry(Skeleton.Head, Skeleton.EyesAt)));
            var hers = faces[shot.Places[0]];
            if (camera.Inside(hers) < 0.07f) yield return $"she is out of frame at {seconds:0.00}";
            // Scales her position to the other's depth and measures there. With her at (0.4, 0, 4)
            // and the other at depth 2, the line of sight passes (0.2, 0, 2), and a face within 10
            // cm of that hides hers. The strict comparison of depths keeps her from hiding
            // herself.
            bool Hides(Vector3 other) => other.Z > 0 && other.Z < hers.Z && Vector3.Distance(hers * (other.Z / hers.Z), other) < 0.1f;
            if (shot.Places.Length == 1 && faces.Any(Hides))
                yield return $"somebody hides her at {seconds:0.00}";
            if (camera.At.Y < 0.8f) yield return $"the camera is too low at {seconds:0.00}";
        }
    }

    /// <summary>The part of the pictures in which an edge goes through a head.</summary>
    private static double CutHeads(List<Shot> shots, Take[] takes) =>
        (from shot in shots
         let leftOut = new Viewfinder(takes).LeftOut(shot)
         from look in Enumerable.Range(0, 20)
         let seconds = float.Lerp(shot.From, shot.To, look / 20f)
         let camera = shot.CameraAt(seconds, takes)
         let heads = takes.Index().ExceptBy(leftOut, take => take.Index).Select(take => camera.See(HeadOf(take, seconds)))
         select heads.Any(head => MathF.Abs(camera.Inside(head)) < 0.15f) ? 1 : 0).Average();

    /// <summary>The upper edge leaves somebody on the steps without a whole head.</summary>
    private static bool CutsOffRow(Shot shot, Take[] takes) =>
        (from seconds in (float[])[shot.From, (shot.From + shot.To) / 2, shot.To]
         let camera = shot.CameraAt(seconds, takes)
         from take in takes.Index().Skip(Formation.Places)
         let head = camera.See(HeadOf(take, seconds))
         select head.Z * camera.Opening.Y - head.Y).Any(room => room < Skeleton.HeadRadius);

    /// <summary>
    /// Adds the height of the dancer's place to the head's centre, so that a head on the steps is
    /// judged as high as it is seen.
    /// </summary>
    private static Vector3 HeadOf((int Place, Take Take) dancer, float seconds) =>
        dancer.Take.At(seconds).Carry(Skeleton.Head, Skeleton.HeadCentre) + Vector3.UnitY * Formation.OriginOf(dancer.Place).Y;
}
