using Troupe.Client;
using Troupe.Server;
using Troupe.World.Cast;

namespace Troupe;

/// <summary>The agency way. It opens on the second unit.</summary>
internal static class WayScenarios
{
    private static int FirstIdol => Roster.Unit(2).Members.First().Id;

    /// <summary>An idol has done all that her road asks, and so many of its rewards are taken.</summary>
    internal static void Walk(this Backstage server, int idol, int steps)
    {
        var player = server.Player;
        if (player.FindIdol(idol) is null) server.Get<Collection>().Receive(player, Roster.Idol(idol).Cards.First().Id, server.Visit.Now);
        player.FindIdol(idol)!.level = 7;
        player.Roads[idol] = new(Lives: 50, Works: 5);
        foreach (var mission in server.Get<Roads>().Missions[idol].Take(steps).ToList())
            server.Get<AgencyWay>().Receive(server.Visit, new() { missionId = (int)mission.keyId });
        server.Get<Roads>().TakeUnannounced(player);
    }

    private static Driver Receive(this Driver game, int steps) => game
        .Start(Who.Veteran, prepare: server => server.Walk(FirstIdol, steps)).Tap("btnZizEra")
        .Tap("walkers > buttonImage[0]").Picture("Missions").Touch("reciveButton[0]");

    public static void Road(Driver game) => game
        .Start(Who.Veteran, prepare: server =>
        {
            foreach (var (i, idol) in Roster.Unit(2).Members.Index()) server.Walk(idol.Id, 7 - 3 * i);
            foreach (var (i, idol) in Roster.Unit(1).Members.Index()) server.Walk(idol.Id, i % 3);
        })
        .Tap("btnZizEra").Picture("Far").Tap("prevButton").Wait(0.5f).Picture("Five")
        .Tap("helpButton").Picture("Rules").CloseDialogs().Back().Tap("btnZizEra").Expect(Roster.Unit(1).Members.First().Name);

    public static void NewPlayer(Driver game) => game.Start().Tap("btnZizEra").Tap("nextButton").Tap("nextButton").Tap("nextButton")
        .Tap("nextButton").Expect("をスカウトする");

    public static void FirstCard(Driver game) => game.Receive(0).Expect("zorvi_way/receive_card").Wait(1).Picture("Received")
        .Touch("nextStepButton").Wait(1.15f).Picture("Jump").Expect("ScreenZorviWayIdolMission").Wait(1).Picture("Next")
        .Until(() => KvUserData.GetUserCards().SearchCardFromCardId(WayCards.IdOf(FirstIdol, Rarity.R)) is not null, 0, "her card");

    public static void Rise(Driver game) => game.Receive(4).Expect("imageIdolBefore").Wait(1).Picture("Gathering")
        .Expect("finishButton").Picture("Risen").Tap("finishButton").Expect("zorvi_way/receive_rarityup").Wait(1).Picture("Panel")
        .Restart().Until(() => KvUserData.GetUserCards().SearchCardFromCardId(WayCards.IdOf(FirstIdol, Rarity.SR)) is not null, 0, "her risen card");

    public static void Presents(Driver game) => game.Receive(2).Expect("zorvi_way/receive_item").Tap("presentButton").Expect("DialogPresentBox");

    public static void End(Driver game) => game.Receive(8).Expect("finishButton").Picture("Risen").Tap("finishButton").Tap("nextStepButton")
        .Expect("zorvi_way/last_mission").Picture("Message").Tap("common/ok_button").ExpectNo("ScreenZorviWayIdolMission");

    public static void DialogAchieved(Driver game) => game.Start(Who.Veteran, prepare: server => server.Walk(FirstIdol, 1))
        .Change(server => server.Player.Roads[FirstIdol] = new(Lives: 1, Rewarded: 1))
        .Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).Expect("DialogAchieveZorviWayMission");
}
