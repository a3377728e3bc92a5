namespace Troupe.Client;

/// <summary>Answer to EVENT_OPENED: the events whose stories can be read.</summary>
public class KvResponseEventsOpened
{
    public List<KvResponseMarathonData> marathons = [];
    public List<KvResponseCycleData> cycles = [];

    public bool IsExist() => marathons.Count > 0 || cycles.Count > 0;

    /// <summary>How many of the events' dramas are among the new ones; a drama listed twice counts twice.</summary>
    public int GetNewDramaCount(List<int> pNewDramaIds) =>
        marathons.SelectMany(marathon => KvDef.FindDramaIdsByMarathonId(marathon.id))
            .Concat(cycles.SelectMany(cycle => KvDef.FindDramaIdsByCycleId(cycle.id)))
            .Count(pNewDramaIds.Contains);
}
