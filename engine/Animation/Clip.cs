namespace Troupe.Engine;

public enum ClipWrap { Once, Loop, PingPong }

/// <summary>Keyed changes of an object and those below it, with timed calls. Written in templates or made by code.</summary>
public sealed class Clip : EngineObject
{
    [Set] public float Length { get; set; }
    [Set] public ClipWrap Wrap { get; set; }

    /// <summary>Frames a second, for those who count frames.</summary>
    [Set] public float Rate { get; set; } = 60;
    [Set] public List<ClipTrack> Tracks { get; set; } = [];

    /// <summary>In order of time.</summary>
    [Set] public List<ClipEvent> Events { get; set; } = [];

    /// <summary>The place within the clip for a time that may have run past its end.</summary>
    internal float Fold(float time, ClipWrap wrap)
    {
        if (Length <= 0 || !float.IsFinite(time)) return 0;
        if (wrap == ClipWrap.Once) return Math.Clamp(time, 0, Length);
        float rounds = MathF.Floor(time / Length), inside = time - rounds * Length;
        return wrap == ClipWrap.PingPong && (long)rounds % 2 != 0 ? Length - inside : inside;
    }

    /// <summary>
    /// Fires the events between two times of a running clip, the later one included. An event may stop the clip or
    /// set its time; then the rest stays unfired.
    /// </summary>
    internal void FireEvents(SceneObject target, double from, double to, ClipWrap wrap, Func<bool> goesOn)
    {
        if (Events.Count == 0 || to <= from) return;
        if (wrap == ClipWrap.Once || Length <= 0)
        {
            FireWithin(target, from, to, 0, false, goesOn);
            return;
        }
        // Of several rounds in one frame only the last one is heard.
        from = Math.Max(from, to - Length);
        for (double round = Math.Max(0, Math.Floor(from / Length)); round * Length <= to; round++)
        {
            bool back = wrap == ClipWrap.PingPong && (long)round % 2 != 0;
            if (!FireWithin(target, from, to, round * Length, back, goesOn)) return;
        }
    }

    private bool FireWithin(SceneObject target, double from, double to, double start, bool back, Func<bool> goesOn)
    {
        for (int i = 0; i < Events.Count; i++)
        {
            var e = Events[back ? Events.Count - 1 - i : i];
            double at = start + (back ? Length - e.Time : e.Time);
            if (at <= from || at > to) continue;
            e.Fire(target);
            if (!goesOn()) return false;
        }
        return true;
    }
}
