namespace Kv;

/// <summary>The taps that are meant for the story, as of this frame.</summary>
public interface ICharagekiInputHandler
{
    bool GetMouseButtonDown();
    bool GetMouseButtonUp();
}
