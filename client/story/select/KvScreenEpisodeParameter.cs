namespace Troupe.Client;

/// <summary>An entry of a list of episodes; one that is not released is shown locked, with what opens it.</summary>
public sealed record KvScreenEpisodeParameter(KvMasterDrama drama, bool isReleased = true)
{
    /// <summary>
    /// What the player has, and before that what comes next; where nothing is released, the first one locked. The last comes first.
    /// </summary>
    /// <param name="pAll">All dramas that belong on this list.</param>
    public static List<KvScreenEpisodeParameter> ListOf(List<KvMasterDrama> pReleased, List<KvMasterDrama> pAll, KvMasterDrama? pFirst)
    {
        var next = pReleased.Select(drama => pAll.Find(x => x.keyId == drama.nextDramaId)).OfType<KvMasterDrama>().Except(pReleased);
        if (pReleased.Count == 0 && pFirst is not null) next = [pFirst];
        return [.. pReleased.Select(drama => new KvScreenEpisodeParameter(drama))
            .Concat(next.Select(x => new KvScreenEpisodeParameter(x, false))).Reverse()];
    }
}
