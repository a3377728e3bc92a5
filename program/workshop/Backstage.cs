using Troupe.Client;
using Troupe.Server;
using Troupe.World.Events;

namespace Troupe;

/// <summary>The server's side of the player, to be read or changed by the server's own rules. Changes are kept, as after a call.</summary>
internal sealed class Backstage(Staff staff, Visit visit)
{
    /// <summary>What a family of calls takes: <c>server.Get&lt;Items&gt;().Receive(server.Visit, request)</c>.</summary>
    public Visit Visit => visit;

    public Player Player => visit.Player;

    /// <summary>Unix seconds.</summary>
    public long Now => visit.Now;

    /// <summary>The server's own rule or family of calls of this class.</summary>
    public T Get<T>() where T : class => staff.Get<T>();

    public IEnumerable<T> Rows<T>() where T : KvMasterData, new() => Get<GameData>().Rows<T>();

    /// <summary>She has entered an event, gathered these points in it, and read and cleared its first episodes.</summary>
    public void PlayEvent(Holding holding, int points, int cleared = 0)
    {
        var progress = Get<Marathons>().ProgressOf(visit, holding);
        progress.HasReadRules = true;
        progress.ClearedQuests.AddRange(Enumerable.Range(1, cleared).Select(holding.Event.QuestId));
        string beginning = KvDef.ConvertCharagekiTypeToString(KvDef.eCHARAGEKI.MARATHON_QUEST_BEFORE);
        Player.ReadDramas.AddRange(Rows<KvMasterDrama>()
            .Where(drama => drama.type == beginning && progress.ClearedQuests.Contains(drama.eventId)).Select(drama => (int)drama.keyId));
        Get<Marathons>().AddPoints(visit, holding, points, exp: points / 5);
    }
}
