namespace Troupe.Engine;

/// <summary>
/// Starts a named state and follows on to the next one at its clip's end. The first state plays whenever the object
/// is shown, unless another one was asked for since it was hidden.
/// </summary>
public sealed class StatePlayer : AnimationPlayer
{
    private static readonly List<AnimationPlayer> Running = [];
    private readonly Dictionary<Clip, ClipBinding> bindings = [];
    private PlayerState? current;
    private ClipBinding? binding;
    private Func<bool>? goesOn;
    private double time, passed;
    private int plays, playsBefore;
    private bool isFresh, wasAsked;

    [Set] public List<PlayerState> States { get; set; } = [];

    /// <summary>The running state's name.</summary>
    public string Current => current?.Name ?? "";

    /// <summary>In parts of the running clip; grows past 1. A state without a clip counts seconds.</summary>
    public float NormalizedTime => (float)(time / Length);
    public float Speed { get; set; } = 1;

    private float Length => current?.Clip is { Length: > 0 } clip ? clip.Length : 1;

    /// <summary>Starts a state; an unknown one is a warning and changes nothing.</summary>
    public void Play(string state, float normalizedTime = 0)
    {
        if (Find(state) is not { } found)
        {
            Log.Warning($"{Object.Name} has no state {state}");
            return;
        }
        wasAsked = true;
        Begin(found, normalizedTime);
    }

    private PlayerState? Find(string state)
    {
        foreach (var one in States)
            if (one.Name == state) return one;
        return null;
    }

    private void Begin(PlayerState state, float normalizedTime)
    {
        current = state;
        binding = null;
        if (state.Clip is { } clip)
        {
            if (!bindings.TryGetValue(clip, out binding)) bindings[clip] = binding = new ClipBinding(clip, Object);
            binding.Refresh();
        }
        time = normalizedTime * Length;
        passed = time - 1e-6;
        isFresh = true;
        plays++;
        Join(Running);
        if (Object.ActiveInTree) Apply();
    }

    private void Apply()
    {
        if (current!.Clip is { } clip) binding!.Apply(clip.Fold((float)time, clip.Wrap));
    }

    protected override void OnEnabled()
    {
        if (!wasAsked && States.Count > 0) Begin(States[0], 0);
        wasAsked = true;
    }

    protected override void OnDisabled() => wasAsked = Object.ActiveInTree;

    private protected override void Step()
    {
        if (!isFresh) time += Time.Delta * Speed;
        isFresh = false;
        Apply();
        playsBefore = plays;
        double before = passed;
        passed = time;
        if (current!.Clip is { } clip)
        {
            goesOn ??= () => plays == playsBefore && !IsDestroyed;
            clip.FireEvents(Object, before, time, clip.Wrap, goesOn);
            if (!goesOn()) return;
        }
        double end = current.Clip is null ? 0 : Length;
        if (time < end || string.IsNullOrEmpty(current.Next)) return;
        if (Find(current.Next) is not { } next)
        {
            Log.Warning($"{Object.Name} has no state {current.Next} to follow {current.Name}");
            current.Next = null;
            return;
        }
        double over = time - end;
        Begin(next, 0);
        time = over;
        isFresh = false;
    }

    internal static void StepAll() => StepAll(Running);
}
