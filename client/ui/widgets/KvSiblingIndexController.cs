namespace Troupe.Client;

/// <summary>Draws objects that stand lower over those that stand higher, in every frame until it is disposed.</summary>
public sealed class KvSiblingIndexController : IDisposable
{
    private readonly SceneObject?[] elements;
    private readonly IDisposable subscription;

    public KvSiblingIndexController(IEnumerable<SceneObject?> elements)
    {
        this.elements = [.. elements];
        SortSiblingIndices(this.elements);
        subscription = Observable.EveryUpdate().Subscribe(_ =>
        {
            if (!IsSorted()) SortSiblingIndices(this.elements);
        });
    }

    /// <summary>Those that were destroyed are left out; of equally high ones the earlier is in front.</summary>
    public static void SortSiblingIndices(IEnumerable<SceneObject?> elements)
    {
        foreach (var element in elements.Where(e => e != null).OrderBy(e => e!.LocalPosition.Y)) element!.PlaceFirst();
    }

    /// <summary>Pieces mostly stand still, and then nothing is to be drawn anew.</summary>
    private bool IsSorted()
    {
        for (int i = 0; i < elements.Length; i++)
        {
            for (int j = i + 1; j < elements.Length; j++)
            {
                if (elements[i] == null || elements[j] == null) continue;
                bool isInFront = elements[i]!.LocalPosition.Y <= elements[j]!.LocalPosition.Y;
                if (isInFront != elements[i]!.Index > elements[j]!.Index) return false;
            }
        }
        return true;
    }

    public void Dispose() => subscription.Dispose();
}
