/*
 * Lets a song pass as soon as one of the chosen marks fits, so PickUp with Campaign (4 + 8 = 12)
 * widens the list, while no flag at all passes every song.
 */
using Kv.Filters;

namespace Troupe.Client;

/// <summary>Songs that bear at least one of the chosen marks.</summary>
public class KvSongSetMissionFilter(KvSongSetMissionFilter.FilterFlags flags) : IFilter<KvSongSet>
{
    [Flags]
    public enum FilterFlags { None = 0, AssignedSong = 2, PickUp = 4, Campaign = 8 }

    public bool Match(KvSongSet value) => flags == FilterFlags.None
        || flags.HasFlag(FilterFlags.AssignedSong) && value.sSongID == KvAPICacheData.GetZorviLiveCache().GetAssignedSong()
        || flags.HasFlag(FilterFlags.PickUp) && value.bIsPickup
        || flags.HasFlag(FilterFlags.Campaign) && value.HasCampaign;
}
