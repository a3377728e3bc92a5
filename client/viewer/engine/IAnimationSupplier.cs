namespace ModelViewEngine.Controller;

/// <summary>The motions of one character, of which one plays at a time.</summary>
public interface IAnimationSupplier : IDisposable
{
    int AnimNum { get; }
    int CurrentAnimIndex { get; }
    bool IsPlaying { get; }
    float Duration { get; }

    /// <summary>Writing it shows that moment at once, and plays on from there.</summary>
    float Time { get; set; }

    void Initialize(CharacterAccessor character);

    /// <summary>From its start; the index counts round and round.</summary>
    void PlayAnim(int animIndex);
    void StopAnim();
    void Pause();
    void Resume();
}
