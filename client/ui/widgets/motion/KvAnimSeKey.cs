namespace Troupe.Client;

/// <summary>A button or window sound that a motion plays.</summary>
public class KvAnimSeKey
{
    public SeCueType cueId = SeCueType.UI_PUSH_001;
    public bool isLoop, isNative;
    public KvAnimPlayer? player;

    /// <summary>The motion's place in its player.</summary>
    public int index;
    public bool onEnter, onEnd;
}
