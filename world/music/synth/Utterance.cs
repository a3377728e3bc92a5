/*
 * Speaks or sings a list of syllables by building frames of 256 samples and handing them out in
 * whatever block lengths Add is asked for. For each frame Make moves time on, finds the current
 * syllable, eases mouth shape and pitch towards it, and fills the buffer with overtones and then
 * noise. Strengths and noise levels ramp from the last frame's values to the new ones, so frames
 * must be made in order.
 */
using System.Runtime.Intrinsics;

namespace Troupe.World.Music;

/// <summary>
/// A voice made of overtones: each gets the strength that mouth and throat would give it at this moment, so that nothing
/// can ring out of control. Breath and consonants are noise beside them.
/// </summary>
internal sealed class Utterance(Throat throat, IReadOnlyList<Syllable> syllables, bool sings, int seed) : Voice
{
    private const int Frame = 256, MostOvertones = 40;
    private const double FrameTime = Frame / (double)Mixer.Rate, Highest = 9500;

    /// <summary>Seconds of consonant before the first vowel.</summary>
    public const double Lead = 0.09;

    private readonly Throat throat = throat;
    private readonly IReadOnlyList<Syllable> syllables = syllables;
    private readonly bool sings = sings;
    /// <summary>
    /// Overtones count from 1, so index 0 stays unused. The frame's length must be a multiple of
    /// eight, because AddSine writes only whole groups of eight.
    /// </summary>
    private readonly float[] frame = new float[Frame], strengths = new float[MostOvertones + 1], wanted = new float[MostOvertones + 1];
    private readonly double end = syllables[^1].End + 0.15;
    private Shape shape = Shape.Of(syllables[0].Mora);
    private Noise noise = new(seed);
    private Filter breathFilter, breathTop, hissFilter;
    /// <summary>
    /// Time starts before zero so that the first consonant fits in ahead of a vowel at 0. Singing
    /// starts 0.6 half tones low and slides up.
    /// </summary>
    private double time = -Lead, pitch = syllables[0].Pitch - (sings ? 0.6 : 0), place, drift;
    private float breathLevel, hissLevel;
    /// <summary>
    /// Starting with a used-up frame makes the first Add build one before it reads a sample.
    /// </summary>
    private int current, used = Frame;

