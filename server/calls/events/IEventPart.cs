using Troupe.Client;
using Troupe.World.Events;

namespace Troupe.Server;

/// <summary>A rule that keeps a part of the player's state in an event (stages, appeal time); all such classes are found.</summary>
internal interface IEventPart
{
    /// <summary>Writes its part into what <see cref="Marathons.Show"/> answers.</summary>
    void Show(Visit visit, Holding holding, KvResponseMarathonUserDataDetail detail);
}
