namespace Kv.Work;

/// <summary>The veil over the work screen.</summary>
public interface IFadeEffect
{
    ValueTask FadeInAsync(CancellationToken ct);

    ValueTask FadeOutAsync(CancellationToken ct);
}