    public override bool Add(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            if (used == Frame)
            {
                if (time > end) return false;
                Make();
                used = 0;
            }
            left[i] += frame[used];
            right[i] += frame[used++];
        }
        return true;
    }

    private void Make()
    {
        // Time moves first, so what is worked out below holds for the end of the frame, which the
        // ramps reach.
        time += FrameTime;
        while (current + 1 < syllables.Count && time >= Speech.BeginOf(syllables[current + 1])) current++;
        var syllable = syllables[current];
        bool followed = current + 1 < syllables.Count && syllables[current + 1].Start - syllable.End < 0.06;
        var (target, voiced, hiss, hissPitch) = Speech.At(syllable, time, followed);
        shape = shape.Toward(target, time < syllable.Start ? 0.35 : 0.16);

        // ---- pitch ----
        double glide = sings ? 0.24 : 0.11, wantedPitch = syllable.Pitch;
        // Closes a fixed part of the gap in each frame: sung, about a quarter is left after five
        // frames. A change of Frame would therefore change the speed of the slide.
        pitch += (wantedPitch - pitch) * glide;
        drift += noise.Next() * 0.012 - drift * 0.05;
        double swing = sings ? 0.28 * Math.Clamp((time - syllable.Start - 0.2) * 3.2, 0, 1) * Math.Sin(Math.Tau * 5.6 * time) : 0;
        double hertz = Tone.HertzOf(pitch + drift + swing);

        Array.Clear(frame);
        AddOvertones(hertz, voiced * (0.1 + 0.9 * syllable.Strength), syllable.Strength);
        AddNoise(voiced, hiss, hissPitch);
    }

    private void AddOvertones(double hertz, double loudness, double effort)
    {
        int count = Math.Min(MostOvertones, (int)(Highest / hertz));
        double power = 1e-9, slope = 1.1 - 0.45 * throat.Clarity - 0.3 * effort, edge = 2800 + 2200 * throat.Clarity;
        for (int n = 1; n <= count; n++)
        {
            // Above its edge a voice grows soft, so that it is never shrill.
            double above = n * hertz / edge;
            double strength = shape.At(n * hertz, throat.Size, hertz) * Math.Pow(n, -slope) / (1 + above * above);
            wanted[n] = (float)strength;
            // The ear is most awake between one and five thousand hertz.
            power += strength * strength * (n * hertz > 900 ? 1.6 : 1);
        }
        // Divides by the summed power, so a vowel with strong resonances comes out no louder than
        // a dull one; the tiny start value of power prevents a division by zero.
        float scale = (float)(loudness * 0.16 / Math.Sqrt(power));
        double step = hertz / Mixer.Rate;
        for (int n = 1; n <= MostOvertones; n++)
        {
            // Overtones that no longer fit beneath Highest fade to zero over this frame instead of
            // stopping with a click, which is why the loop passes count.
            float next = n <= count ? wanted[n] * scale : 0, before = strengths[n];
            strengths[n] = next;
            if (next + before < 1e-6f) continue;
            // Every overtone has a place of its own in the period: a voice is no row of clicks.
            double start = (place * n + 0.11 * n * n) % 1;
            AddSine(start, step * n, before, (next - before) / Frame);
        }
        // Whole periods can be dropped: n is a whole number, so place * n keeps its fraction and
        // each overtone continues smoothly.
        place = (place + step * Frame) % 1;
    }

    /// <summary>Adds a sine that grows evenly, eight samples at a time.</summary>
    private void AddSine(double start, double step, float level, float grow)
    {
        var lanes = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        var places = Vector256.Create((float)start) + lanes * (float)step;
        Vector256<float> sine = Sines.Of(places), cosine = Sines.Of(places + Vector256.Create(0.25f));
        // Turning sine and cosine by the angle of eight samples gives the next eight values
        // without computing new sines; rounding errors end with the frame.
        var (turnSine, turnCosine) = Math.SinCos(Math.Tau * 8 * step);
        Vector256<float> ts = Vector256.Create((float)turnSine), tc = Vector256.Create((float)turnCosine);
        var levels = lanes * grow + Vector256.Create(level);
        var growing = Vector256.Create(8 * grow);
        var to = frame.AsSpan();
        for (; to.Length >= 8; to = to[8..])
        {
            (Vector256.Create<float>(to) + sine * levels).CopyTo(to);
            levels += growing;
            (sine, cosine) = (sine * tc + cosine * ts, cosine * tc - sine * ts);
        }
    }

    private void AddNoise(double voiced, double hiss, double hissPitch)
    {
        float breath = (float)(voiced * throat.Breath * 0.045), hissing = (float)(hiss * 0.2);
        // The old levels count too, so noise that has just been switched off still gets a frame to
        // fade out.
        if (breath + breathLevel + hissing + hissLevel < 1e-5f) return;
        breathFilter.Tune(shape.Second * throat.Size, 0.35);
        breathTop.Tune(4200 * throat.Size, 0.5);
        hissFilter.Tune(hissPitch, 0.55);
        float growBreath = (breath - breathLevel) / Frame, growHiss = (hissing - hissLevel) / Frame;
        for (int i = 0; i < Frame; i++)
        {
            float white = noise.Next();
            frame[i] += (breathFilter.Band(white) + breathTop.Band(white)) * breathLevel + hissFilter.Band(white) * hissLevel;
            breathLevel += growBreath;
            hissLevel += growHiss;
        }
        breathLevel = breath;
        hissLevel = hissing;
    }
}
