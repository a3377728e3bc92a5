namespace Troupe.Client;

/// <summary>An animation's sound that a motion plays.</summary>
public class KvAnimPlayerAnimSeKey
{
    public AnimationSeCueType cueId = AnimationSeCueType.ANIM_001;
    public bool isLoop, isNative;
    public KvAnimPlayer? player;

    /// <summary>The motion's place in its player.</summary>
    public int index;
    public bool onEnter, onEnd;
}
