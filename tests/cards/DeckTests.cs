/*
 * Plays through the editing of decks as a player would, on screens driven by Driver and against a
 * game server. Names given to Tap, Touch and Expect are those of objects, texts or dialogs on the
 * screen. Most tests change a deck in KvScreenDeckEdit and compare it with the one in KvUserData,
 * often after a restart or a new login that fetches it again. Driver.Calls shows which requests
 * were sent, and Driver.Ask reads the server's own state.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvUserDecks.Category;

namespace Troupe.Tests.CardTests;

public class DeckTests : GameTest
{
    private const int Center = KvUserDeck.CenterPositionIndex;

    private static List<KvUserCard> Cards => KvUserData.GetUserCards().cards;

    /// <summary>
    /// Looks the deck up in the open editor at each use. A test that needs it after leaving the
    /// editor keeps it in a variable first.
    /// </summary>
    private static KvUserDeck Edited => KvScreenDeckEdit.I!.GetEditingDecks()[0];

    [Fact]
    public void The_recommended_deck_has_the_best_card_of_each_idol_from_the_centre_outwards()
    {
        Driver.Start(Who.Veteran);
        // Sorted by strength, DistinctBy keeps the first and so the strongest card of an idol.
        var best = Cards.OrderByDescending(Total).DistinctBy(IdolOf).ToArray();
        var deck = KvRecommendDeckEditor.GenerateRecommendDeck(MainQuest, Cards, 5, null);
        // Strength runs from the centre to its left, its right, the far left and the far right.
        // Totals are compared instead of ids, so two cards of equal strength may swap.
        Assert.Equal([Total(best[3]), Total(best[1]), Total(best[0]), Total(best[2]), Total(best[4])], deck.Select(Total));

        // Whoever is given the centre stands there among the four best others.
        deck = KvRecommendDeckEditor.GenerateRecommendDeck(MainQuest, Cards, 5, null, best[6]);
        // The given card is weaker than those around it but holds the centre. The best four others
        // fill the places beside it in the usual order.
        Assert.Equal([Total(best[2]), Total(best[0]), Total(best[6]), Total(best[1]), Total(best[3])], deck.Select(Total));

        // The weakest of six, if the agency asks for her, takes the last of the first five places.
        var agency = new KvAPICacheZorviLive();
        agency.SetZorviLiveConditions([IdolOf(best[5])]);
        deck = KvRecommendDeckEditor.GenerateRecommendDeck(ZorviLive, best[..6], 10, agency);
        // Ten places are two groups of five, and 0 marks an empty one. The requested idol takes
        // place 4, which pushes the fifth best to place 7, the middle of the second group.
        Assert.Equal([best[3].id, best[1].id, best[0].id, best[2].id, best[5].id, 0, 0, best[4].id, 0, 0], deck.Select(card => card.id));
    }

    [Fact]
    public void A_recommended_and_renamed_deck_is_the_same_after_a_restart_although_an_answer_was_lost()
    {
        Driver.Start(Who.Veteran).OpenDecks().Tap("buttonRecommendEdit", "buttonUnitNameEdit").Type("inputText", "ほしぞら").Tap("okButton");
        var edited = Edited;
        // Makes sure that the recommendation has changed something, as otherwise the comparison
        // after the restart would prove nothing.
        Assert.False(edited.IsSameAssignmentsAs(KvUserData.FindUserDeckByID(edited.id)!));
        // Going back saves the deck. The answer is lost once, and the retry has to end with the
        // same deck, not with an error.
        Driver.Allow("DECK_EDIT").LoseAnswer(DECK_EDIT).Back().Tap("common/retry").Expect("buttonNormalDeck").Restart();
        // Looked up again because the restart has loaded the user's decks anew.
        var stored = KvUserData.FindUserDeckByID(edited.id)!;
        Assert.True(edited.IsSameAssignmentsAs(stored));
        Assert.EndsWith("ほしぞら", stored.name);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Closing_the_window_saves_the_units_that_are_being_put_together_but_none_with_a_gap(bool hasGivenUp)
    {
        Driver.Start(Who.Veteran).OpenDecks().Tap("buttonRecommendEdit");
        var decks = KvScreenDeckEdit.I!.GetEditingDecks();
        // The second deck gets a gap and must not be saved in either case. The first was changed
        // by the recommendation and is complete.
        decks[1].UnsetCard(4);
        if (hasGivenUp) Driver.Back().Touch("common/ok_button");
        // The login fetches what the server holds, to be compared with the decks kept from the
        // editor.
        Driver.Close().LogIn();
        // The first deck is saved unless the player has confirmed leaving; the second differs from
        // its stored form both times.
        Assert.Equal([!hasGivenUp, false], decks[..2].Select(deck => deck.IsSameAssignmentsAs(KvUserData.FindUserDeckByID(deck.id)!)));
    }

    [Fact]
    public void A_refused_name_is_taken_out_of_the_field_and_the_deck_keeps_its_own()
    {
        Driver.Start().OpenDecks();
        string name = Edited.name;
        Driver.Allow("DECK_EDIT").Refuse(DECK_EDIT, Refusal.Input(KvAPIManager.eERROR_CODE.NG_WORD, "no"))
            .Tap("buttonUnitNameEdit").Type("inputText", "だめ").Tap("okButton").Expect("DialogErrorMessageWindow");
        // The dialog is still open behind the error, with its field emptied for another try.
        Assert.Equal(("", name), (KvDialogUnitNameEdit.I!.inputText.GetText(), Edited.name));
    }

    [Theory, InlineData(Center, "idollist/alert_remove_center"), InlineData(4, "DialogIdolChange")]
    public void A_second_card_of_an_idol_pushes_out_her_first_unless_that_is_the_centre(int slot, string follows)
    {
        Driver.Start(Who.Veteran).OpenDecks();
        var held = Edited.GetCard(slot);
        // The first slot gets another card of the idol who stands in the tested slot, which brings
        // up the question whether to replace her.
        Pick(0, Cards.First(card => card != held && IdolOf(card) == IdolOf(held))).Tap("common/ok_button").Expect(follows);
        // Outside the centre the older card is taken out and leaves a gap. The centre must not be
        // emptied, so an alert appears and the card stays.
        Assert.Equal(slot != Center, Edited.GetCard(slot).IsNotSet());
        if (slot == Center) return;

        // The gap is not saved.
        Driver.Tap("buttonDecide").Back().Expect("deckedit/alert_num_of_cards").Tap("common/ok_button").Expect("buttonNormalDeck");
        Assert.DoesNotContain(DECK_EDIT, Driver.Calls);
    }

    [Fact]
    public void A_player_who_stays_for_an_unfinished_deck_goes_on_choosing_its_card()
    {
        Driver.Start(Who.Veteran).OpenDecks();
        // Makes the gap that causes the question on the way out.
        Edited.UnsetCard(4);
        // The player picks a slot, tries to leave by the menu and cancels. The idol list must
        // still know the slot, so that tapping a card leads to the change dialog.
        Driver.Tap("KvScreenDeckEditAssignmentCard[0] > ButtonFaceIcon", "KvGlobalMenu", "btnIdolList", "common/cancel_button").Back()
            .Tap("KvScreenIdolListItem[3]").Expect("DialogIdolChange");
    }

    [Fact]
    public void The_desk_takes_one_idol_twice_and_gaps()
    {
        Driver.Start(Who.Veteran).OpenDecks("buttonMydeskDeck");
        var deck = Edited;
        var held = Edited.GetCard(Center);
        // On the desk the same idol may stand twice and a place may be empty, so neither step is
        // stopped. Leaving for the shop saves the deck.
        Pick(0, Cards.First(card => card != held && IdolOf(card) == IdolOf(held))).Tap("buttonDecide")
            .Tap("KvScreenDeckEditAssignmentCard[1] > ButtonFaceIcon", "removeIdol", "buttonPurchaseStone").Expect("ScreenPurchaseShop");
        var stored = KvUserData.FindUserDeckByID(deck.id)!;
        Assert.Equal((IdolOf(held), true), (IdolOf(stored.GetCard(0)), stored.GetCard(1).IsNotSet()));
        Driver.Back().Expect("tipsMyDesk");
    }

    [Fact]
    public void Swipes_and_arrows_go_round_the_decks_and_the_last_one_shown_is_remembered()
    {
        // One step back from the first deck leads to the fifth, index 4. The wait lets the list
        // come to a stop before the name is read.
        Driver.Start().OpenDecks().Tap("prevUnitButton").Wait(0.6);
        Assert.Equal(KvScreenDeckEdit.I!.GetEditingDecks()[4].name, Driver.TextOf("unitNameText"));
        // Dragging to the right goes back one more, to index 3, and that deck is shown again when
        // the editor is reopened.
        Driver.Drag("unitInertList", 300, 0, flings: true).Wait(0.6).Back().Tap("buttonNormalDeck");
        Assert.Equal(KvScreenDeckEdit.I.GetEditingDecks()[3].name, Driver.TextOf("unitNameText"));
    }

    [Fact]
    public void Presses_in_a_hurry_leave_the_deck_on_the_screen_that_is_named_and_performs()
    {
        // The second press comes while the list is still moving to the next deck. The screen has
        // to settle on deck 1.
        Driver.Start(Who.Veteran).OpenDecks().Touch("nextUnitButton").Touch("buttonRecommendEdit").Wait(1);
        Assert.Equal(1, KvScreenDeckEdit.I!.unitInertList.GetCurrentItem()!.itemIndex);
        var deck = KvScreenDeckEdit.I.GetEditingDecks()[1];
        // Changes the order in the data alone, so the dialog must read its first row from this
        // very deck and its present state.
        deck.SwapCard(0, 1);
        Driver.Tap("buttonPerformance");
        Assert.Equal(deck.GetCard(0).GetMasterCard().GetFormattedOneLinedName(false),
            Driver.TextOf("KvDialogPerformanceListItem[0] > idolNameText"));
    }

    [Fact]
    public void The_video_keeps_the_deck_that_a_start_without_live_points_has_saved()
    {
        // With no live points the start fails, but the deck has been sent by then. The video uses
        // that deck, and a second DECK_EDIT would mean that it was saved again or replaced.
        Driver.Start(Who.Veteran, prepare: server => server.Player.Lp.Value = 0).OpenAgency().Download()
            .Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]", "inertList > ButtonFaceIcon[0]", "KvScreenIdolListItem[0]")
            .Tap("buttonDecide", "buttonLiveStart").CloseDialogs().Back().Back()
            .Tap("video", "buttonLive").Touch("buttonLiveStart").UntilSong();
        Assert.Single(Driver.Calls, DECK_EDIT);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_shop_leads_back_to_the_unit_that_was_being_put_together(bool isEvent)
    {
        // An event and a normal run reach the unit panel by different screens; from there on the
        // steps are the same.
        if (isEvent) Driver.StartInEvent().VisitEvent().ChooseEpisode("先頭はくらげ");
        else
            Driver.Start(Who.Veteran).Open(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT,
                () => KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.CONFIRM_PREPARE, 4));
        Driver.Tap("buttonNextUnit", "inertList > ButtonFaceIcon[0]", "KvScreenIdolListItem[0]", "buttonDecide");
        var cards = Cards();
        Driver.Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").Back().Expect("inertList").Rest();
        // The chosen card is still in place after the shop although nothing was sent, so the unit
        // is kept on the client.
        Assert.Equal(cards, Cards());
        Assert.DoesNotContain(DECK_EDIT, Driver.Calls);

        // Within this test the local function hides the property of the same name. It reads the
        // ids from the panel on the screen, not from the stored decks.
        List<ulong> Cards() =>
            [.. Driver.Find("KvUnitInformation").Get<KvUnitInformation>()!.GetCurrentUserDeck().GetCards().Select(card => card.id)];
    }

    [Fact]
    public void A_card_chosen_on_the_deck_panel_sings_the_next_song()
    {
        Driver.Start(Who.Veteran).OpenAgency().Download()
            .Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]", "inertList > ButtonFaceIcon[0]");
        // Read before the tap, while the list and its entry are still on the screen.
        ulong chosen = Driver.Find("KvScreenIdolListItem[0]").Get<KvScreenIdolListItem>()!.Entry!.GetUserCardID();
        Driver.Tap("KvScreenIdolListItem[0]", "buttonDecide").Touch("buttonLiveStart").UntilSong();
        // Asks the server itself, as the card must have arrived there by the time the song starts.
        Assert.Equal(chosen, Driver.Ask(server => server.Player.AgencyDecks[0].Slots[0].CardId));
    }

    [Theory]
    [InlineData("the editor", false)]
    [InlineData("the live top", false), InlineData("the live top", true)]
    [InlineData("an event's live top", true)]
    public void A_members_dress_is_saved_with_her_deck(string place, bool closesWindow)
    {
        const string dress = "幕あけのドレス";
        var dresses = CostumeScenarios.OwnAllDresses;
        // The plus joins two preparations into one, which run in this order: first the event is
        // brought to its live, then the dresses are given.
        if (place == "the editor") Driver.Start(Who.Veteran, prepare: dresses).OpenDecks().Tap("buttonCostumeChange");
        else if (place == "the live top")
            Driver.Start(Who.Veteran, prepare: dresses).SaveWorkedRun().Open(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP).Tap("btnChangeCostume");
        else Driver.StartInEvent(prepare: MarathonScenarios.ReachLive + dresses).VisitEvent().Tap("eventLiveButton", "changeCostumeButton");
        Driver.Tap("KvLiveCostumeIcon[0]", dress);
        // The dresses of the next one lie over the list of all.
        if (closesWindow) Driver.Tap("KvLiveCostumeIcon[1]").Close().LogIn();
        else Driver.Back().Back().Until(() => Driver.Calls.Contains(DECK_EDIT)).Rest().Restart();
        // Read after a new login or a restart, so it is what the server kept. The deck of the
        // event lies in a category of its own; the other two places edit the first main quest
        // deck.
        var deck = KvUserData.GetUserDecks().deckLists[place == "an event's live top" ? Marathon : MainQuest][0];
        Assert.Equal(dress, deck.GetLiveCostume(0)!.GetMasterCharacterLiveCostume()!.name);
    }

    [Fact]
    public void The_deck_of_an_open_run_changes_only_after_the_run_is_given_up()
    {
        // The open run uses this deck, so the recommendation first asks whether to give the run
        // up.
        Driver.Start(Who.Veteran).SaveWorkedRun(1).OpenDecks().Tap("buttonRecommendEdit").Expect("deckedit/exit_produce");
        var stored = KvUserData.FindUserDeckByID(Edited.id)!;
        // Until the player agrees, the deck must be untouched.
        Assert.True(Edited.IsSameAssignmentsAs(stored));
        Driver.Tap("common/button_exit_produce");
        // After the consent the edit goes ahead in the editor; the stored deck, fetched earlier,
        // still has the old cards.
        Assert.False(Edited.IsSameAssignmentsAs(stored));
        Assert.Contains(WORK_CANCEL, Driver.Calls);
    }

    private static int Total(KvUserCard card) => card.GetTotal(KvDef.eCARD_STATUS.STANDARD);

    private static int IdolOf(KvUserCard card) => card.GetMasterCard().characterId;

    /// <summary>Opens the list for a slot, narrowed to the card's unit, and taps the card.</summary>
    private Driver Pick(int slot, KvUserCard card)
    {
        // The filter has one bit for a unit, so unit 3 gives 8. It has to be set before the list
        // opens.
        KvParamCache.s_IDOL_LIST_UNIT_FILTER = 1 << card.GetMasterCard().GetMasterCharacter().unitId;
        Driver.Tap($"KvScreenDeckEditAssignmentCard[{slot}] > ButtonFaceIcon", "buttonToggleScrollList");
        // The button pressed above shows the two-row list, and the cell is sought there. It is
        // matched by the card object itself, so the card should come from Cards. First throws if
        // no cell shows it.
        var cell = KvScreenIdolList.I!.scrollList2Row.Object.GetAllBelow<KvScreenIdolListItem>().First(x => x.Entry?.pUserCard == card);
        // Driver finds things by name, so the cell gets one that no other has.
        cell.Object.Name = "wanted";
        return Driver.Tap("wanted");
    }
}
