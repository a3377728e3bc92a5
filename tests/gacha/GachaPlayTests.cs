/*
 * Plays draws through the client, from the gacha tabs over payment and show to the result, and
 * disturbs them on the way with lost answers, double taps, restarts and refusals. The driver can
 * foresee cards or change the server's player beforehand; afterwards the client's copy of the user
 * data is checked, in places against the server's tables. Further tests look at the parts around a
 * draw: tabs, rules, notes on the rates, garbage and the balloon for producer points.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Gachas;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Tests.GachaTests;

/// <summary>Draws by real touches, with all that can come between paying and receiving.</summary>
public sealed class GachaPlayTests : GameTest
{
    /// <summary>
    /// The client's own copy of the purse, which can differ from the server's until an answer has
    /// been taken in.
    /// </summary>
    private static KvUserDataCommon Held => KvUserData.GetUserDataCommon();

    [Fact]
    public void A_double_tap_and_a_lost_answer_draw_once()
    {
        Driver.Start().OpenGachas().LoseAnswer(GASHA_DRAW).Tap("10回スカウト").Touch("buttonOK");
        var ok = Driver.Find("buttonOK").Position;
        // The second tap may meet either the running show or the error window, depending on which
        // comes first. Both are accepted, and only the error window needs a tap to try again.
        Driver.TapAt(667 + ok.X, 375 + ok.Y).Until(() => Driver.Sees("touchEffectObject") || KvDialogErrorMessageWindow.IsShown(), 90);
        if (KvDialogErrorMessageWindow.IsShown()) Driver.Tap("blue");
        Driver.TapToResult();
        // 500 is what remains after one payment for ten cards.
        Assert.Equal(500, Held.TotalStone.Value);
        AssertTablesAgree();
    }

    [Fact]
    public void A_kill_during_the_show_loses_nothing()
    {
        // The app is killed after the server has drawn but before the result is seen. Card 111 is
        // foreseen, so the test can look for it by its id after the restart.
        Driver.Start().OpenGachas().Change(server => server.Foresee("Limited", 1, 1, 111))
            .Tap("1回スカウト", "buttonOK").Expect("touchEffectObject").Restart().GoHome();
        Assert.NotNull(KvUserData.GetUserCards().SearchCardFromCardId(111));
        Assert.Equal(2750, Held.TotalStone.Value);
    }

    [Fact]
    public void A_refused_draw_gives_its_ticket_back()
    {
        Driver.Start(prepare: server => server.Player.AddItem(GachaProgramme.Invitation, 1)).OpenGachas().GachaTab(2)
            .Refuse(GASHA_DRAW, Refusal.ReloadScreen("おわりました。")).Tap("招待状で1回", "buttonOK").Expect("おわりました。")
            .Back().Tap("common/ok_button").Expect("ScreenGasha");
        // The refusal must leave the client with the one invitation it had, not with a count
        // already lowered for the draw.
        Assert.Equal(1, KvUserData.GetUserItems().GetItemQuantity(GachaProgramme.Invitation));
    }

    [Fact]
    public void The_steps_are_climbed_by_drawing_again()
    {
        // LikesTheGame is set so that no review window comes between the result and the button for
        // the next step.
        Driver.Start(prepare: server => { server.Player.FreeStones = 6000; server.Player.LikesTheGame = true; }).OpenGachas().GachaTab(1)
            .Tap("ステップ1", "buttonOK").TapToResult();
        foreach (string price in (string[])["1,000", "1,000"])
            Driver.Tap("buttonRedraw").Expect(price).Tap("buttonOK").Expect("ScreenGashaDrawing").TapToResult();
        // The first step is paid from the page and two more from the result. After the third there
        // is nothing left to climb, so the button is gone.
        Assert.False(Driver.Sees("buttonRedraw"));
        AssertTablesAgree();
        Driver.Tap("buttons > buttonBack").Expect("gasha/scouted_button");
        Assert.Equal(1, KvScreenGasha.I!.currentIndex);
    }

    [Fact]
    public void Coming_back_to_the_result_neither_repeats_nor_undoes_anything()
    {
        // The foreseen cards bring up the review window once. Closing it does not count as liking
        // the game.
        Driver.Start().OpenGachas().Change(server => server.Foresee("Limited", 2, 1, 97, 40)).Tap("10回スカウト", "buttonOK").TapToResult()
            .Expect("DialogGashaReview").Tap("buttonClose").Hold("KvScreenGashaResultListItem[0]").Expect("ScreenCardDetail");
        Assert.False(Driver.Ask(server => server.Player.LikesTheGame));
        // Changes only the client's purse, as a marker. If coming back applied the draw's answer a
        // second time, the 100 would be lost; 500 and 100 must still make 600 at the end.
        Held.PaidStone.Value += 100;
        Driver.CloseDialogs().Back().Expect("ScreenGashaResult").Wait(4).Expect("premiumCoinBody");
        Assert.False(KvUIManager.IsDialogExistOnScreen());
        Assert.Equal((600, 1), (Held.TotalStone.Value, KvUserData.GetUserCards().SearchCardFromCardId(97)!.limitBreakingsCount));
    }

    [Fact]
    public void The_page_follows_tabs_that_are_tapped_while_it_slides()
    {
        Driver.Start().Open(eSCREENPATHTYPE.GASHA, () => KvScreenGasha.SetInputParam("Gasha::Opening"));
        var top = KvScreenGasha.I!;
        Assert.Equal(2, top.gashaList.GetCurrentItemIndex());
        // The two touches follow each other without a rest, so the first slide is still under way.
        // The confirmation must belong to the tab that was touched last.
        Driver.Touch("KvScreenGashaTab[0]").Touch("KvScreenGashaTab[4]").Wait(1)
            .Tap("10回スカウト").Expect("DialogGashaConfirm > まちかどスカウト").Back();

        // Made narrow so that the tabs no longer fit and the arrows have a way to go. Each arrow
        // vanishes at its own end.
        top.tabListScrollRectTransform.Width = 700;
        Driver.Tap("buttonNextTab", "buttonNextTab").ExpectNo("buttonNextTab");
        Driver.Tap("buttonPreviewTab", "buttonPreviewTab", "buttonPreviewTab").ExpectNo("buttonPreviewTab").Expect("buttonNextTab");
    }

    /// <summary>No gacha has any today; a master row alone brings them.</summary>
    [Fact]
    public void Rules_of_a_gachas_own_open_once()
    {
        Driver.Start().OpenGachas();
        var page = KvMasterManager.GetMasterData<KvMasterDescriptions>().Values.First();
        // Ties an existing page of rules to the Opening gacha, which stands on tab 2. The window
        // opens on the first visit of that tab and stays away when the player returns from tab 0.
        page.eventType = KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.GASHA);
        page.eventId = GachaProgramme.Opening;
        Driver.GachaTab(2).Expect(nameof(KvDialogImageDescription)).CloseDialogs().GachaTab(0).GachaTab(2).Wait(1);
        Assert.False(KvUIManager.IsDialogExistOnScreen());
    }

    [Fact]
    public void The_notes_tell_which_rarities_come_changed()
    {
        Driver.Start();
        static KvResponseGashaItemsRarity Rate(int rarity, bool changed, double percent) =>
            new() { rarity = rarity, isChanged = changed, probPercent = percent };
        // SR comes only changed (0 and 5 percent), so its note is firm; SSR comes both ways (2 and
        // 1), so its note says "may"; rarity 1 has no chance at all and gets no note. Line breaks
        // are recognised in either case of the tag.
        var table = new KvDialogGashaAvailableIdolDataSet(new()
        {
            probabilities = [Rate(2, false, 0), Rate(2, true, 5), Rate(3, false, 2), Rate(3, true, 1), Rate(1, true, 0)],
            cautionText = "一<br>二<BR>三",
        });
        Assert.Equal(3, table.GetRarityProbabilitiesLength());
        Assert.Equal(["※SSRのアイドルは、SSR+で登場することがあります", "※SRのアイドルは、SR+で登場します", "一", "二", "三"],
            table.GetInformation().Split('\n')[1..^1]);
    }

    [Fact]
    public void The_screen_and_its_rates_rest_without_garbage()
    {
        Driver.Start().OpenGachas().GachaTab(3).Wait(2);
        // The wait before lets the page settle, so that only the cost of resting is measured. The
        // list of idols is measured the same way after its fling has run out.
        AssertNoGarbage(() => Step(30));
        Driver.Tap("buttonIdolList").Drag("scrollView", 0, 300, flings: true).Wait(5);
        AssertNoGarbage(() => Step(30));
        Assert.InRange(Driver.Find("DialogGashaAvailableIdol").GetAllBelow<KvDialogGashaAvailableIdolInfo>(true).Count, 15, 30);
    }

    [Theory, InlineData(3, 3200, 10), InlineData(3, 40_000, 99), InlineData(3, 299, 0), InlineData(1, 3200, 0)]
    public void The_balloon_counts_what_producer_points_would_buy(int currency, int owned, int draws)
    {
        KvResponseGashaListCourse Course(int price, int cards) =>
            new() { currencyType = "Point", currencyId = currency, drawable = true, step = new() { price = price, drawingCount = cards } };
        // 3,200 points buy one course of ten or ten single cards, and the two are not added up.
        // 40,000 would buy 160 cards by tens, but the count stops at 99. Another currency counts
        // for nothing.
        Assert.Equal(draws, KvScreenGashaTab.CountAffordableDraws([Course(2500, 10), Course(300, 1)], owned));
    }

    /// <summary>
    /// Compares cards and idols in order, not just as sets, so the client must also keep them in
    /// the server's sequence.
    /// </summary>
    private void AssertTablesAgree() => Driver.Change(server =>
    {
        var player = server.Player;
        Assert.Equal(player.Cards.Select(x => (x.id, x.limitBreakingsCount)),
            KvUserData.GetUserCards().cards.Select(x => (x.id, x.limitBreakingsCount)));
        Assert.Equal(player.Idols.Select(x => x.characterId), KvUserData.GetUserCharacters().characters.Select(x => x.characterId));
        Assert.All(player.Items, item => Assert.Equal(item.quantity, KvUserData.GetUserItems().GetItemQuantity(item.itemId)));
        Assert.Equal((player.FreeStones, player.PaidStones), (Held.FreeStone.Value, Held.PaidStone.Value));
    });
}
