namespace Troupe.Client;

/// <summary>A clip of one player, with a time of its own that it keeps while another clip is the active one.</summary>
public class ZlAnimClip(ClipState pState, SceneObject pReceiver, bool bUpdateTime)
{
    public float fTimeNow;

    /// <summary>Its time goes on while another clip plays.</summary>
    public bool bUpdateTime = bUpdateTime;

    /// <summary>It was played, and has neither ended nor been stopped.</summary>
    public bool bIsPlayed;

    public ClipState State => pState;

    public Clip pTheClip => pState.Clip;

    public ZlAnimationEvent pAnimEvent { get; } = new(pState.Clip, pReceiver);
}
