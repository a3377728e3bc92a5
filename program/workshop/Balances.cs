/*
 * Compares what the client holds of its player with what the server knows, pair by pair within one
 * question to the server. Level and stamina are worked out by the server's own rules, stamina for
 * its present time; the other values are read straight from its player. A difference is noted and
 * the comparison goes on, so one call tells them all.
 */
using Troupe.Client;
using Troupe.Server;

namespace Troupe;

/// <summary>What the client holds of its player's things, against what the server knows.</summary>
internal static class Balances
{
    /// <summary>Each difference in words; none while all is well.</summary>
    public static List<string> Compare(Driver game) => game.Ask(server =>
    {
        var differences = new List<string>();
        var own = KvUserData.GetUserDataCommon();
        var player = server.Player;
        var status = server.Get<Stamina>().Show(player, server.Now);
        Hold("level", own.Level.Value, server.Get<Levels>().OfPlayer(player.Exp).level);
        Hold("experience", own.Exp.Value, player.Exp);
        Hold("free stones", own.FreeStone.Value, player.FreeStones);
        Hold("paid stones", own.PaidStone.Value, player.PaidStones);
        Hold("produce points", own.ProducePoint.Value, player.ProducePoint);
        Hold("stamina", own.Ap.Value, status.ap);
        Hold("most stamina", own.ApMax.Value, status.apMax);
        Hold("live points", own.Lp.Value, status.lp);
        // An endAt of 0 means no end; a stack that ends exactly now is already left out.
        foreach (var stack in player.Items.Where(stack => stack.endAt == 0 || stack.endAt > server.Now))
            Hold($"item {stack.itemId}", KvUserData.GetUserItems().GetItemQuantity(stack.itemId), stack.quantity);
        // The count reveals a card only the client has, which the loop over the server's cards
        // would not meet.
        Hold("cards", KvUserData.GetUserCards().cards.Count, player.Cards.Count);
        foreach (var card in player.Cards)
        {
            var held = KvUserData.FindUserCardByID(card.id);
            Hold($"card {card.cardId}", held is null ? "none" : $"{held.cardId}: {held.level}, {held.exp}, {held.limitBreakingsCount}",
                $"{card.cardId}: {card.level}, {card.exp}, {card.limitBreakingsCount}");
        }
        foreach (var idol in player.Idols)
        {
            var held = KvUserData.GetUserCharacters().characters.Find(one => one.characterId == idol.characterId);
            Hold($"idol {idol.characterId}", held is null ? "none" : $"{held.GetTrustExp()}, {held.fansCount} fans",
                $"{idol.exp}, {idol.fansCount} fans");
        }
        // A bond the client lacks gives null, which equals no number and so is reported.
        foreach (var bond in player.Bonds)
            Hold($"bond {bond.characterFriendshipId}",
                KvUserData.GetUserKizunas().kizunas.Find(one => one.GetKizunaId() == bond.characterFriendshipId)?.GetExp(), bond.exp);
        return differences;

        void Hold(string what, object? client, object known)
        {
            // Boxed values are equal only if their types match too: an int 5 and a long 5 would be
            // reported as different.
            if (!Equals(client, known)) differences.Add($"{what}: the client has {client}, the server {known}");
        }
    });
}
