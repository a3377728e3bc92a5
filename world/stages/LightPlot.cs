/*
 * Turns a song's passages, phrases and shots into timed script lines that work the stage. Write
 * goes over the passages first: CueOf picks a look, Light writes what they all have and Adorn the
 * extras. Then Follow takes the phrases and ShowSinger the shots of the hall, so lines do not
 * reach the script in order of time. The helpers share two fields, now, the second at which Line
 * writes, and fade, the length of a change, and both must be set before a helper is called.
 */
using SkiaSharp;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Dances;
using Troupe.World.Music;

namespace Troupe.World.Stages;

/// <summary>
/// The script's lines for the stage. It follows the song's passages with two colours at a time: dim verses, a chase in the rise, everything
/// on in the chorus, one spot in the bridge, and things that fall at the last. Nothing changes more than three times a second.
/// </summary>
internal sealed class LightPlot(Script script, Choreography dance, List<Shot> shots)
{
    private readonly Decor decor = Decor.Of(dance.Song);
    private float now, fade;

    /// <summary>All that a passage says about the stage.</summary>
    /// <param name="Bright">Of the set, from 0 to 1.</param>
    /// <param name="Beams">How strong they are, from 0 to 1.</param>
    /// <param name="Chase">Beats for each step of the bulbs; at 0 they burn steadily.</param>
    private sealed record Cue(float Bright, float Beams, string Above, string Below, float Chase, Wave Wave, ScreenEffect Screen);

    public void Write()
    {
        Line($"cameraBloom enabled=true, firstReduction=true, samplingCount=5, intensity=0.5, threshold=0.66, softThreshold=0.5");
        Line($"floorCircle id=all, size=1.7");
        Line($"bgColor color={Hex(decor.Night)}");
        if (dance.IsSoft) Line($"camera effect=gradationOverlay, topColor={Hex(decor.Vivid)}, angle=20, strength=0.26");
        foreach (var (index, passage) in dance.Music.Passages.Index())
        {
            now = dance.SecondsAt(passage.Bar);
            // A chorus and the opening passage switch at once; the others blend over two beats,
            // which is one second at a tempo of 120.
            fade = passage.IsChorus || index == 0 ? 0 : decor.Beat * 2;
            var (first, second) = passage.Kind is PassageKind.SecondVerse or PassageKind.Hook or PassageKind.Solo
                ? (decor.Second, decor.Key) : (decor.Key, decor.Second);
            Line($"printf text={passage.Kind}");
            Light(CueOf(passage.Kind), first, second);
            Adorn(passage, first, second);
        }
        foreach (var phrase in dance.Phrases) Follow(phrase);
        // The singer is on the screen while all of that is seen, but for the first sight of it in the intro and in the chorus.
        foreach (var shot in shots.Where(x => x.Framing == Framing.Hall).Skip(2)) ShowSinger(shot);
    }

    /// <summary>
    /// The arms are tried from the top. Intro, verses, rise, bridge and end get the same cue in
    /// every dance; the arm for soft ones then takes all that is left, so the last two arms are
    /// reached only when the dance is not soft.
    /// </summary>
    private Cue CueOf(PassageKind kind) => (kind, dance.IsSoft) switch
    {
        (PassageKind.Intro, _) => new(0.92f, 0.65f, "drift", "sway", 1, Wave.Swing, ScreenEffect.Stars),
        (PassageKind.Verse or PassageKind.SecondVerse, _) => new(0.84f, 0.5f, "drift", "drift", 0, Wave.Sway, ScreenEffect.Scene),
        (PassageKind.Rise, _) => new(0.88f, 0.75f, "cross", "cross", 1, Wave.Pump, ScreenEffect.Tunnel),
        (PassageKind.Bridge, _) => new(0.36f, 0.16f, "focus", "drift", 0, Wave.Sway, ScreenEffect.Scene),
        (PassageKind.End, _) => new(1, 0.8f, "focus", "drift", 0, Wave.Swing, ScreenEffect.Emblem),
        (_, true) => new(1, 0.8f, "sway", "drift", 2, Wave.Swing, ScreenEffect.Emblem),
        (PassageKind.Hook or PassageKind.Solo, _) => new(0.86f, 0.9f, "snap", "snap", 1, Wave.Pump, ScreenEffect.Tunnel),
        _ => new(1, 0.95f, "cross", "fan", 1, Wave.Pump, ScreenEffect.Emblem),
    };

