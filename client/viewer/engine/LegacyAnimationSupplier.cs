/*
 * Drives a ClipPlayer with packs whose clips play together. Initialize must come first, since it
 * fetches the player and registers the clips that later calls look up by name. Writing Time and
 * resuming both go through PlayFrom, which restarts the current pack and then moves its clips to
 * the given times.
 */
namespace ModelViewEngine.Controller;

/// <summary>Plays packs of clips on the character's <see cref="ClipPlayer"/>, added if she has none. It needs at least one.</summary>
public sealed class LegacyAnimationSupplier(params IEnumerable<PackedLegacyAnimation> animations) : IAnimationSupplier
{
    private readonly PackedLegacyAnimation[] _animations = [.. animations];
    private ClipPlayer _animationComponent;
    private bool _animationComponentExists;
    private float[]? _animPlayTimeCaches;

    public int AnimNum => _animations.Length;
    /// <summary>
    /// The remainder wraps the index: with 3 packs, 4 selects pack 1.
    /// </summary>
    public int CurrentAnimIndex { get; set => field = value % AnimNum; }
    public Clip[] CurrentClips => _animations[CurrentAnimIndex].AnimClips;
    public bool IsPlaying => _animationComponent.IsPlaying;
    public float Duration => CurrentClips is [var first, ..] ? first.Length : 0;

    public float Time
    {
        get => CurrentClips is [var first, ..] ? StateOf(first).Time : 0;
        set => PlayFrom(Array.ConvertAll(CurrentClips, _ => value));
    }

    public void Initialize(CharacterAccessor character)
    {
        _animationComponent = ControllerUtils.GetOrAddComponent<ClipPlayer>(character.Object, out _animationComponentExists);
        // Left to itself it would start the first clip afresh, and alone, whenever she is shown.
        _animationComponent.PlaysAutomatically = false;
        foreach (var (layer, clip) in _animations.SelectMany(pack => pack.AnimClips.Index()))
        {
            _animationComponent.AddClip(clip);
            // The layer is the clip's place in its own pack, so the clips of one pack get 0, 1 and
            // so on, and the next pack begins at 0 again.
            StateOf(clip).Layer = layer;
        }
    }

    public void PlayAnim(int animIndex)
    {
        StopAnim();
        CurrentAnimIndex = animIndex;
        foreach (var clip in CurrentClips)
        {
            _animationComponent.Rewind(clip.Name);
            _animationComponent.Play(clip.Name);
        }
    }

    public void StopAnim() => _animationComponent.Stop();

    public void Pause()
    {
        // Read before stopping, so that the saved times do not depend on what Stop does to the
        // states.
        _animPlayTimeCaches = Array.ConvertAll(CurrentClips, clip => StateOf(clip).Time);
        StopAnim();
    }

    public void Resume()
    {
        // Saved times serve only if their number fits the current pack; otherwise the empty list
        // lets its clips play from the start.
        PlayFrom(_animPlayTimeCaches?.Length == CurrentClips.Length ? _animPlayTimeCaches : []);
        _animPlayTimeCaches = null;
    }

    public void Dispose()
    {
        if (_animationComponent == null) return;
        foreach (var clip in _animations.SelectMany(pack => pack.AnimClips)) _animationComponent.RemoveClip(clip.Name);
        // At once, or the next supplier would take up a player that is about to go.
        if (!_animationComponentExists) EngineObject.DestroyNow(_animationComponent);
    }

    private void PlayFrom(float[] times)
    {
        PlayAnim(CurrentAnimIndex);
        // Comes after PlayAnim, which rewinds. Zip ends with the shorter list, so an empty one
        // moves no clip.
        foreach (var (clip, time) in CurrentClips.Zip(times)) StateOf(clip).Time = time;
        if (IsPlaying) _animationComponent.ApplyNow();
    }

    private ClipState StateOf(Clip clip) => _animationComponent[clip.Name]!;
}
