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
        var player = server.Player;
        (player.Deeds[Deed.Live], player.Deeds[Deed.Login], player.Deeds[Deed.FullCombo]) = (140, 86, 23);
        Medals.Award(player, server.Now);
        player.Send("Medal", Honour.MarathonRank, 1, "", server.Now, level: 7);
        server.Get<Presents>().Receive(server.Visit, new() { presentUnlimitIds = [.. player.Presents.Where(x => x.itemType == "Medal")
            .Select(x => x.id)] });
        server.Get<Medals>().Wear(server.Visit, new() { medalIds = [Honour.MarathonRank, 2] });
    }

    public static void Detail(Driver game) =>
        game.Start().Open(eDIALOGPATHTYPE.MEDAL_DETAIL, () => KvDialogMedalDetail.SetInputParameter(2));
}