    private void Light(Cue cue, SKColor first, SKColor second)
    {
        var wash = decor.Wall.Mix(decor.Night, 0.6f).Mix(SKColors.White, cue.Bright);
        Line($"stageBase id=all, color={Hex(wash)}, duration={fade}");
        // Must follow the line for all, since it replaces the hall's plain wash with one tinted by
        // the first colour.
        Line($"stageBase id={Array.IndexOf(StageParts.Bases, StageParts.Hall)}, color={Hex(wash.Mix(first, 0.35f))}, duration={fade}");
        // The banks grow weaker in turn: a verse's 0.5 gives 0.5 above, 0.4 below and 0.3 behind.
        // The bank behind has no clip of its own in a cue and moves with the one above.
        Beam(StageParts.Above, first.Fade(cue.Beams), cue.Above);
        Beam(StageParts.Below, second.Fade(cue.Beams * 0.8f), cue.Below);
        Beam(StageParts.Behind, first.Light(0.4f).Fade(cue.Beams * 0.6f), cue.Above);
        Lamp(StageParts.Ornaments, SKColors.White.Fade(0.4f + 0.6f * cue.Bright));
        Line($"stageUvanim id=all, color={Hex((cue.Chase > 0 ? second : first).Fade(cue.Bright))}, duration={fade}");
        Line($"stageBackscr id=all, color={Hex(SKColors.White.Fade(0.1f + 0.9f * cue.Bright))}, duration={fade}");
        Line($"cameraRT fxId={(int)cue.Screen}");

        SKColor[] round = [Decor.Warm, first.Fade(0.75f), second.Fade(0.4f)];
        for (int circuit = 0; circuit < Lighting.Circuits; circuit++)
        {
            // Each circuit has the same three colours, turned one place further: circuit 0 goes
            // warm, first, second; circuit 1 second, warm, first; circuit 2 first, second, warm.
            // So the warm light steps from one circuit to the next. Adding 3 keeps the index from
            // falling below 0. Without a chase there is a single colour and nothing moves.
            var colours = cue.Chase == 0 ? [Decor.Warm.Fade(cue.Bright)] : round.Select((_, i) => round[(i + 3 - circuit) % 3]);
            float step = Math.Max(1, cue.Chase) * decor.Beat;
            Line($"stageOrderLight id={circuit}, colors={string.Join('/', colours.Select(Hex))}, duration={step}, easeVal=3");
        }

        // For a unit in its own song the bulbs run in its colours.
        if (cue.Chase > 0 && dance.Song.Unit is { } unit)
            for (int group = 1; group <= UnitDance.LineUpsOf(unit).Count; group++)
                Line($"stageOrderLight id=all, colors={Hex(unit.Main)}/{Hex(unit.Second)}/{Hex(unit.Accent)}, duration={decor.Beat / 2}, spGroupId={group}");

        Line($"stageCyalume id=all, color={Hex(second.Fade(cue.Bright))}, duration={fade}");
        Line($"cyalume colorId=all, color={Hex(first)}");
        if (cue.Bright == 1) Line($"cyalume colorId=1, color={Hex(decor.Vivid)}");
        // Order counts: the line for all comes first, those for single ids then overwrite it, and
        // apply=true stands only on the last.
        Line($"cyalume colorId=0, color={Hex(second)}, apply=true");
        // Of the cues that a soft dance can get, only the rise asks for Pump, so that is where
        // Swing steps in.
        Line($"cyalume animId={Waves.IdOf(dance.Song, dance.IsSoft && cue.Wave == Wave.Pump ? Wave.Swing : cue.Wave)}, animTimeReset=true");
        Line($"cyalume alphaBoost={0.5f + 0.5f * cue.Bright}, startColorBoost=1.6, colorBoost=1, duration={decor.Beat}");
    }

