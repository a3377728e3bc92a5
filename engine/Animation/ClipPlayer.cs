namespace Troupe.Engine;

/// <summary>
/// Plays clips by name. <see cref="Play"/> goes on from the clip's time, or from 0 after its end; at the end the
/// last pose shows and the clip counts as stopped. While the object is hidden the clip stands still.
/// </summary>
public sealed class ClipPlayer : AnimationPlayer
{
    private static readonly List<AnimationPlayer> Running = [];
    private List<ClipState>? states;
    private Clip? defaultClip;
    private bool wasHidden;

    /// <summary>The first one is the default.</summary>
    [Set] public List<Clip> Clips { get; set; } = [];

    /// <summary>Plays the default clip from its start whenever the object is shown.</summary>
    [Set] public bool PlaysAutomatically { get; set; } = true;

    /// <summary>Runs on real time instead of game time.</summary>
    [Set] public bool Unscaled { get; set; }

    public Clip? Default { get => defaultClip ?? (Clips.Count > 0 ? Clips[0] : null); set => defaultClip = value; }

    /// <summary>In the order of the clips.</summary>
    public IReadOnlyList<ClipState> States => AllStates;

    private List<ClipState> AllStates
    {
        get
        {
            if (states is not null) return states;
            states = new List<ClipState>(Clips.Count);
            foreach (var clip in Clips) states.Add(new ClipState(clip, this));
            return states;
        }
    }

    /// <summary>The state of a clip, or null.</summary>
    public ClipState? this[string name]
    {
        get
        {
            foreach (var state in AllStates)
                if (state.Name == name) return state;
            return null;
        }
    }

    public bool IsPlaying
    {
        get
        {
            if (states is null) return false;
            foreach (var state in states)
                if (state.IsPlaying) return true;
            return false;
        }
    }

    /// <summary>
    /// Plays a clip, the default one without a name, instead of others on its layer. False and a warning when there is none.
    /// </summary>
    public bool Play(string? name = null)
    {
        if (Find(name) is not { } state) return false;
        foreach (var other in AllStates)
            if (other != state && other.Layer == state.Layer) other.IsPlaying = false;
        Begin(state);
        return true;
    }

    /// <summary>Plays a clip along with those that play already.</summary>
    public bool PlayAlong(string? name = null)
    {
        if (Find(name) is not { } state) return false;
        Begin(state);
        return true;
    }

    private void Begin(ClipState state)
    {
        state.Begin();
        wasHidden = false;
        Join(Running);
        // At once, so that an object made late in a frame does not show unposed.
        if (Object.ActiveInTree) ApplyPlaying();
    }

    private ClipState? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) name = Default?.Name;
        if (name is not null && this[name] is { } state) return state;
        Log.Warning($"{Object.Name} has no clip {name ?? "at all"}");
        return null;
    }

    public void Stop()
    {
        if (states is null) return;
        foreach (var state in states) state.IsPlaying = false;
    }

    /// <summary>Back to time 0: one clip, or all without a name.</summary>
    public void Rewind(string? name = null)
    {
        foreach (var state in AllStates)
            if (string.IsNullOrEmpty(name) || state.Name == name) state.Time = 0;
    }

    /// <summary>Shows the pose of the playing states' times at once; when none plays, that of the default clip.</summary>
    public void ApplyNow()
    {
        if (IsPlaying) ApplyPlaying();
        else if (Default is { } clip && this[clip.Name] is { } state) state.Apply();
    }

    private void ApplyPlaying()
    {
        int layer = int.MinValue;
        while (NextLayer(layer) is var next and < int.MaxValue)
        {
            foreach (var state in states!)
                if (state.IsPlaying && state.Layer == next) state.Apply();
            layer = next;
        }
    }

    private int NextLayer(int above)
    {
        int next = int.MaxValue;
        foreach (var state in states!)
            if (state.IsPlaying && state.Layer > above && state.Layer < next) next = state.Layer;
        return next;
    }

    /// <summary>Adds a clip, in the place of one of the same name.</summary>
    public void AddClip(Clip clip)
    {
        var all = AllStates;
        int at = Clips.FindIndex(c => c.Name == clip.Name);
        var state = new ClipState(clip, this);
        if (at < 0)
        {
            Clips.Add(clip);
            all.Add(state);
        }
        else
        {
            if (defaultClip is not null && ReferenceEquals(defaultClip, Clips[at])) defaultClip = clip;
            Clips[at] = clip;
            all[at] = state;
        }
    }

    public void RemoveClip(string name)
    {
        int at = Clips.FindIndex(c => c.Name == name);
        if (at < 0) return;
        AllStates.RemoveAt(at);
        Clips.RemoveAt(at);
        if (defaultClip is not null && defaultClip.Name == name) defaultClip = null;
    }

    protected override void OnEnabled()
    {
        bool restarts = PlaysAutomatically && Default is not null && (wasHidden || !IsPlaying);
        wasHidden = false;
        if (!restarts) return;
        Rewind(Default!.Name);
        Play();
    }

    protected override void OnDisabled() => wasHidden = !Object.ActiveInTree;

    private protected override bool IsOver => IsDestroyed || !IsPlaying;

    private protected override void Step()
    {
        float delta = Unscaled ? Time.RealDelta : Time.Delta;
        foreach (var state in states!)
            if (state.IsPlaying) state.Advance(delta);
        ApplyPlaying();
        // Events may start, stop, add and remove clips.
        for (int i = 0; i < states.Count && !IsDestroyed; i++)
            if (states[i].IsPlaying) states[i].FirePassed();
    }

    internal static void StepAll() => StepAll(Running);
}
