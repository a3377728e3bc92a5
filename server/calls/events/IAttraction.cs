using Troupe.Client;

namespace Troupe.Server;

/// <summary>Something that is on for a while and has doors on the home screen or among the quests; all such classes are found.</summary>
internal interface IAttraction
{
    /// <summary>They stand before all others on the home screen; where she has been today comes after the rest.</summary>
    IEnumerable<KvResponseMyDeskBanner> Banners(Visit visit);

    /// <summary>Its banners follow those of a lower turn.</summary>
    int Turn => 0;

    /// <summary>What it shows at the small door below the running event's, unless awards are still to be seen there.</summary>
    KvResponseEventLast? SideDoor(Visit visit) => null;
}
