using Troupe.Client;
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.World;

/// <summary>Something to place on a composed memorial, other than an idol. A reward names it by <see cref="ItemType"/> and id.</summary>
/// <param name="Motif">What <c>PieceArt</c> draws, and in which colour.</param>
/// <param name="Starter">So many come with a player's first composed memorial.</param>
public sealed record Piece(int Id, CustomItemType Kind, string Name, string Motif, int Starter = 0)
{
    public const string ItemType = KvMasterMemorialCustomItem.ItemType;

    public static IReadOnlyList<Piece> All { get; } =
    [
        .. Of(9100, CustomItemType.Decoration,
            ("お祝いの横断幕", "words f0718a HAPPY BIRTHDAY", 1), ("三角旗", "garland f0718a", 2), ("ももいろの風船", "balloons f0718a", 2),
            ("ハート", "heart f0718a", 5), ("お星さま", "twinkle ffd35a", 5), ("大きなリボン", "bow ea5f9c", 0), ("そらいろの風船", "balloons 5b9ff0", 0),
            ("おめでとう", "words 2fb3bd おめでとう！", 0), ("ありがとう", "words a99be6 ありがとう", 0), ("ひなぎく", "flower fffdf8", 0),
            ("コスモス", "flower ff9ec4", 0), ("王冠", "crown ffd35a", 0), ("わた雲", "cloud ffffff", 0)),
        .. Of(9200, CustomItemType.Prop,
            ("ホールケーキ", "cake ffb3c6", 1), ("プレゼント", "gift 5fb3a8", 3), ("花束", "bouquet ff9fb5", 1), ("ティーカップ", "cup 7fc4d8", 0),
            ("メガホン", "megaphone f5b83f", 0), ("お手紙", "letter f0718a", 0), ("レコード", "record a99be6", 0), ("はちみつ飴", "candy ffb83f", 0),
            ("応援の旗", "flag e0646c", 0), ("サイコロ", "dice fffdf8", 0)),
        .. Of(9300, CustomItemType.Effect,
            ("紙ふぶき", "confetti f0718a", 2), ("きらきら", "glints fff3c4", 2), ("花ふぶき", "petals ffb3c6", 0), ("しゃぼん玉", "bubbles 9fd6ff", 0),
            ("ときめき", "hearts ff9dab", 0), ("虹", "rainbow ffffff", 0), ("スポットライト", "beam fff3c4", 0)),
    ];

    /// <summary>The id of an idol with one of her six faces. The first is the player's as soon as they have met.</summary>
    public static int OfIdol(int idolId, Expression face = Expression.Normal1) => idolId * 10 + (face - Expression.Normal1);

    private static IEnumerable<Piece> Of(int block, CustomItemType kind, params (string Name, string Motif, int Starter)[] pieces) =>
        pieces.Select((x, i) => new Piece(block + 1 + i, kind, x.Name, x.Motif, x.Starter));
}
