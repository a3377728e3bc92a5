using Kv.Filters;

namespace Troupe.Client;

/// <summary>Songs that a member of one of the units sings. Units that sing nothing let every song pass.</summary>
public class KvSongSetUnitFilter : IFilter<KvSongSet>
{
    private readonly int[] songIds;

    public KvSongSetUnitFilter(IEnumerable<int> unitIds)
    {
        var members = KvMasterManager.GetMasterData<KvMasterCharacter>().Values
            .Where(idol => unitIds.Contains(idol.unitId)).Select(idol => idol.masterCharacterId).ToHashSet();
        songIds = [.. KvMasterManager.GetMasterData<KvMasterSongCharacters>().Values
            .Where(row => members.Contains(row.characterId)).Select(row => row.songId)];
    }

    public bool Match(KvSongSet value) => songIds.Length == 0 || songIds.Contains(value.sSongID);
}
