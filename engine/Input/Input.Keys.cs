namespace Troupe.Engine;

public static partial class Input
{
    /// <summary>One thing that was done at the keyboard, in the order in which it was done.</summary>
    internal readonly record struct Stroke(Key Key, bool IsCommand, string? Text = null, string? Composition = null);

    private static List<Stroke> comingStrokes = [], strokes = [];
    private static readonly List<Key> Pressed = [];

    /// <summary>Went down in this frame. Keys that a text field took for itself do not count.</summary>
    public static bool KeyPressed(Key key) => Pressed.Contains(key);

    /// <summary>Strikes a key; taken in by the next frame.</summary>
    /// <param name="repeat">The key is held and repeats: only text fields listen.</param>
    /// <param name="command">Struck with Ctrl.</param>
    public static void Inject(Key key, bool repeat = false, bool command = false)
    {
        comingStrokes.Add(new Stroke(key, command));
        if (!repeat) ComingKeys.Add(key);
    }

    private static readonly List<Key> ComingKeys = [];

    /// <summary>Types text: what a key gave, what an input method has settled on, or what was pasted.</summary>
    public static void InjectText(string text) => comingStrokes.Add(new Stroke(0, false, Text: text));

    /// <summary>What an input method is still working on; empty when it is done or gave up.</summary>
    public static void InjectComposition(string text) => comingStrokes.Add(new Stroke(0, false, Composition: text));

    /// <summary>
    /// Where text is being entered, in reference pixels, or null. The window asks each frame: it switches the
    /// system's input method on and off and shows its candidates there.
    /// </summary>
    public static Rect? TextArea { get; internal set; }

    /// <summary>What text fields read.</summary>
    internal static IReadOnlyList<Stroke> Strokes => strokes;

    /// <summary>Takes the key from everybody who asks later in this frame.</summary>
    internal static void Eat(Key key) => Pressed.Remove(key);

    private static void SampleKeys()
    {
        (strokes, comingStrokes) = (comingStrokes, strokes);
        comingStrokes.Clear();
        Pressed.Clear();
        Pressed.AddRange(ComingKeys);
        ComingKeys.Clear();
    }

    private static void ResetKeys()
    {
        comingStrokes.Clear();
        strokes.Clear();
        ComingKeys.Clear();
        Pressed.Clear();
        TextArea = null;
    }
}
