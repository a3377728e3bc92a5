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

        foreach (var movie in welcome.Movies(server.Visit).movies) KvLoginMovieDataStore.SavePlayingMovieId(movie.id);
        KvScreenNewCard.SaveViewingHistory(welcome.NewCards(server.Visit).promotions);
        foreach (var promotion in server.Get<EventDoors>().Promotions(server.Visit).marathonPromotions)
            KvEventStartEffectDataStore.SaveEffectSetIdToLocal(promotion.id, eEVENT_TYPE.MARATHON);
        foreach (var recommendation in server.Get<Home>().Desk(server.Visit).recommendations)
            KvDialogRecommend.SaveRecommendId(recommendation.id);
        KvLocalDataManager.Set(KvDef.KeyAnnounceLastAccessedTime, server.Now);
        KvLocalDataManager.Set(KvDef.KeyCampaignLastAccessedTime, server.Now);
        KvLocalDataManager.Set($"{KvDialogRemind.BeginnerMissionId}", true, KvDialogRemind.LocalFileNameSpace);
        KvLocalDataManager.SaveAll();
    }
}
