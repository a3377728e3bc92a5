/*
 * Builds the master data rows for memorials and states which links and pictures must exist. All
 * joins categories, cards, mounts and placeable pieces; the two RowsOf methods turn one card or
 * mount into several linked rows. The links rest on arithmetic with ids: a memorial's front
 * posting has ten times its id, and a card's back posting one more. Picture paths come from
 * Pictures.Memorial with the same kinds and ids that KeepsakePictures and PiecePictures use.
 * Examine then names the columns to be checked against other tables and the pictures.
 */
using System.Numerics;
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.World.Tables;

/// <summary>Memorial cards, the grounds of those that players compose, the pieces for them, and what is posted with each.</summary>
internal sealed class MemorialRows : IRows
{
    /// <summary>
    /// The order counts: the first entry gets priority 1000, the next 999. KeepsakePictures draws a
    /// cover for each entry.
    /// </summary>
    public static readonly (Keepsake.Shelf Shelf, string Title)[] Categories =
    [
        (Keepsake.Shelf.Opening, "開幕の記念"), (Keepsake.Shelf.Units, "ユニットの思い出"), (Keepsake.Shelf.Stories, "とっておきの一話"),
        (Keepsake.Shelf.Birthdays, "お誕生日"), (Keepsake.Shelf.Composed, "手づくり"),
    ];

    /// <summary>
    /// PiecePictures reads this list too, so a face added here gets both row and picture.
    /// Piece.OfIdol adds the distance from Normal1 to ten times the idol's id, so that distance
    /// must stay from 0 to 9, or two idols would share ids.
    /// </summary>
    public static readonly (Expression Face, string Name)[] Faces =
    [
        (Expression.Normal1, "いつもの顔"), (Expression.Normal2, "ごきげん"), (Expression.Enjoy, "にっこり"), (Expression.Surprise, "びっくり"),
        (Expression.Wink, "ウインク"), (Expression.Zorvi, "ステージ"),
    ];

    private const int Top = 1000;

    public IEnumerable<KvMasterData> All() =>
    [
        .. Categories.Select((x, i) => new KvMasterMemorialCategory
        {
            keyId = (int)x.Shelf, title = x.Title, priority = Top - i, imagePath = Pictures.Memorial("category", (int)x.Shelf),
            isDisplayedAlways = 1,
        }),
        .. Keepsake.All.SelectMany(RowsOf), .. Mount.All.SelectMany(RowsOf),
        .. from idol in Roster.Idols
           from x in Faces
           select Row(Piece.OfIdol(idol.Id, x.Face), CustomItemType.Idol, $"{idol.Name}（{x.Name}）", idol.Id, x.Face),
        .. Piece.All.Select(piece => Row(piece.Id, piece.Kind, piece.Name)),
    ];

    private static IEnumerable<KvMasterData> RowsOf(Keepsake card)
    {
        int id = card.Id;
        var lead = Roster.Idol(card.Idols[0]);
        bool hasBack = card.Letter != "";
        var memorial = Memorial(id, card.Category, card.Title);
        // Set here and not in Memorial, because a mount has no lead to speak and leaves the column
        // at its default.
        memorial.frontWordId = WordRows.WordOf(lead, card.Line);
        yield return memorial;
        // The id must equal the frontShareMessageId that Memorial sets. Card 7 has posting 70 for
        // the front and, if it has a letter, 71 for the back.
        yield return Posting(id * 10, memorial.frontImagePath, "right");
        if (hasBack) yield return Posting(id * 10 + 1, Pictures.Memorial("back", id), "left");
        // Without a letter the back's path is empty and its ids are 0. Without a price the start
        // is 0 and the currency columns are empty or 0. The front is spoken by the first idol, the
        // back by the last.
        yield return new KvMasterMemorialCard
        {
            keyId = id, memorialId = id, moviePath = card.Movie, releaseDialogShareMessageId = id * 10,
            displayInReleaseDialog = card.Category == Keepsake.Shelf.Birthdays ? 0 : 1,
            backImagePath = hasBack ? Pictures.Memorial("back", id) : "", backShareMessageId = hasBack ? id * 10 + 1 : 0,
            backWordId = hasBack ? WordRows.WordOf(Roster.Idol(card.Idols[^1]), "dream") : 0,
            startAt = card.Price is null ? 0 : Eras.Opening,
            currencyType = card.Price?.Type ?? "", currencyId = card.Price?.Id ?? 0, requiredQuantity = card.Price?.Quantity ?? 0,
            commentCount = id == Keepsake.First ? 2 : 0, commentTitle = "みんなへのひとこと", commentLength = 16,
            commentPositionRight = 0, commentPositionTop = -140, profileNamePositionRight = 330, profileNamePositionTop = -252,
        };
    }

