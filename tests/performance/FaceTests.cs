/*
 * Watches eyes and lips through PictureCells.InSight, whose faces answer LookAt with a number, or
 * with null when no look is set. The first test draws two moods of one idol into animated
 * pictures, shows them in a bare scene and records the eyes frame by frame; the second opens a
 * story and compares the lips during a voice and after it. Both render once through Draw before
 * they ask which faces are in sight.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Canvas = Troupe.Engine.Canvas;
using Look = Troupe.World.Art.Look;
using static Troupe.Client.KvFaces;

namespace Troupe.Tests.PerformanceTests;

/// <summary>Faces are drawn once, and then watched.</summary>
public sealed class FaceTests : GameTest
{
    public FaceTests() => Window.Open("test", unseen: true);

    public override void Dispose()
    {
        // The window goes before the base class clears up, the reverse of the order in which they
        // were set up.
        Window.Close();
        base.Dispose();
    }

    /// <summary>
    /// Reading the screen yields a picture object, which is destroyed at once so that nothing of it
    /// stays behind.
    /// </summary>
    private static void Draw() => EngineObject.DestroyNow(Screen.Read());

    [Fact]
    public void Eyes_blink_every_few_seconds_and_a_smile_does_not_keep_them_shut()
    {
        new SceneObject("camera").Add<Camera>();
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        foreach (var mood in new[] { Mood.Normal, Mood.Smile })
        {
            var figure = World.Art.Figure.Of(Roster.Idol(1), true, 1, mood);
            byte[] file = new LivingPicture(1, Look.Of(Roster.Idol(1)), mood).WebP(380, 300, (drawing, guise) =>
            {
                drawing.Translate(190, 165);
                figure.Draw(drawing, SKColors.White, guise);
            });
            new SceneObject("idol", canvas) { Size = new(380, 300) }.Add<Image>().Sprite = new Sprite(Texture.Decode(file));
        }
        new SceneObject("faces").Add<KvFaces>();
        Step();
        Draw();
        Assert.Equal(2, PictureCells.InSight.Count);

        const int seconds = 60, rate = 30;
        var eyes = PictureCells.InSight.Select(_ => new List<int?>()).ToList();
        for (int frame = 0; frame < seconds * rate; frame++)
        {
            Step();
            foreach (var (i, face) in PictureCells.InSight.Index()) eyes[i].Add(face.LookAt((int)ePLACE.EYES));
        }
        // A blink counts at the frame where the eyes turn shut, so several shut frames in a row
        // are one blink. It looks one frame back, which is why the range below begins at 1.
        bool ShutsAt(int frame) => eyes[0][frame] == (int)eEYES.SHUT && eyes[0][frame - 1] != eyes[0][frame];
        var blinks = Enumerable.Range(1, seconds * rate - 1).Where(ShutsAt).ToList();
        // At 30 frames a second the allowed gap is 57 to 153 frames.
        Assert.All(blinks.Zip(blinks.Skip(1)), pair => Assert.InRange((pair.Second - pair.First) / (double)rate, 1.9, 5.1));
        // Of 1800 frames, 1620 to 1764 must have no look set.
        Assert.InRange(eyes[0].Count(look => look is null), seconds * rate * 0.9, seconds * rate * 0.98);
        Assert.Null(eyes[1][0]);
        Assert.InRange(eyes[1].Count(look => look == (int)eEYES.OPEN), seconds * rate * 0.7, seconds * rate * 0.9);
        AssertNoGarbage(() => Step(10));
    }

    [Fact]
    public void Lips_follow_the_voice_of_whoever_speaks()
    {
        Driver.Start().OpenStory(StoryScenarios.OpeningId).Read(3);
        Draw();
        var lips = new HashSet<int?>();
        void Watch(int frames)
        {
            // Emptied on each call, so the second watch is not judged by lips seen in the first.
            lips.Clear();
            for (int i = 0; i < frames; i++)
            {
                Step();
                lips.Add(PictureCells.InSight.Single(face => face.Subject == KvAudioSource.c_GUIDE_ID).LookAt((int)ePLACE.LIPS));
            }
        }

        Watch(20);
        Assert.Contains((int)eLIPS.WIDE, lips);
        Assert.True(lips.Count > 1);
        Driver.Until(() => KvAudioManager.GetVoiceOf(KvAudioSource.c_GUIDE_ID) == null);
        Watch(20);
        Assert.Equal([null], lips);
    }
}
