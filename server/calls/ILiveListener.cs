using Troupe.Client;

namespace Troupe.Server;

/// <summary>A rule that has its part in the end of every live; all such classes are found.</summary>
internal interface ILiveListener
{
    /// <summary>
    /// The result is recorded and the live's own rewards are given; a main quest is still in progress. Rewards may be added to the
    /// answer. Whatever the player gains here shows in its totals, which are taken afterwards.
    /// </summary>
    void OnLiveEnded(Visit visit, OpenLive live, KvMasterSongDifficulty chart, KvResponseLiveEnding answer);
}
