using Troupe.Client;
using Troupe.Server;

namespace Troupe;

/// <summary>A player who has had today's welcome, and has emptied her present box since: nothing stands between her and home.</summary>
internal static class Greeted
{
    public static void Make(Backstage server)
    {
        var welcome = server.Get<DailyWelcome>();
        var presents = server.Player.Presents;
        int before = presents.Count;
        welcome.Bonuses(server.Visit);
        server.Get<Gratuities>().Receive(server.Visit);
        presents.RemoveRange(before, presents.Count - before);
        server.Get<Missions>().Announce(server.Visit);

        server.Get<DailyShow>().PassOver(server.Visit);
        KvLocalDataManager.Set(KvDef.KeyAnnounceLastAccessedTime, server.Now);
        KvLocalDataManager.Set(KvDef.KeyCampaignLastAccessedTime, server.Now);
        KvLocalDataManager.Set($"{KvDialogRemind.BeginnerMissionId}", true, KvDialogRemind.LocalFileNameSpace);
        KvLocalDataManager.SaveAll();
    }
}
