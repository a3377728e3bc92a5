namespace Troupe.Client;

/// <summary>A point to which a tap may jump, in frames of the clip, and from when on it may.</summary>
public class KvAnimSkipFrame
{
    public int waitFrame, skipFrame;
}
