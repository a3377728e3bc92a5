/*
 * Fills a player's account from the server's own tables. Make sets level, points and items, has
 * Collect hand out and grow the cards, then clears quests, and runs the scenario careers last, so
 * that they build on all of this. The spread comes from remainders of indexes, not from chance.
 */
using Troupe.Client;
using Troupe.Server;

namespace Troupe;

/// <summary>The ground of a player who has played for long. Features add theirs from their scenario classes.</summary>
internal static class Veteran
{
    private const int Level = 45, Stones = 30_000, ProducePoints = 800_000, Helpings = 12;

    public static void Make(Backstage server)
    {
        var player = server.Player;
        player.Name = "あかつきP";
        var level = server.Rows<KvMasterLevel>().First(row => row.level == Level);
        player.Exp = level.exp + 1800;
        player.Ap.Value = level.apMax;
        player.AddPoints(KvDef.ePOINT_TYPE.STONE_FREE, Stones);
        player.AddPoints(KvDef.ePOINT_TYPE.PRODUCE_POINT, ProducePoints);
        foreach (var item in server.Rows<KvMasterItems>()) player.AddItem((int)item.keyId, Helpings);
        Collect(server);

        var quests = server.Rows<KvMasterMainQuest>().Select(quest => (int)quest.keyId).ToList();
        // Except keeps a quest from being entered twice; of 9 quests the first 4 count.
        player.ClearedQuests.AddRange(quests.Take(quests.Count / 2).Except(player.ClearedQuests));
        // Needs the quests above: missions of other quests stay open, as do rows 3, 7, 11 and so
        // on.
        player.ClearedQuestMissions.AddRange(server.Rows<KvMasterMainQuestConditionMission>()
            .Where((mission, i) => player.ClearedQuests.Contains(mission.questId) && i % 4 != 3).Select(mission => (int)mission.keyId));
        foreach (var career in Scenario.Careers) career(server);
    }

    /// <summary>Three cards in four, from untouched to fully grown, and idols who trust the player more or less.</summary>
    private static void Collect(Backstage server)
    {
        var collection = server.Get<Collection>();
        var levels = server.Get<Levels>();
        // Index counts only the cards kept: rows 0, 1, 2, 4 become 0, 1, 2, 3.
        foreach (var (i, master) in server.Get<GameData>().OrdinaryCards.Where((_, i) => i % 4 != 3).Index())
        {
            var card = server.Player.Cards.Find(held => held.cardId == master.keyId)
                ?? collection.Receive(server.Player, (int)master.keyId, server.Now);
            collection.BreakThrough(server.Player, card, i % 5, server.Now);
            // Growth goes by squares: 0, 1500, 6000, up to 54000 at 6, then 0 again.
            levels.Grow(card, i % 7 * (i % 7) * 1500);
        }
        foreach (var (i, idol) in server.Player.Idols.Index())
        {
            idol.exp = i % 9 * 180;
            // The level is worked out from the experience just set, so the two agree.
            idol.level = levels.OfTrust(idol.exp);
        }
        foreach (var (i, bond) in server.Player.Bonds.Index())
        {
            bond.exp = i % 6 * 120;
            bond.level = levels.OfBond(bond.exp);
        }
    }
}
