using System.Numerics;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>A short scene of one idol or two, at two beats a second, that ends in a held pose.</summary>
internal sealed class Cut(string name, float seconds, float lens)
{
    public const float Tempo = 120;

    /// <summary>The length of a pick's scene: the next pick's takes its place, or the dance would flash up between the two.</summary>
    public const float UntilNextPick = ZrTimeLineBlockPerformance.c_fTimingQTE_B - ZrTimeLineBlockPerformance.c_fTimingQTE_A + 0.2f;

    public string Name => name;
    public float Seconds => seconds;

    /// <summary>A cut has one angle of view for all its shots.</summary>
    public float Lens => lens;
    public List<(string Name, Dancer Dancer, Vector3 At)> Cast { get; } = [];
    public List<Shot> Shots { get; } = [];

    /// <param name="facing">Degrees to her right.</param>
    public Cut With(string role, string mood, string legs, string arms, float x = 0, float facing = 0, bool mirrored = false)
    {
        var dancer = new Dancer(Feel.Of(mood, Tempo), Cast.Count);
        var steps = new Move(legs);
        var gestures = new Move(arms);
        var at = new Vector3(x, 0, 0);
        dancer.Step(steps, 0, steps.Beats, mirrored, _ => (at, facing));
        dancer.Gesture(gestures, 0, gestures.Beats - 1, mirrored);
        dancer.Gesture(new Move(arms.Split(' ')[^1]), gestures.Beats - 1, 1, mirrored, force: 0.15f);
        Cast.Add(($"{name}_{role}", dancer, at));
        return this;
    }

    /// <summary>Cuts to a shot on a beat; it lasts until the next one.</summary>
    public Cut Show(float beat, Shot shot)
    {
        float from = beat * 60 / Tempo;
        if (Shots.Count > 0) Shots[^1] = Shots[^1] with { To = from };
        Shots.Add(shot with { From = from, To = seconds, Lens = lens });
        return this;
    }

    /// <summary>Each role's motion and face, and the camera.</summary>
    public IEnumerable<(string Path, byte[] Bytes)> Files()
    {
        Take[] takes = [.. Cast.Select(x => new Take(x.Dancer, seconds))];
        foreach (var (i, (role, dancer, at)) in Cast.Index())
        {
            yield return ($"{role}.clip", ClipFile.Write(takes[i].ToClip(at)));
            yield return ($"{role}_face.clip", ClipFile.Write(FaceOf(dancer, i).ToClip()));
        }
        foreach (var file in Reel.Files($"{name}_camera", Reel.ToClip(Shots, takes))) yield return file;
    }

    /// <summary>She calls out as the scene begins, and her last look stays.</summary>
    private Acting FaceOf(Dancer dancer, int number)
    {
        const float Syllable = 0.16f;
        var face = new Acting(dancer, seconds, number + name.Length);
        foreach (var (i, mora) in Mora.Of("みててね、いくよー").Index())
            face.Say(0.15f + (i + 9 * number) * Syllable, 0.15f + (i + 1 + 9 * number) * Syllable, mora);
        face.Hold(dancer.Looks[^1].Beat * 60 / Tempo, dancer.Looks[^1].Eyes);
        return face;
    }
}
