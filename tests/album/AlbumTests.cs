using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.AlbumTests;

public class AlbumTests : GameTest
{
    [Fact]
    public void The_album_has_both_versions_of_each_card_and_puts_the_missing_ones_last_by_date()
    {
        Driver.Start();
        var services = KvServiceLocator.I!;
        var owned = KvUserData.GetUserCards().cards;
        owned.Clear();
        owned.AddRange(new KvUserCard(16) { createdAt = 200 }, new KvUserCard(97) { createdAt = 100, isChanged = true });
        var album = new KvScreenAlbumDomain(1, services.pMasterDataService, services.pUserDataService);
        string Listed(int filter, int sort, int order) => string.Join(' ', album.GetSortedCards(filter, sort, order)
            .Select(x => $"{(x.isObtained ? "" : "?")}{x.master.keyId}{(x.isChanged ? "+" : "")}"));

        Assert.Equal(3, album.ObtainedCardCount);
        Assert.StartsWith("97 97+ 16 ?16+ ?1 ?1+", Listed(1, 1, 0));
        Assert.StartsWith("16 ?16+ 97 97+ ?1 ?1+", Listed(1, 1, 1));
        Assert.Matches(@"^97 97\+ \?\d{4}\+ \?1 \?1\+$", Listed(2 | 16, 0, 1));

        // A card of the agency way stands for those that it has grown from.
        var way = KvMasterManager.GetMasterData<KvMasterCard>().Values
            .First(x => x is { characterId: 1, categoryId: KvMasterCard.c_ZORVI_WAY_CATEGORY_ID, rarity: (int)KvDef.eRARITY.SR });
        owned.Add(new((int)way.keyId) { isChanged = true });
        Assert.Equal(3 + 3, new KvScreenAlbumDomain(1, services.pMasterDataService, services.pUserDataService).ObtainedCardCount);
    }

    [Fact]
    public void Who_gives_up_on_the_next_screen_comes_back_to_the_same_idols_album()
    {
        Driver.Start(Who.Veteran).OpenFile(9).Tap("cardAlbumButton").Expect("ScreenAlbum")
            .Refuse(KvAPIDef.eAPITYPE.MYDESK, new(400, KvAPIManager.c_ERROR_ACTION_CANCEL, "だめです"));
        KvUIManager.ReqScreen(MY_PAGE, KvLoadingManager.eLOADTYPE.SCREEN);
        Driver.Expect("だめです").Tap("common/cancel_button").Expect("ScreenAlbum")
            .Expect(KvDef.GetMasterCharacterByMasterCharacterId(9).name);
    }

    [Fact]
    public void Lines_open_with_trust_and_those_that_were_heard_stay_heard_after_a_kill()
    {
        Driver.Start(Who.Veteran, prepare: server => server.Player.FindIdol(1)!.level = 2).OpenFile(1).Tap("voiceListButton")
            .Tap("合いことば").Expect("wordObj").Kill().LogIn().GoHome().OpenFile(1).Tap("voiceListButton");
        Assert.Equal([false, true], Rows().Take(2).Select(row => row.newIcon.Active));
        Driver.ScrollTo("事務所にて・その四");
        Assert.Equal([false, true], new[] { "事務所にて・その三", "事務所にて・その四" }.Select(title =>
            Rows().Single(row => row.titleText.Content == title).grayOutRoot.Active));

        List<KvScreenVoiceListItemView> Rows() => Driver.Find("scrollList").GetAllBelow<KvScreenVoiceListItemView>();
    }

    [Fact]
    public void The_bond_that_is_chosen_in_the_list_is_the_one_that_the_book_shows_and_remembers()
    {
        // Her own unit comes first in the book, and the lowest ids in the list.
        Driver.Start(Who.Veteran).OpenFile(9).Tap("kizunaPictureBookButton", "乳井まどか").Wait(1);
        Assert.Equal("乳井まどか", Partner());
        Input.InjectWheel(new Vector2(0, -1));
        Driver.Wait(1);
        Assert.Equal("釜田りつ", Partner());
        Driver.Back().Tap("idolDetailButton", "kizunaPictureBookButton").ExpectNo("picturebook/select_combination", 0);
        Assert.Equal("釜田りつ", Partner());

        static string Partner() => KvScreenKizunaPictureBook.I!.kizunaImageInertList.GetCurrentItem()!
            .Get<KvScreenKizunaPictureBookImageMaker>()!.leftNameText.Content;
    }

    [Fact]
    public void The_wheel_turns_the_strip_and_the_idol_who_comes_speaks() => Driver.Start().Open(IDOL_FILE).Tap("prevBtn").Expect("乳井まどか")
        .TapAt(440, 70).Until(() =>
        {
            if (Time.Frame % 10 == 0) Input.InjectWheel(new Vector2(0, 1));
            return Driver.Sees("小麦原ひより");
        }).Until(() => KvAudioManager.I!.sourceVOICE!.IsPlayingVoice);
}
