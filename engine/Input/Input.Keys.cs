namespace Troupe.Engine;

public static partial class Input
{
    /// <summary>One thing that was done at the keyboard, in the order in which it was done.</summary>
    internal readonly record struct Stroke(Key Key, bool IsCommand, string? Text = null, Composition? Composition = null);

    /// <summary>What an input method is working on. The caret stands at the end of the part that the player is choosing, if she is.</summary>
    internal readonly record struct Composition(string Text, int First, int Last)
    {
        public static readonly Composition None = new("", 0, 0);

        public int Length => Text.Length;
    }

    /// <summary>Frames after <see cref="Interrupt"/> in which the next text counts as the interrupted word, and is dropped.</summary>
    private const int LongestHandOver = 6;

    private static Queue<Stroke> comingStrokes = [], strokes = [];
    private static string composition = "", interrupted = "";
    private static int framesToHandOver;
    private static readonly List<Key> Pressed = [];

    /// <summary>Went down in this frame. Keys that a text field took for itself do not count.</summary>
    public static bool KeyPressed(Key key) => Pressed.Contains(key);

    /// <summary>Strikes a key; taken in by the next frame.</summary>
    /// <param name="repeat">The key is held and repeats: only text fields listen.</param>
    /// <param name="command">Struck with Ctrl.</param>
    public static void Inject(Key key, bool repeat = false, bool command = false)
    {
        Resume();
        comingStrokes.Enqueue(new Stroke(key, command));
        if (!repeat) ComingKeys.Add(key);
    }

    private static readonly List<Key> ComingKeys = [];

    /// <summary>Types text: what a key gave, what an input method has settled on, or what was pasted.</summary>
    public static void InjectText(string text)
    {
        bool isLate = IsInterrupted || text == interrupted;
        Resume();
        composition = "";
        if (!isLate) comingStrokes.Enqueue(new Stroke(0, false, Text: text));
    }

    /// <summary>What an input method is still working on; empty when it is done or gave up.</summary>
    /// <param name="part">What of it is being chosen or, empty, where the caret stands; at the end without one.</param>
    public static void InjectComposition(string text, Range? part = null)
    {
        if (IsInterrupted) return;
        if (text.Length > 0) Resume();
        composition = text;
        var (first, length) = (part ?? ^0..).GetOffsetAndLength(text.Length);
        comingStrokes.Enqueue(new Stroke(0, false, Composition: new(text, first, first + length)));
    }

    /// <summary>Types what the input method is working on as it stands, for a player who leaves in the middle of a word.</summary>
    internal static void SettleComposition()
    {
        if (composition.Length == 0) return;
        comingStrokes.Enqueue(new Stroke(0, false, Text: composition));
        Interrupt();
    }

    /// <summary>
    /// Takes the word that the input method is working on from it: a field has kept or dropped it. Some methods still hand it over a
    /// moment later, when another field may be waiting, and that does not count.
    /// </summary>
    internal static void Interrupt()
    {
        if (composition.Length == 0) return;
        (interrupted, composition) = (composition, "");
        framesToHandOver = LongestHandOver;
    }

    /// <summary>The input method is about to hand over what it had to leave, if it ever does.</summary>
    internal static bool IsInterrupted => framesToHandOver > 0;

    /// <summary>The input method has gone on to something new.</summary>
    private static void Resume() => (interrupted, framesToHandOver) = ("", 0);

    /// <summary>
    /// Where text is being entered, in reference pixels, or null. The window asks each frame: it switches the
    /// system's input method on and off and shows its candidates there.
    /// </summary>
    public static Rect? TextArea { get; internal set; }

    /// <summary>What text fields read, each stroke once.</summary>
    internal static bool TakeStroke(out Stroke stroke) => strokes.TryDequeue(out stroke);

    /// <summary>Takes the key from everybody who asks later in this frame.</summary>
    internal static void Eat(Key key) => Pressed.Remove(key);

    private static void SampleKeys()
    {
        if (IsInterrupted) framesToHandOver--;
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
        composition = "";
        Resume();
        ComingKeys.Clear();
        Pressed.Clear();
        TextArea = null;
    }
}
