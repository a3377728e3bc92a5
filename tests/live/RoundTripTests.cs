using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.ZrDef;
using ScreenKind = Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.LiveTests;

/// <summary>Lives as a player comes to them and leaves them: by the screens before and after.</summary>
public sealed class RoundTripTests : GameTest
{
    private const string Guest = "KvScreenFriendSelectScrollItem[0]";

    [Fact]
    public void An_agency_live_is_played_by_the_edited_deck_and_ends_at_the_same_song_with_its_new_record()
    {
        Driver.Allow("MISSIONS_REWARDS").Start(Who.Veteran).OpenAgency().Tap("buttonNext", "regular").Download()
            .Tap("buttonLive", Guest, "tab1", "buttonRecommend").Touch("buttonLiveStart").UntilSong();
        var shown = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.ZorviLive)[1];
        Assert.Equal(shown.id, Driver.Ask(server => server.Player.OpenLives.Single().DeckId));
        Driver.PlaySong().PassResult();

        var (song, type) = (KvMusicSelect.I!.GetCurrentSong()!, KvMusicSelect.I.GetCurrentPlayType());
        Assert.Equal((2, eDIFFICULTY.REGULAR, eRANK_TYPE.RANK_SS), (song.sSongID, type.GetDifficulty(), song.FindChart(type)!.GetClearRank()));
        Assert.True(song.pJacketSprite != null && song.pJacketSprite.Texture != null && song.pBackgroundSprite!.Texture != null);
        AssertClientHasWhatServerHas();
        Driver.Tap("buttonLive", Guest).Touch("buttonLiveStart").PlayUntil(5);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_quests_live_clears_the_quest_and_leaves_both_sides_with_the_same_trust_and_bonds()
    {
        StartQuestLive().PlaySong().PassResult();
        Assert.Equal((1, 0), Driver.Ask(server => (server.Player.ClearedQuests.Single(), server.Player.QuestId)));
        Assert.Null(KvScreenWorkGroup.LoadInputParamByLocal());
        AssertClientHasWhatServerHas();
        Assert.Empty(Logged);
    }

    [Fact]
    public void Giving_up_a_quests_live_ends_the_quest_on_both_sides()
    {
        StartQuestLive().PlayUntil(5).Back().Tap("btnRetire", "DialogPauseLiveExitConfirmNew > btnRetire").Expect("btnProduce");
        Assert.Equal((0, 0), Driver.Ask(server => (server.Player.OpenLives.Count, server.Player.QuestId)));
        Assert.Null(KvScreenWorkGroup.LoadInputParamByLocal());
        Assert.False(File.Exists(GetSerializePath()));
    }

    private Driver StartQuestLive() =>
        Driver.Allow("MISSIONS_REWARDS").Start().SaveWorkedRun().Open(ScreenKind.LIVE_TOP).Download().Touch("btnLIVE");

    private void AssertClientHasWhatServerHas()
    {
        var (player, common) = (Driver.Ask(server => server.Player), KvUserData.GetUserDataCommon());
        Assert.Equal((player.Exp, player.ProducePoint, player.Lp.Value), (common.Exp.Value, common.ProducePoint.Value, common.Lp.Value));
        Assert.Equal(player.Cards.Select(x => x.exp), player.Cards.Select(x => KvUserData.FindUserCardByID(x.id).exp));
        Assert.Equal(player.Idols.Select(x => (x.fansCount, x.exp)),
            player.Idols.Select(x => KvUserData.GetUserCharacter(x.characterId)!).Select(x => (x.fansCount, x.GetTrustExp())));
        Assert.Equal(player.Bonds.Where(x => x.exp > 0).Select(x => (x.characterFriendshipId, x.exp)).Order(),
            KvUserData.GetUserKizunas().kizunas.Where(x => x.GetExp() > 0).Select(x => (x.GetKizunaId(), x.GetExp())).Order());
    }
}