    /// <summary>
    /// Mount 1 becomes memorial 51, posting 510 and custom card 1. The default layout uses two of
    /// piece 9102 and one each of 9101 and 9201, which is just their Starter count in Piece.All;
    /// placing more would ask for pieces that a new player lacks.
    /// </summary>
    private static IEnumerable<KvMasterData> RowsOf(Mount mount) =>
    [
        Memorial(mount.MemorialId, Keepsake.Shelf.Composed, mount.Title), Posting(mount.MemorialId * 10, "", ""),
        new KvMasterMemorialCustomCard
        {
            keyId = mount.Id, memorialId = mount.MemorialId, imagePath = Pictures.Background(mount.Place),
            defaultLayout = new KvCustomMemorialLayout
            {
                itemPlacements =
                [
                    Placed(9102, -400, 290, 8, 0.8f), Placed(9102, 400, 290, -8, 0.8f), Placed(9101, 0, 200, 0, 0.9f),
                    Placed(9201, 0, -180, 0, 0.7f),
                ],
            }.ToJsonText(),
        },
    ];

    /// <summary>
    /// The id must be one from Piece.All. It ends up inside JSON text, while Examine looks at
    /// columns.
    /// </summary>
    private static KvCustomMemorialItemPlacement Placed(int piece, float x, float y, float angle, float scale) =>
        new() { customItemId = piece, position = new(x, y), angle = angle, scale = new Vector2(scale) };

    /// <summary>
    /// Whoever calls this must also yield a Posting with id * 10. Composed memorials have no
    /// "front" picture, so their thumbnail serves for both.
    /// </summary>
    private static KvMasterMemorial Memorial(int id, Keepsake.Shelf shelf, string title) => new()
    {
        keyId = id, categoryId = (int)shelf, title = title, priority = Top - id, frontShareMessageId = id * 10,
        frontImagePath = Pictures.Memorial(shelf == Keepsake.Shelf.Composed ? "thumbnail" : "front", id),
        thumbnailImagePath = Pictures.Memorial("thumbnail", id), rewardImagePath = Pictures.Memorial("reward", id),
    };

    /// <summary>
    /// An empty picture marks a composed memorial and selects its message. The other message is not
    /// an interpolated string: the braces stay in the text as they are.
    /// </summary>
    private static KvMasterShareMessages Posting(int id, string picture, string notice) => new()
    {
        keyId = id, imagePath = picture, copyRightPosition = notice,
        message = picture == "" ? "わたしだけの一枚ができました！ #Troupe" : "思い出の一枚「{memorial_cards.title}」 #Troupe",
    };

    /// <summary>
    /// Things other than idols leave idol and face out, which gives 0 for the character and the
    /// default face's number for the category. Lower ids get higher priority: 120 gives 9880, 9307
    /// gives 693.
    /// </summary>
    private static KvMasterMemorialCustomItem Row(int id, CustomItemType kind, string name, int idol = 0, Expression face = default) =>
        new()
        {
            keyId = id, type = $"{Piece.ItemType}::{kind}", name = name, priority = 10_000 - id, characterId = idol, category = (int)face,
            imagePath = Pictures.Memorial("piece", id), thumbnailImagePath = Pictures.Memorial("piece", id),
        };

    /// <summary>
    /// The optional links include columns that may stay unset, such as the back posting of a card
    /// without a letter.
    /// </summary>
    public void Examine(Check check)
    {
        check.Row<KvMasterMemorial, KvMasterMemorialCategory>(x => x.categoryId);
        check.Row<KvMasterMemorial, KvMasterShareMessages>(x => x.frontShareMessageId, optional: true);
        check.Row<KvMasterMemorial, KvMasterWords>(x => x.frontWordId, optional: true);
        check.Row<KvMasterMemorialCard, KvMasterMemorial>(x => x.memorialId);
        check.Row<KvMasterMemorialCard, KvMasterShareMessages>(x => x.backShareMessageId, optional: true);
        // The drama is no column of the row, so it is looked up on the card. First finds one
        // because RowsOf takes keyId from the same list.
        check.Row<KvMasterMemorialCard, KvMasterDrama>(x => Keepsake.All.First(card => card.Id == x.keyId).DramaId, optional: true);
        check.Row<KvMasterMemorialCustomCard, KvMasterMemorial>(x => x.memorialId);
        check.Pictures<KvMasterMemorialCategory>(x => [x.imagePath]);
        check.Pictures<KvMasterMemorial>(x => [x.frontImagePath, x.thumbnailImagePath, x.rewardImagePath]);
        check.Pictures<KvMasterMemorialCard>(x => [x.backImagePath]);
        check.Pictures<KvMasterMemorialCustomCard>(x => [x.imagePath]);
        check.Pictures<KvMasterMemorialCustomItem>(x => [x.imagePath, x.thumbnailImagePath]);
    }
}
