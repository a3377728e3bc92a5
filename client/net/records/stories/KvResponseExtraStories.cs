/*
 * Holds the extra stories with their dramas and copies them level by level, so a copy's lists can
 * change without touching the source.
 */
namespace Troupe.Client;

/// <summary>Answer to EXTRA_STORIES.</summary>
public class KvResponseExtraStories
{
    public List<KvResponseExtraStory> extraStories = [];

    public KvResponseExtraStories Copy() => new() { extraStories = extraStories.ConvertAll(story => story.Copy()) };
}

public class KvResponseExtraStory
{
    public int id;
    public string title = "";
    public string imagePath = "";
    public int displayType;
    public List<KvExtraDrama> dramas = [];

    public KvResponseExtraStory Copy()
    {
        var copy = (KvResponseExtraStory)MemberwiseClone();
        // MemberwiseClone shares the list, so it is replaced here.
        copy.dramas = dramas.ConvertAll(drama => drama.Copy());
        return copy;
    }

    /// <summary>
    /// Gives null only without a list; an index out of range throws.
    /// </summary>
    public KvExtraDrama? GetExtraDrama(int index) => dramas?[index];
}
