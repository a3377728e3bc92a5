using System.Numerics;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>The script's lines for the cameras: the lens of each shot, depth of field in the close ones, and a split screen in the rise.</summary>
internal static class CameraPlot
{
    /// <summary>
    /// Whom the halves of the split screen show, from left to right: the two who sang last, where a song tells of two on the way to its
    /// chorus. The other songs have none.
    /// </summary>
    public static int[] HalvesOf(Choreography dance)
    {
        if (dance.Song.Id is not (2 or 3 or 5 or 8 or 10 or 12 or 15 or 18)) return [];
        var singers = dance.Phrases.TakeWhile(x => x.Kind != PassageKind.Rise).Select(x => x.Soloist).OfType<int>();
        return [.. singers.TakeLast(2).OrderBy(Formation.ColumnOf)];
    }

    public static void Write(Script script, Choreography dance, Take[] takes, List<Shot> shots)
    {
        var finder = new Viewfinder(takes);
        int[] away = [];
        foreach (var shot in shots)
        {
            float cut = Reel.CutAt(shot.From);
            int[] leaves = finder.LeftOut(shot);
            foreach (int back in away.Except(leaves)) script.At(cut, $"chara id={back}, show=true");
            foreach (int leaver in leaves.Except(away)) script.At(cut, $"chara id={leaver}, show=false");
            away = leaves;

            script.At(cut, $"camera pers={shot.Lens}");
            // A shot of one idol is scaled about her, so that it fits whatever her height.
            if (shot.Places is not [int place]) script.At(cut, $"cameraOffsetY charaId=none");
            else if (!shot.IsClose) script.At(cut, $"cameraOffsetY charaId={place}");
            else
            {
                var feet = takes[place].SteadyEyes(shot.From);
                script.At(cut, $"cameraOffsetF charaId={place}, focusX={feet.X:0.00}, focusZ={feet.Z:0.00}");
            }

            var camera = shot.CameraAt((shot.From + shot.To) / 2, takes);
            if (shot.IsClose) script.At(cut, $"camera effect=dof, focal={Vector3.Distance(camera.At, camera.Aim):0.00}, blur=2.5");
            else script.At(cut, $"camera effect=none");
        }

        if (HalvesOf(dance) is { Length: > 0 } halves && dance.Phrases.FindLast(x => x.Kind == PassageKind.Rise) is { } rise)
            Split(script, Reel.CutAt(dance.SecondsAt(rise.Bar)), Reel.CutAt(dance.SecondsAt(rise.Bar + Phrase.Bars)), takes, halves);
    }

    private static void Split(Script script, float from, float to, Take[] takes, int[] halves)
    {
        script.At(from, $"camera enabled=false");
        // Between them the others would lend each picture a hand.
        int[] others = [.. Enumerable.Range(0, takes.Length).Except(halves)];
        foreach (int place in others) script.At(from, $"chara id={place}, show=false");
        foreach (var (half, place) in halves.Index())
        {
            var feet = takes[place].SteadyEyes(from);
            script.At(from, $"cameraSV id={half}, ctrl=camera, enabled=true, rectX={half * 0.503f}, rectW=0.497");
            script.At(from, $"cameraSV id={half}, ctrl=tween, pers=11.4, duration={to - from:0.00}");
            script.At(from, $"cameraSVOffsetF id={half}, charaId={place}, focusX={feet.X:0.00}, focusZ={feet.Z:0.00}");
            script.At(to, $"cameraSV id={half}, ctrl=camera, enabled=false");
            script.At(to, $"cameraSVOffsetY id={half}, charaId=none");
        }
        foreach (int place in others) script.At(to, $"chara id={place}, show=true");
        script.At(to, $"camera enabled=true");
    }
}
