namespace Troupe.Client;

/// <summary>The taps that the story screen lets through to the story.</summary>
public class KvCharagekiInputHandler : Kv.ICharagekiInputHandler
{
    public bool MouseDown { get; set; }
    public bool MouseUp { get; set; }

    public bool GetMouseButtonDown() => MouseDown;

    public bool GetMouseButtonUp() => MouseUp;
}
