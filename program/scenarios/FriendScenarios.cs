/*
 * Plays through the friend list, requests, yells and the search for other producers. Veteran and
 * Befriend set up the server's side with producers taken by index from Producers.All, and the
 * scenarios then act on the client and check the counts that follow. Because the indexes decide
 * who is a friend, who has asked and who is a stranger, a change to the setup shifts the expected
 * numbers. Some scenarios also change the server while the client is running, to see how it deals
 * with a stale list.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe;

/// <summary>Friends, and the ways to become one.</summary>
internal static class FriendScenarios
{
    /// <summary>She has six friends, has asked one more, and two have asked her.</summary>
    public static void Veteran(Backstage server)
    {
        server.Player.Comment = "毎朝一曲。のんびり続けています";
        server.Player.Friends.AddRange(Producers.All.Take(6).Select(producer => producer.Id));
        // Index 6 is the first producer after the six friends. The request goes through the
        // Friends service and not straight into the player's lists, so it is made as a real one
        // would be.
        server.Get<Friends>().Ask(server.Visit, new() { friendId = Producers.All[6].Id });
        // Writes the incoming requests directly, since no other player is there to send them. They
        // lie 14000 and 16000 before the server's time, so the two differ in age.
        foreach (int other in (int[])[7, 8]) server.Player.FriendRequests.Add(new(Producers.All[other].Id, server.Now - other * 2000,
            IsSent: false));
        // Comes after the friends and requests, so that Award meets the player in her final state.
        // TakeMedals has to follow it, as it deals with what has been awarded.
        Medals.Award(server.Player, server.Now);
        server.TakeMedals();
    }

    /// <summary>
    /// Clears the screen's parameters on opening, so that nothing chosen in an earlier visit
    /// carries over.
    /// </summary>
    internal static Driver OpenFriends(this Driver game) => game.Open(eSCREENPATHTYPE.FRIEND_LIST, KvScreenFriendList.ResetParameter);

    /// <summary>
    /// Returns a setup step that makes friends of the first so many producers. Befriend(15) covers
    /// the indexes 0 to 14, so Parting sees 14/20 after leaving one; Befriend(20) fills the limit
    /// that Full runs into.
    /// </summary>
    private static Action<Backstage> Befriend(int count) =>
        server => server.Player.Friends.AddRange(Producers.All.Take(count).Select(producer => producer.Id));

    /// <summary>
    /// The veteran has six friends. One yell brings +10, and the button for all then reaches the
    /// remaining five, 5 * 10 = 50. Touch with a short wait catches the numbers while they are on
    /// screen, and Rest lets them pass before the next step. Afterwards no send button is left, and
    /// the badge at home is gone too.
    /// </summary>
    public static void Yells(Driver game) => game.Start(Who.Veteran).Expect("yellableBadgeParent > KvBadge").OpenFriends().Picture("List")
        .Touch("sendButton[1]").Expect("+10").Wait(0.4).Picture("One").Rest().Touch("sendAllButton").Expect("+50").Wait(0.4).Picture("All")
        .Rest().ExpectNo("sendButton").Hold("ButtonFaceIcon[0]").Expect("KvDialogIdolDetail").CloseDialogs().GoHome()
        .ExpectNo("yellableBadgeParent");

    /// <summary>All have been cheered on another machine meanwhile; the list is loaded anew, and not the game.</summary>
    public static void YelledElsewhere(Driver game) => game.Start(Who.Veteran).OpenFriends()
        .Change(server => server.Get<Friends>().YellAll(server.Visit)).Tap("sendButton[1]").Expect("いまはエールを送れません").Picture("Refused")
        .Tap("DialogErrorMessageWindow > OK").Expect("KvScreenFriendList").ExpectNo("sendButton");

    /// <summary>
    /// Works off all open requests of the veteran. Approving the first raises the friends from six
    /// to 7/42, declining the second empties the received list, and withdrawing her own empties the
    /// sent one. Each answer is given on the producer's screen, hence the Back after it.
    /// </summary>
    public static void Requests(Driver game) => game.Start(Who.Veteran).OpenFriends().Tap("requested").Picture("Received")
        .Tap("producer[0]").Picture("Asking").Tap("btnApprovalOK").Picture("Confirm").Tap("okButton").Expect("フレンドになりました").CloseDialogs()
        .Expect("btnCancelFriend").Back().Expect("7/42").Tap("producer[0]", "btnApprovalCancel", "okButton").CloseDialogs()
        .Expect("btnRequest")
        .Back().Expect("friendlist/none_requested").Tap("requesting", "producer[0]", "btnCancelRequest", "okButton").CloseDialogs()
        .Back().Expect("friendlist/none_requesting");

    /// <summary>The list is where it was left, and a look at the shop does not lead away from it.</summary>
    public static void Parting(Driver game) => game.Start(prepare: Befriend(15)).OpenFriends().Drag("scrollList", 0, 400).Rest()
        .Picture("Scrolled").Tap("producer[2]", "buttonPurchaseStone").Expect("ScreenPurchaseShop").Back()
        .Tap("btnCancelFriend", "okButton").CloseDialogs().Back().Expect("14/20");

    /// <summary>
    /// The first search types full-width digits and a full-width space, as a Japanese keyboard
    /// gives them, and finds nobody. The second finds index 20 and sends a request. After four
    /// hours the count is 1/20, so that producer has accepted in the meantime.
    /// </summary>
    public static void Search(Driver game) => game.Start().OpenFriends().Picture("Empty")
        .Tap("buttonSearchByID").Type("inputText", "４２　").Picture("Dialog").Tap("buttonSearch").Expect("friendlist/not_found").CloseDialogs()
        .Tap("buttonSearchByID").Type("inputText", $"{Producers.All[20].Id}").Tap("buttonSearch", "btnRequest", "okButton").CloseDialogs()
        .Expect("btnCancelRequest").Picture("Asked").Pass(TimeSpan.FromHours(4)).Back().Expect("1/20").Expect("acceptCountText");

    /// <summary>
    /// With 20 friends the player's list is full, so the server turns the request down. Her request
    /// button has to be there again after the refusal, as nothing was sent.
    /// </summary>
    public static void Full(Driver game) => game.Start(prepare: Befriend(20))
        .Open(eSCREENPATHTYPE.PRODUCER, () => KvScreenProducer.SetInputParam(Producers.All[50].Id, eSCREENPATHTYPE.MENU))
        .Tap("btnRequest", "okButton").Expect("上限に達しています").Picture("Refused")
        .Tap("DialogErrorMessageWindow > キャンセル").CloseDialogs().Expect("btnRequest");

    /// <summary>After a live with a stranger, and with one who has asked the player.</summary>
    public static void Offer(Driver game)
    {
        game.Start(Who.Veteran);
        // Index 30 lies outside the indexes 0 to 8 that Veteran uses, so this producer is a
        // stranger and can be asked. Index 7 below has already asked the player, so the same
        // dialog offers to approve instead.
        Meet(30).Tap("btnDeckSwitch").Picture("Guest").Tap("フレンド申請").Expect("申請を送りました").CloseDialogs();
        Meet(7).Picture("Asking").Tap("承認する").Expect("フレンドになりました");

        Driver Meet(int producer)
        {
            // The dialog wants the guest as the server describes them to this player, so the data
            // is fetched first and then handed over. The relation is read at this moment, which is
            // why Meet runs anew for each producer.
            var guest = game.Ask(server => server.Get<Friends>().Find(server.Visit, Producers.All[producer].Id)!);
            return game.Open(eDIALOGPATHTYPE.FRIEND_REQUEST_DETAIL, () => KvDialogFriendRequestDetail.SetParam(guest, null, null));
        }
    }

    public static void Sort(Driver game) => game.Start(Who.Veteran).OpenFriends()
        .Tap("sortButton", "producerLevel", "descending").Picture("Dialog")
        .Tap("buttonDecide").Picture("Sorted").Tap("producer[0]").Back().Expect("sortButton");

    /// <summary>
    /// Fills the dialog by hand and without the server, so the name, level and picture belong to
    /// nobody in Producers.All.
    /// </summary>
    public static void Confirmation(Driver game) => game.Start().Open(eDIALOGPATHTYPE.PRODUCER_REQUEST_CONFIRMATION, () =>
        KvDialogProducerRequestConfirmation.SetParameter(new()
        {
            mbrDisplayType = KvScreenProducer.eDISPLAY_TYPE.TYPE_OTHERS_APPROVAL, mbrUserName = "こはくP", mbrProducerLevel = "31",
            mbrCharaSprite = Engine.Resources.Load<Engine.Sprite>("Common/MissingPerson"),
        }));
}
