using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>
/// Memorial cards, fixed and composed, and the pieces for the latter. A player has each card once, so its id among her things is
/// that of its master row. The client asks for all of it anew whenever it shows any, so nothing needs the present box.
/// </summary>
internal sealed class Memorials(GameData data, Wallet wallet)
{
    /// <summary>Hands over a card or pieces; false for any other kind of thing. A second copy of a card changes nothing.</summary>
    public static bool TryGive(Player player, string itemType, int itemId, int quantity = 1)
    {
        if (itemType == Keepsake.ItemType) player.MemorialCards.TryAdd(itemId, []);
        else if (itemType == Piece.ItemType) player.MemorialPieces[itemId] = player.MemorialPieces.GetValueOrDefault(itemId) + quantity;
        else return false;
        return true;
    }

    /// <summary>The player's card on a <see cref="Mount"/>; a new one has the default layout, and the first brings pieces.</summary>
    public KvResponseCustomCard Compose(Player player, int customCardId)
    {
        if (player.CustomMemorials.Count == 0)
            foreach (var piece in Piece.All.Where(piece => piece.Starter > 0)) TryGive(player, Piece.ItemType, piece.Id, piece.Starter);
        player.CustomMemorials.TryAdd(customCardId, data.Table<KvMasterMemorialCustomCard>()[customCardId].defaultLayout);
        return new() { id = customCardId, customCardId = customCardId };
    }

    /// <summary>How many of a piece the player may place. Whoever has met an idol has her plain face.</summary>
    public int Held(Player player, int pieceId) => Math.Max(player.MemorialPieces.GetValueOrDefault(pieceId),
        data.Find<KvMasterMemorialCustomItem>(pieceId)?.characterId is > 0 and var idol
        && pieceId == Piece.OfIdol(idol) && player.FindIdol(idol) is not null ? 1 : 0);

    [Serves(MEMORIAL_CARDS)]
    public KvResponseMemorialCards List(Visit visit)
    {
        var answer = new KvResponseMemorialCards();
        answer.user.memorial.cards =
            [.. CardsOf(visit.Player).Select(x => new KvResponseMemorialCard { id = x.Key, memorialCardId = x.Key, comments = x.Value })];
        answer.user.memorial.customCards = [.. visit.Player.CustomMemorials.Keys.Select(id => new KvResponseCustomCard
        {
            id = id, customCardId = id,
        })];
        return answer;
    }

    [Serves(RELEASE_MEMORIAL_CARDS)]
    public KvResponseReleaseMemorialCard Release(Visit visit, KvRequestReleaseMemorialCard request)
    {
        var player = visit.Player;
        int id = request.memorialCardId;
        var answer = new KvResponseReleaseMemorialCard();
        if (data.Find<KvMasterMemorialCard>(id) is not { startAt: not 0 } card || visit.Now < card.startAt)
            throw Refusal.Decline("解放できないメモリアルです。");
        if (!CardsOf(player).TryAdd(id, [])) throw Refusal.Decline("すでに解放されています。");
        wallet.Pay(visit, card.currencyType, card.currencyId, card.requiredQuantity);

        answer.user.memorial.card = new() { id = id, memorialCardId = id };
        if (KvDef.SearchItemMajorTypeEnum(card.currencyType) == KvDef.eMAJOR_ITEM.POINT)
            answer.user.point = new(card.currencyId, (int)wallet.Held(visit, card.currencyType, card.currencyId));
        else answer.user.item = player.Items.Find(stack => stack.itemId == card.currencyId) ?? new();
        return answer;
    }

    /// <summary>The client sends a line for each of its fields, also for those that the card does not offer.</summary>
    [Serves(MEMORIAL_CARD_COMMENT)]
    public KvResponseNull Comment(Visit visit, KvRequestMemorialComment request)
    {
        if (data.Find<KvMasterMemorialCard>(request.id) is not { commentCount: > 0 } card || !CardsOf(visit.Player).ContainsKey(request.id))
            throw Refusal.Decline("このメモリアルには書きこめません。");
        if (request.comments.Where((line, i) => line.Length > (i < card.commentCount ? card.commentLength : 0) || line.Any(char.IsControl))
            .Any()) throw Refusal.Decline("この内容は書きこめません。");
        visit.Player.MemorialCards[request.id] = [.. request.comments.Take(card.commentCount)];
        return new();
    }

    [Serves(CUSTOM_MEMORIAL_EDIT)]
    public KvResponseCustomMemorialEdit Edit(Visit visit, KvRequestCustomMemorialEdit request) =>
        new() { user = Show(visit.Player, request.id) };

    [Serves(CUSTOM_MEMORIAL_BROWSE)]
    public KvResponseCustomMemorialBrowse Browse(Visit visit, KvRequestCustomMemorialEdit request) =>
        new() { user = Show(visit.Player, request.id) };

    [Serves(CUSTOM_MEMORIAL_SAVE)]
    public KvResponseNull Save(Visit visit, KvRequestCustomMemorialSave request)
    {
        var player = visit.Player;
        LayoutOf(player, request.id);
        if (KvCustomMemorialLayout.Parse(request.layout) is not { } layout) throw Refusal.Decline("配置を読みとれませんでした。");
        if (layout.itemPlacements.CountBy(placed => placed.customItemId).Any(used => used.Value > Held(player, used.Key)))
            throw Refusal.Decline("持っていないパーツが置かれています。");
        player.CustomMemorials[request.id] = request.layout;
        return new();
    }

    private static Dictionary<int, string[]> CardsOf(Player player)
    {
        player.MemorialCards.TryAdd(Keepsake.First, []);
        return player.MemorialCards;
    }

    private static string LayoutOf(Player player, int id) =>
        player.CustomMemorials.GetValueOrDefault(id) ?? throw Refusal.ToTitle("このメモリアルは持っていません。");

    /// <summary>Pieces that the player lacks are listed too: the editor shows their silhouettes.</summary>
    private KvResponseUserCustomMemorial Show(Player player, int id)
    {
        var shown = new KvResponseUserCustomMemorial();
        shown.memorial.customCard = new()
        {
            id = id, customCardId = id, layout = LayoutOf(player, id),
            customItems = [.. data.Table<KvMasterMemorialCustomItem>().Keys.Select(x => new KvResponseCustomItem(x, x, Held(player, x)))],
        };
        return shown;
    }
}
