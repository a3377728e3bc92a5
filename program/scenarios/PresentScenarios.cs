/*
 * Fills the server's present box and checks how the client lists, filters, receives and refuses
 * what is in it. Send adds one present with its own time and limit, and Fill uses it to build the
 * mixed box that several scenarios share. Those scenarios fill the box through Change after the
 * start and only then open it, and their indexes depend on the order in which presents were sent.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The present box.</summary>
internal static class PresentScenarios
{
    internal static void Send(this Backstage server, string type, int id, int quantity, long lasts = 0, string message = "開幕記念のプレゼントです")
    {
        // Each further present is dated 5000 earlier than the one before: with two already in the
        // box, the third gets Now - 10000. This keeps their dates distinct and in a known order.
        server.Player.Send(type, id, quantity, message, server.Now - 5000 * server.Player.Presents.Count);
        // Relies on Player.Send having appended the present, so that the last entry is the new
        // one. A lasts of 0 is stored as 0, for no limit, and not as a limit of now.
        server.Player.Presents[^1].limitedAt = lasts == 0 ? 0 : server.Now + lasts;
    }

    internal static void Fill(Backstage server)
    {
        // Emptying the box first makes the positions and the dates below independent of what the
        // player already had.
        server.Player.Presents.Clear();
        server.Send("Point", 4, 300, 2 * Calendar.Hour + 1800);
        server.Send("Item", 2002, 2, 20 * Calendar.Day, "いつも劇団を応援してくださってありがとうございます。ささやかですが、幕あいのお弁当をお届けします");
        foreach (int item in new[] { 3001, 10000, 10101, 4003, 2011, 1001 }) server.Send("Item", item, 3);
        server.Send("Point", 3, 5000);
    }

    internal static Driver OpenBox(this Driver game) => game.Open(PRESENT_BOX).Expect("DialogPresentBox");

    /// <summary>
    /// The filter must leave at most two presents in view, as receiveButton[2] has to be gone.
    /// After receiving under it the box stays open and empty, while in All it closes.
    /// </summary>
    public static void Box(Driver game) => game.Start().Change(Fill).OpenBox().Picture("Full")
        .Tap("receiveButton[0]").Picture("One").Tap("common/ok_button")
        .Tap("filterSortButton", "memoS1", "memoS2", "receivableTimeAsc").Picture("Sort").Tap("buttonDecide").ExpectNo("receiveButton[2]")
        .Tap("receiveCollectButton", "common/ok_button").Expect("presentbox/non_present").Picture("Empty")
        .Tap("historyButton").Wait(0.5).Picture("History").Tap("notReceivedButton", "closeButton").ExpectNo("DialogPresentBox");

    public static void All(Driver game) => game.Start().Change(Fill).OpenBox().Tap("receiveCollectButton").Picture("Arrived")
        .Tap("common/ok_button").ExpectNo("DialogPresentBox");

    /// <summary>An idol who is new, and a card that the player has. Their shows play over the menu from which the box was opened.</summary>
    public static void Cards(Driver game) => game.Start().Change(server =>
        {
            var rare = server.Get<GameData>().OrdinaryCards.Where(card => card.rarity == (int)KvDef.eRARITY.SSR).ToList();
            server.Player.Presents.Clear();
            // The first SSR card must be one that the player holds, for it is to show a limit
            // break. The second is the first whose idol she lacks, and First throws if there is
            // none.
            server.Send("Card", (int)rare[0].keyId, 1);
            server.Send("Card", (int)rare.First(card => server.Player.FindIdol(card.characterId) is null).keyId, 1);
        })
        .Tap("btnIdolList", "KvGlobalMenu", "btnToPresent").Picture("Box").Tap("receiveCollectButton").Picture("Arrived")
        .Touch("common/ok_button")
        .Expect("KvFirstScoutAnimation > tap").Picture("Idol").Touch("nextButton")
        .Expect("KvLimitBreakAnimation").Wait(1.5).Picture("Break").TapUntil("KvDialogLimitBreakResult")
        .Back().Rest().Picture("Result").Back().Back().Expect("上限解放の報酬です").Picture("Rewards").CloseDialogs().Picture("List");

    /// <summary>Its time has run out while the box was open.</summary>
    public static void TooLate(Driver game) => game.Start().Change(server =>
        {
            server.Player.Presents.Clear();
            // The limit of 600 is still ahead when the box opens, and the hour that passes
            // afterwards puts it in the past, so the refusal comes on receiving.
            server.Send("Item", 2001, 1, 600);
        })
        .OpenBox().Pass(TimeSpan.FromHours(1)).Tap("receiveButton").Expect("presentbox/over_receivable_term").Picture("Refused")
        .Tap("common/ok_button").Expect("presentbox/non_present");

    /// <summary>
    /// Fill sends 3 of item 3001, which would bring 99,998 to 100,001. That present alone must stay
    /// behind, and trying it singly must be refused as well.
    /// </summary>
    public static void FullHolding(Driver game) => game.Start(prepare: server => server.Player.AddItem(3001, 99_998)).Change(Fill).OpenBox()
        .Tap("receiveCollectButton").Expect("presentbox/can_not_received").Picture("Left")
        .Tap("common/ok_button", "receiveButton").Expect("presentbox/can_not_receive_dialog").Picture("Refused")
        .Tap("common/ok_button").Expect("receiveButton");
}
