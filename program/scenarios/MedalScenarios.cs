/*
 * Sets up medals on the server and drives the client through earning, wearing and browsing them.
 * Veteran and TakeMedals work on the server's player, while the scenarios with a Driver start a
 * game, tap through it and check what appears. Setting depends on the two medals that Veteran
 * leaves worn, so a change there shifts its checks.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvDialogDef;

namespace Troupe;

/// <summary>Medals: how they come, and how they are worn.</summary>
internal static class MedalScenarios
{
    /// <summary>She holds what she has earned so far and one from an event, and wears two.</summary>
    public static void Veteran(Backstage server)
    {
        // The steps build on each other: Award is handed the player once the deed counts stand,
        // and the rank medal waits among the presents until TakeMedals receives it, so Wear comes
        // last.
        var player = server.Player;
        player.Deeds[Deed.Live] = 140;
        player.Deeds[Deed.Login] = 86;
        player.Deeds[Deed.FullCombo] = 23;
        Medals.Award(player, server.Now);
        player.Send("Medal", Honour.MarathonRank, 1, "", server.Now, level: 7);
        server.TakeMedals();
        server.Get<Medals>().Wear(server.Visit, new() { medalIds = [Honour.MarathonRank, 2] });
    }

    /// <summary>
    /// Only presents whose itemType is "Medal" are named in the request, so the others stay in the
    /// box.
    /// </summary>
    internal static void TakeMedals(this Backstage server) => server.Get<Presents>().Receive(server.Visit,
        new() { presentUnlimitIds = [.. server.Player.Presents.Where(x => x.itemType == "Medal").Select(x => x.id)] });

    public static void Earned(Driver game) => game.Start(prepare: server => server.Do(Deed.Live))
        .Open(eDIALOGPATHTYPE.PRESENT_BOX).Picture("Present").Tap("はじめての開演 > receiveButton").CloseDialogs()
        .OpenProfile().Tap("emptyObj[0]").Expect("1/13").Picture("First").Tap("medalObject[0]", "setMedal2Button")
        .Back().Expect("ScreenProducer > はじめての開演");

    /// <summary>
    /// Worn medals go from [rank, 2] to [2, none], then to [2, rank]; taking off the first leaves
    /// [0, rank], where 0 marks the empty place.
    /// </summary>
    public static void Setting(Driver game) => game.Start(Who.Veteran).Tap("btnMenu", "medalBtn").Picture("All")
        .Tap("medalObject[1]").Picture("Dialog").Tap("setMedal1Button").Expect("second > medal/not_set")
        .Tap("switchTimeLimitedButton", "medalObject[0]").Expect("medalRank > 7位")
        .Tap("setMedal2Button", "first > face", "unSelectButton").Picture("Limited")
        .Until(() => game.Ask(server => server.Player.WornMedals) is [0, Honour.MarathonRank])
        .Tap("switchRegularButton", "sortButton", "sortButton", "medalObject[0]").Expect("medal/dialog_title_not_achieved");

    public static void Offered(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.EXCHANGE).ScrollTo("大入りのごひいき")
        .Tap("大入りのごひいき > distDetailButton").Expect("DialogMedalDetail");
}
