using Troupe.Client;

namespace Troupe.Server;

/// <summary>Levels, which always follow from the experience gathered in all.</summary>
internal sealed class Levels(GameData data)
{
    private const int ApMaxWithoutTable = 30;

    public KvMasterLevel OfPlayer(int exp) =>
        Reached(data.Rows<KvMasterLevel>(), exp) ?? new() { level = 1, apMax = ApMaxWithoutTable };

    public int OfTrust(int exp) => Reached(data.Rows<KvMasterCharacterTrustLevel>(), exp)?.level ?? 1;

    public int OfBond(int exp) => Reached(data.Rows<KvMasterCharacterFriendshipLevels>(), exp)?.level ?? 1;

    /// <summary>Gives a card experience, up to the last level that its limit breaks allow.</summary>
    public void Grow(KvResponseCard card, int exp)
    {
        if (data.Find<KvMasterCard>(card.cardId) is not { } master) return;
        int highest = master.CalcMaxLevel(card.limitBreakingsCount);
        var scale = data.Rows<KvMasterCardLevel>()
            .Where(row => row.rarity == master.rarity && row.categoryId == master.categoryId && row.level <= highest).ToList();
        if (scale.Count == 0) return;
        card.exp = Math.Max(card.exp, Math.Min(card.exp + exp, scale.Max(row => row.exp)));
        card.level = Reached(scale, card.exp)!.level;
    }

    /// <summary>What a finished quest or live leaves with the player and the cards that did it.</summary>
    public void Grow(Player player, IEnumerable<KvResponseCard> cards, int exp, int cardExp, int fans)
    {
        player.Exp += exp;
        foreach (var card in cards)
        {
            Grow(card, cardExp);
            player.FindIdol(data.IdolOf(card))!.fansCount += fans;
        }
    }

    private static T? Reached<T>(IEnumerable<T> scale, int exp) where T : KvMasterLevelBase =>
        scale.Where(row => row.exp <= exp).MaxBy(row => row.level);
}
