namespace Troupe.Engine;

/// <summary>Where a player stands in one of its clips. A time written is kept; events fire only when the clip runs past them.</summary>
public sealed class ClipState
{
    private readonly ClipPlayer player;
    private readonly ClipBinding binding;
    private readonly Func<bool> goesOn;
    private double time, before;
    private bool isFresh;
    private int jumps, jumpsBefore;

    internal ClipState(Clip clip, ClipPlayer player)
    {
        Clip = clip;
        this.player = player;
        Wrap = clip.Wrap;
        binding = new ClipBinding(clip, player.Object);
        goesOn = () => IsPlaying && jumps == jumpsBefore && !player.IsDestroyed;
    }

    public Clip Clip { get; }
    public string Name => Clip.Name;

    /// <summary>In seconds; a loop's time keeps growing.</summary>
    public float Time
    {
        get => (float)time;
        set
        {
            time = value;
            jumps++;
        }
    }

    public float NormalizedTime { get => Length > 0 ? Time / Length : 0; set => Time = value * Length; }

    /// <summary>At 0 the clip stands still but counts as playing.</summary>
    public float Speed { get; set; } = 1;
    public float Length => Clip.Length;

    /// <summary>The clip's own unless set.</summary>
    public ClipWrap Wrap { get; set; }

    public bool IsPlaying { get; internal set; }

    /// <summary>Where several clips play at once, a higher layer overrides a lower one in what both change.</summary>
    public int Layer { get; set; }

    /// <summary>Limits the clip to an object and everything below it.</summary>
    public SceneObject? Below { get; set; }

    internal void Begin()
    {
        bool isOver = Wrap == ClipWrap.Once && (Speed < 0 ? time <= 0 : time >= Length);
        if (isOver) Time = Speed < 0 ? Length : 0;
        if (!IsPlaying) isFresh = true;
        IsPlaying = true;
        binding.Refresh();
    }

    internal void Apply() => binding.Apply(Clip.Fold((float)time, Wrap), Below);

    internal void Advance(float delta)
    {
        // The first frame shows the first pose, together with what happens right there.
        before = isFresh && Speed != 0 ? time - 1e-6 : time;
        if (!isFresh) time += delta * Speed;
        isFresh = false;
    }

    /// <summary>Whether a clip that plays once has come to where it was going.</summary>
    private bool HasArrived => Wrap == ClipWrap.Once && (Speed >= 0 ? time >= Length : time <= 0);

    /// <summary>Fires what the last advance passed, and ends a clip that has arrived.</summary>
    internal void FirePassed()
    {
        jumpsBefore = jumps;
        // Begun by another clip's event in this frame: it has not advanced yet.
        if (isFresh) return;
        Clip.FireEvents(player.Object, before, time, Wrap, goesOn);
        if (!goesOn() || !HasArrived) return;
        time = Speed >= 0 ? Length : 0;
        IsPlaying = false;
    }
}