    /// <summary>What only some passages have.</summary>
    private void Adorn(Passage passage, SKColor first, SKColor second)
    {
        float start = now, end = dance.SecondsAt(passage.EndBar);
        bool isBridge = passage.Kind == PassageKind.Bridge;
        // Written for each passage, not just the bridge: the 0 here and the white below are what
        // put out the spot and undim the idols once the bridge is over.
        Lamp(StageParts.Spot, decor.Trim.Light(0.4f).Fade(isBridge ? 0.75f : 0));
        Line($"chara id=all, color={Hex(isBridge ? new SKColor(150, 140, 196) : SKColors.White)}, duration={fade}");
        if (isBridge) Line($"chara id=0, color=#FFFFFFFF");
        Line($"cameraBloom intensity={(passage.IsChorus ? 0.62f : 0.5f)}, duration={decor.Beat}");
        if (passage.IsChorus || passage.Kind == PassageKind.Solo) Circle(first, second, end, passage.IsChorus);
        now = start;
        if (passage.IsChorus && !dance.IsSoft)
        {
            // One bar of sparks. With four beats at a tempo of 120 the fade starts after 2 seconds
            // and the stop comes at 2.7, a tenth of a second after the fade has ended.
            Line($"particleCtrl id={(int)StageParticles.Fountains}, playMode=play, fade=in, duration=0.1");
            script.At(now + decor.Bar, $"particleCtrl id={(int)StageParticles.Fountains}, fade=out, duration=0.6");
            script.At(now + decor.Bar + 0.7f, $"particleCtrl id={(int)StageParticles.Fountains}, playMode=stop");
        }
        if (passage.Kind == PassageKind.End && !dance.IsSoft) Line($"particleCtrl id={(int)StageParticles.Cannons}, playMode=play");
        if (passage.Kind != PassageKind.LastChorus) return;
        // The fall begins a bar ahead of the last chorus. The field stays moved back, so anything
        // meant for the chorus itself has to be written above this line.
        now -= decor.Bar;
        Line($"fallingFXCreate posY=3.6, posZ=0.9, sizeX=11, sizeY=4, sizeZ=3.6, spawnRate=60, itemSize=0.75, blend=alpha");
        Line($"fallingFX startColor1={Hex(first.Light(0.35f))}, startColor2={Hex(decor.Trim)}");
        Line($"fallingFX play");
    }

    /// <summary>A ring of the song's motif turns on the floor until a second.</summary>
    private void Circle(SKColor first, SKColor second, float until, bool isWide)
    {
        const string ring = "circle_sin, itemNum=14, size=0.5, circleRadius=2.1, minRadius=1.3, circleSpd=22, itemRotSpd=50";
        const string patch = "random_spawn, texId=1, size=0.6, spawnRate=16, spawnAreaSizeX=6, spawnAreaSizeZ=3, itemLifeTime=1.4";
        if (isWide) Line($"circlingFX id=0, type={ring}, radiusChangeSpd={180 / decor.Bar}, color={Hex(second.Fade(0.4f))}");
        else Line($"circlingFX id=0, type={patch}, color={Hex(first.Fade(0.5f))}");
        Line($"circlingFXSetPos id=0, charaId=0");
        Line($"circlingFX id=0, fade=in, duration={decor.Beat}");
        // The fade lasts one beat and starts one and a half before the end, so the ring is gone
        // half a beat before the next passage.
        script.At(until - 1.5f * decor.Beat, $"circlingFX id=0, fade=out, onEndDiscard=true, duration={decor.Beat}");
    }

    /// <summary>A pool of light shows who sings.</summary>
    private void Follow(Phrase phrase)
    {
        now = dance.SecondsAt(phrase.Bar);
        // Each phrase sets all places, which also takes the light from whoever sang before. Those
        // who are not the soloist get a faint pool in a chorus and none elsewhere.
        for (int place = 0; place < Formation.Places; place++)
        {
            var colour = phrase.Soloist == place ? decor.Trim.Fade(0.6f) : decor.Key.Fade(phrase.Passage.IsChorus ? 0.12f : 0);
            Line($"floorCircle id={place}, color={Hex(colour)}, duration={decor.Beat}");
        }
    }

    /// <summary>The screen's camera closes in on her, at her own height.</summary>
    private void ShowSinger(Shot shot)
    {
        // Finds the last phrase begun by the start of the shot, so the phrases must be in order of
        // time; the 0.01 allows for rounding where both start together. Some phrase must have
        // begun by then, or there is none to take the singer from.
        var phrase = dance.Phrases.FindLast(x => dance.SecondsAt(x.Bar) <= shot.From + 0.01f)!;
        now = Reel.CutAt(shot.From);
        Line($"cameraRT pers=10.5, duration={shot.To - shot.From}");
        Line($"cameraRTOffsetY charaId={phrase.OnScreen}");
        now = Reel.CutAt(shot.To);
        Line($"cameraRTOffsetF charaId=none");
        Line($"cameraRT mode=static");
    }

    private void Beam(string part, SKColor colour, string clip)
    {
        Lamp(part, colour);
        Line($"stageLight id={Array.IndexOf(StageParts.Lights, part)}, animName={clip}");
    }

    private void Lamp(string part, SKColor colour) =>
        Line($"stageLight id={Array.IndexOf(StageParts.Lights, part)}, color={Hex(colour)}, duration={fade}");

    /// <summary>
    /// Taking a FormattableString passes the numbers on unformatted; a string parameter would have
    /// them written in the current culture, which may use a decimal comma.
    /// </summary>
    private void Line(FormattableString line) => script.At(now, line);

    private static string Hex(SKColor colour) => "#" + colour.ToRgba();
}
