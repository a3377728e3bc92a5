namespace Troupe.Engine;

/// <summary>
/// Gives each thing that presses a finger of <see cref="Input"/> for as long as it is down. Left, right and middle button are fingers
/// 0, 1 and 2 where those are free; keys and touches take the lowest free number. Buttons and keys touch where the pointer is.
/// </summary>
internal sealed class Fingers
{
    public enum Kind { Button, Key, Touch }

    public readonly record struct Source(Kind Kind, long Number);

    public const int Most = 10;

    private readonly Source?[] down = new Source?[Most];
    private Vector2 pointer;

    public void Press(Source source, bool isDown, Vector2 at, double time) =>
        Take(source, isDown ? TouchPhase.Began : TouchPhase.Ended, pointer = at, time);

    /// <summary>While text is typed, a key is a letter.</summary>
    public void PressKey(int number, bool isDown, double time)
    {
        if (!isDown || Input.TextArea is null) Press(new(Kind.Key, number), isDown, pointer, time);
    }

    public void MovePointer(Vector2 to, double time)
    {
        pointer = to;
        for (int finger = 0; finger < down.Length; finger++)
            if (down[finger] is { } source ? source.Kind != Kind.Touch : finger == 0) Input.Inject(finger, TouchPhase.Moved, to, time);
    }

    public void Take(Source source, TouchPhase phase, Vector2 at, double time)
    {
        int finger = Array.IndexOf(down, source);
        if (finger < 0 && phase == TouchPhase.Began)
            finger = source.Kind == Kind.Button && down[source.Number] is null ? (int)source.Number : Array.IndexOf(down, null);
        if (finger < 0) return;
        down[finger] = phase is TouchPhase.Ended or TouchPhase.Canceled ? null : source;
        Input.Inject(finger, phase, at, time);
    }

    /// <param name="tell">Whether the game hears that they were cancelled.</param>
    public void LetGo(bool tell)
    {
        for (int finger = 0; finger < down.Length; finger++)
            if (tell && down[finger] is not null) Input.Inject(finger, TouchPhase.Canceled, Input.PositionOf(finger));
        Array.Clear(down);
    }
}
