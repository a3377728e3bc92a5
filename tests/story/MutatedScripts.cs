/*
 * Spoils two whole dramas at random places and plays the results in a Rig, tapping and closing
 * choices as it goes. Each script must end once, leave no manager behind and report at most one
 * error, which counts as a proper outcome. The loop runs by the clock, so the number of scripts
 * varies, but a seed named in a failure builds the same script again from the same originals.
 */
using System.Diagnostics;
using Kv;
using Troupe.Engine;
using Troupe.World.Stories;

namespace Troupe.Tests.StoryTests;

/// <summary>Not among the checks: <c>Troupe.Tests -class '*MutatedScripts' -explicit only</c> plays spoilt scripts for a minute.</summary>
public class MutatedScripts : GameTest
{
    private static readonly string[] Splinters =
    [
        ",", "=", "\"", "{", "}", "@", "::", "-1", "0", "1e38", "99999999", "NaN", "\n", "\0", "..",
        "goto start\n", "gosub start\n", "endif\n",
        "if 1 == 1\n", "else\n", "return\n", "allOff\n", "include \"part.txt\", as p\n", "target=Canvas2D,", "target=MainCamera,",
        "parent child=Canvas2D, parent=Idol\n", "spriteOff target=CharagekiBaseObject\n", "loopCount=-1,", "duration=0,",
    ];

    [Fact(Explicit = true)]
    public void No_script_throws_hangs_or_stays_behind()
    {
        var gallery = DramaMaker.Gallery;
        string[] originals = [gallery.Script.Replace("parts.txt", "part.txt"), new Staging(Screenplay.AllEpisodes.Last()).Drama.Script];
        var clock = Stopwatch.StartNew();
        int seed = 0, failed = 0;
        for (; clock.Elapsed.TotalSeconds < 60; seed++)
        {
            var random = new Random(seed);
            // Rig puts its own "label: start" in front, and a second one would be reported as an
            // error.
            string script = originals[seed % 2].Replace("label: start", "");
            for (int i = random.Next(1, 6); i > 0; i--)
            {
                int at = random.Next(script.Length - 40);
                // Moves on to just behind the next separator. When none follows, IndexOfAny gives
                // -1 and the splinter goes to position 0.
                if (random.Next(2) == 0) at = script.IndexOfAny(['\n', '=', ' '], at) + 1;
                // Removes 0 to 22 characters (at most 2 * 11), and often none, so that some
                // splinters are only inserted.
                script = script.Remove(at, Math.Min(script.Length - at, random.Next(3) * random.Next(12)))
                    .Insert(at, Splinters[random.Next(Splinters.Length)]);
            }
            var story = new Rig(script, gallery.Texts["parts.txt"]);
            for (int taps = 0; taps < 60 && story.Ends + story.Errors.Count == 0; taps++)
            {
                story.Tap();
                CharagekiSelectorDefault.EndAndDestroy();
            }
            // A story stopped by an error has not ended yet and does so here; one that is already
            // over must not be counted again.
            CharagekiManager.EndCharagekiImmediately();
            story.Run(0.1);
            failed += story.Errors.Count;
            Assert.True(story.Ends == 1 && story.Errors.Count <= 1 && CharagekiManager.I is null, $"seed {seed} did not end once");
            Assert.DoesNotContain(Logged, entry => entry.Kind is LogKind.Error or LogKind.Exception);
        }
        Console.WriteLine($"{seed} scripts, {failed} of them stopped with an error");
    }
}
