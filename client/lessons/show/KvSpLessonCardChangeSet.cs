namespace Troupe.Client;

/// <summary>What the show of a costume change needs, loaded before the lesson is seen.</summary>
public class KvSpLessonCardChangeSet
{
    public Sprite? changeBeforeCard, changeAfterCard, stairs;

    /// <summary>The idol as she stands and says her line, not yet changed.</summary>
    public Sprite? speaker;

    public KvMasterWords? changeWord;
}
