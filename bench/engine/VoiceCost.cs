/*
 * Decodes a cue of noise repeatedly to time that alone, then lets 32 voices share the last decoded
 * samples and times the mixing of a block. Decoding is finished before the voices open, so it
 * doesn't count in the mixing.
 */
using Troupe.Engine;

namespace Troupe.Bench;

/// <summary>What many sounds at once cost the sound card's thread, and what they leave to the collector.</summary>
internal static class VoiceCost
{
    private const int Rate = 48_000, Block = 480, Voices = 32;

    [Measure("voices")]
    private static void Run()
    {
        float[] noise = new float[Rate * 4];
        // A fixed seed gives the same noise in each run, so figures can be compared.
        var random = new Random(1);
        for (int i = 0; i < noise.Length; i++) noise[i] = random.NextSingle() - 0.5f;
        var sheet = CueSheet.Load("noise", CueSheetWriter.Write([new CueSource("noise", 1, noise)], false).Sheet);
        var cue = sheet.Entries[0];
        var samples = new CueSamples(sheet, cue, 0);
        double decoding = Clock.Median(() =>
        {
            samples = new CueSamples(sheet, cue, 0);
            while (!samples.IsComplete) samples.Fill();
        }, 10, 10);
        var voices = Enumerable.Range(0, Voices).Select(i => new Voice().Open(cue, samples, i * 1000, true, 0, () => 0)).ToArray();
        float[] block = new float[Block * 2];
        long before = GC.GetAllocatedBytesForCurrentThread();
        double mixing = Clock.Median(() =>
        {
            foreach (var voice in voices) voice.Mix(block, Block, 0);
        }, 1000, 1000);
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        // A block lasts 480 / 48,000 s = 10 ms, so 0.5 ms of mixing is 5% of a core. Garbage is
        // spread over 2000 blocks, warm-up included, and 4000 is the cue's length in milliseconds.
        Console.WriteLine($"{Voices} voices take {mixing / 10:p1} of a core and {garbage / 2000} bytes a block; "
            + $"a cue is decoded {4000 / decoding:f0} times faster than it plays");
    }
}
