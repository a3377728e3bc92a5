using System.Globalization;

namespace Troupe.Engine;

/// <summary>One changing value: <see cref="Property"/> of the object at <see cref="Path"/> below the player's.</summary>
public sealed class ClipTrack
{
    /// <summary>Names joined by "/"; empty for the player's own object.</summary>
    public string Path = "";

    /// <summary>
    /// position, anchored (position), size, scale, rotation (degrees), turn (a quaternion), color, alpha, fill,
    /// sprite, active, or a component's member as Type.Member. The first five also take one axis: position.y.
    /// </summary>
    public string Property = "";

    /// <summary>
    /// "time value; time value easing; …": seconds, then numbers joined by commas, a colour, a word or a path. The
    /// easing is that of the way to the key; words and paths jump.
    /// </summary>
    public string Keys = "";

    /// <summary>Each value holds until the next key. Without it, two keys at one time make a single jump.</summary>
    public bool Jumps;

    private float[]? times;
    private Vector4[] values = [];
    private Ease[]? eases;

    /// <summary>How many numbers a key gives.</summary>
    internal int Width { get; private set; }

    /// <summary>The words of the keys, where they are no numbers.</summary>
    internal string[]? Words { get; private set; }

    /// <summary>Missing paths are told once, however many copies play the clip.</summary>
    internal bool WasReported;

    /// <summary>Sets the keys from numbers, for clips made by code: four floats hold up to four numbers of a key.</summary>
    public void SetKeys(float[] times, Vector4[] values, int width)
    {
        if (times.Length != values.Length || times.Length == 0) throw new ArgumentException("a value for each time, at least one");
        this.times = times;
        this.values = values;
        Width = width;
        eases = null;
        Words = null;
    }

    /// <summary>The keys that were set from numbers.</summary>
    internal (float[] Times, Vector4[] Values) Numbers => (times ?? [], values);

    /// <summary>The value at a time. The cursor remembers the last place, since time mostly runs on.</summary>
    internal Vector4 At(float time, ref int cursor)
    {
        int at = Find(time, ref cursor);
        if (at < 0) return values[0];
        if (at == values.Length - 1) return values[at];
        float t = Part(time, at);
        return values[at] + (values[at + 1] - values[at]) * t;
    }

    internal Quaternion TurnAt(float time, ref int cursor)
    {
        int at = Find(time, ref cursor);
        if (at < 0) return values[0].AsQuaternion();
        if (at == values.Length - 1) return values[at].AsQuaternion();
        return Quaternion.Slerp(values[at].AsQuaternion(), values[at + 1].AsQuaternion(), Part(time, at));
    }

    internal float NumberOf(int key) => values[key].X;

    /// <summary>The number of the key that holds at a time.</summary>
    internal int StepAt(float time, ref int cursor) => Math.Max(0, Find(time, ref cursor));

    private float Part(float time, int at)
    {
        if (Jumps) return 0;
        float t = (time - times![at]) / (times[at + 1] - times[at]);
        return eases is null ? t : eases[at + 1].At(t);
    }

    private int Find(float time, ref int cursor)
    {
        float[] all = times!;
        if (cursor < all.Length && all[cursor] <= time)
        {
            // Mostly the same key or the next one.
            if (cursor + 1 == all.Length || all[cursor + 1] > time) return cursor;
            if (cursor + 2 >= all.Length || all[cursor + 2] > time) return ++cursor;
        }
        int found = Array.BinarySearch(all, time);
        if (found < 0) found = ~found - 1;
        while (found + 1 < all.Length && all[found + 1] <= time) found++;
        cursor = Math.Max(0, found);
        return found;
    }

    /// <summary>Reads the keys once; false when they make no sense.</summary>
    internal bool Prepare()
    {
        if (times is not null) return true;
        string[] parts = Keys.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0) return false;
        float[] readTimes = new float[parts.Length];
        var readValues = new Vector4[parts.Length];
        var readEases = new Ease[parts.Length];
        string[] words = new string[parts.Length];
        bool numbers = true;
        int width = 4;
        for (int i = 0; i < parts.Length; i++)
        {
            string[] key = parts[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (key.Length is < 2 or > 3 || !TryNumber(key[0], out readTimes[i])) return false;
            if (i > 0 && readTimes[i] < readTimes[i - 1]) return false;
            if (key.Length == 3 && !Enum.TryParse(key[2], true, out readEases[i])) return false;
            words[i] = key[1];
            numbers &= TryValue(key[1], out readValues[i], ref width);
        }
        times = readTimes;
        values = readValues;
        Width = numbers ? width : 0;
        if (numbers) eases = Array.TrueForAll(readEases, e => e == Ease.Linear) ? null : readEases;
        else Words = words;
        return true;
    }

    private static bool TryValue(string text, out Vector4 value, ref int width)
    {
        value = default;
        if (Color.TryParse(text, out var color))
        {
            value = new Vector4(color.R, color.G, color.B, color.A);
            return true;
        }
        if (bool.TryParse(text, out bool on))
        {
            value.X = on ? 1 : 0;
            width = 1;
            return true;
        }
        int count = 0;
        foreach (var range in text.AsSpan().Split(','))
        {
            if (count == 4 || !TryNumber(text.AsSpan()[range], out float number)) return false;
            value[count++] = number;
        }
        width = Math.Min(width, count);
        return true;
    }

    private static bool TryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
