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
        .. Of(CustomItemType.Decoration,
            (9101, "お祝いの横断幕", "words f0718a HAPPY BIRTHDAY", 1), (9102, "三角旗", "garland f0718a", 2),
            (9103, "ももいろの風船", "balloons f0718a", 2), (9104, "ハート", "heart f0718a", 5), (9105, "お星さま", "twinkle ffd35a", 5),
            (9106, "大きなリボン", "bow ea5f9c", 0), (9107, "そらいろの風船", "balloons 5b9ff0", 0), (9108, "おめでとう", "words 2fb3bd おめでとう！", 0),
            (9109, "ありがとう", "words a99be6 ありがとう", 0), (9110, "ひなぎく", "flower fffdf8", 0), (9111, "コスモス", "flower ff9ec4", 0),
            (9112, "王冠", "crown ffd35a", 0), (9113, "わた雲", "cloud ffffff", 0)),
        .. Of(CustomItemType.Prop,
            (9201, "ホールケーキ", "cake ffb3c6", 1), (9202, "プレゼント", "gift 5fb3a8", 3), (9203, "花束", "bouquet ff9fb5", 1),
            (9204, "ティーカップ", "cup 7fc4d8", 0), (9205, "メガホン", "megaphone f5b83f", 0), (9206, "お手紙", "letter f0718a", 0),
            (9207, "レコード", "record a99be6", 0), (9208, "はちみつ飴", "candy ffb83f", 0), (9209, "応援の旗", "flag e0646c", 0),
            (9210, "サイコロ", "dice fffdf8", 0)),
        .. Of(CustomItemType.Effect,
            (9301, "紙ふぶき", "confetti f0718a", 2), (9302, "きらきら", "glints fff3c4", 2), (9303, "花ふぶき", "petals ffb3c6", 0),
            (9304, "しゃぼん玉", "bubbles 9fd6ff", 0), (9305, "ときめき", "hearts ff9dab", 0), (9306, "虹", "rainbow ffffff", 0),
            (9307, "スポットライト", "beam fff3c4", 0)),
    ];

    /// <summary>The id of an idol with one of her six faces. The first is the player's as soon as they have met.</summary>
    public static int OfIdol(int idolId, Expression face = Expression.Normal1) => idolId * 10 + (face - Expression.Normal1);

    private static IEnumerable<Piece> Of(CustomItemType kind, params (int Id, string Name, string Motif, int Starter)[] pieces) =>
        pieces.Select(x => new Piece(x.Id, kind, x.Name, x.Motif, x.Starter));
}
