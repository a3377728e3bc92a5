using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;

namespace Troupe;

/// <content>Marathons and dramas on stage.</content>
internal sealed partial class Driver
{
    /// <summary>
    /// Starts the game for a player who has entered the event of the moment and read its rules. Ends at home, with the registry holding
    /// the event's detail as after a visit of its top.
    /// </summary>
    /// <param name="at"><see cref="Calendar.Ordinary"/> is in a marathon, "drama-first-day" in a drama on stage.</param>
    /// <param name="points">Their rewards lie in the present box.</param>
    /// <param name="cleared">How many episodes she has cleared.</param>
    public Driver StartInEvent(string at = Calendar.Ordinary, int points = 0, int cleared = 0, Who who = Who.Veteran,
        Action<Backstage>? prepare = null)
    {
        Start(who, at, (server => server.PlayEvent(Holding.At(server.Now), points, cleared)) + prepare);
        var detail = Ask(server => server.Get<Marathons>().Detail(server.Visit, Holding.At(server.Now)));
        KvEventContainer.I.LatestMarathonDetail = detail;
        return this;
    }
}
