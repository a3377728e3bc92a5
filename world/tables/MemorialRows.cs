/*
 * Builds the rows for keepsakes: their categories, fronts and backs, the pieces for composing one,
 * and the message for sharing. All lists them by hand through small helpers that fill in the
 * columns which keepsakes have in common, and adds two faces for each idol. Picture paths follow
 * from the ids, so a new keepsake needs pictures under its number. Examine checks the links
 * between the rows and then the pictures.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using static Troupe.Client.KvMasterCharacter;

namespace Troupe.World.Tables;

/// <summary>Keepsakes: one that everybody gets, one for coins, one that players compose, and the pieces for it.</summary>
internal sealed class MemorialRows : IRows
{
    /// <summary>
    /// Shared is the id of the one share message, and Composed the keepsake that has a custom card
    /// in place of an ordinary one. Pieces is added to the numbers of general pieces to keep them
    /// clear of the idols' faces.
    /// </summary>
    private const int Shared = 1, Composed = 3, Pieces = 9000;

    /// <summary>
    /// The first keepsake has price 0 and so no start, while the second costs 30 coins and starts
    /// with Eras.Opening. Each keepsake needs a card or a custom card beside it, joined by
    /// memorialId.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        Category(1, "開幕の記念"), Category(2, "手づくり"),
        Memorial(1, 1, "はじめての集合写真"), Card(1, Pictures.Memorial("back", 1), price: 0),
        Memorial(2, 1, "楽屋の落書き帳"), Card(2, "", price: 30),
        Memorial(Composed, 2, "わたしの一枚"),
        new KvMasterMemorialCustomCard { memorialId = Composed, defaultLayout = "{}", imagePath = Pictures.Memorial("front", Composed) },
        .. Roster.Idols.SelectMany(PiecesOf),
        Piece(1, "Decoration", "紙ふぶき"), Piece(2, "Prop", "花束"), Piece(3, "Effect", "スポットライト"),
        new KvMasterShareMessages { keyId = Shared, message = "わたしの一座を見てください！ #Troupe", copyRightPosition = "right" },
    ];

    /// <summary>
    /// The id also serves as the priority and as the picture's number.
    /// </summary>
    private static KvMasterMemorialCategory Category(int id, string title) =>
        new() { keyId = id, title = title, priority = id, imagePath = Pictures.Memorial("category", id), isDisplayedAlways = 1 };

    /// <summary>
    /// The thumbnail is shown as the reward too, so a keepsake needs two pictures here, a front and
    /// a thumbnail.
    /// </summary>
    private static KvMasterMemorial Memorial(int id, int category, string title) => new()
    {
        keyId = id, categoryId = category, title = title, priority = id,
        frontImagePath = Pictures.Memorial("front", id), frontShareMessageId = Shared,
        thumbnailImagePath = Pictures.Memorial("thumbnail", id), rewardImagePath = Pictures.Memorial("thumbnail", id),
    };

    /// <param name="price">In coins; 0 for one that cannot be bought.</param>
    private static KvMasterMemorialCard Card(int memorial, string back, int price) => new()
    {
        memorialId = memorial, backImagePath = back, startAt = price > 0 ? Eras.Opening : 0,
        currencyType = "Item", currencyId = (int)KvDef.eITEM_TYPE.TRADE_COIN, requiredQuantity = price,
        commentCount = 1, commentTitle = "ひとこと", defaultComment1 = "これからもよろしく！", commentPositionTop = -180,
        backShareMessageId = Shared, releaseDialogShareMessageId = Shared, displayInReleaseDialog = 1,
    };

    /// <summary>
    /// The numbers 0 and 1 become the last digit of the piece's id. Another face needs a number of
    /// its own, up to 9.
    /// </summary>
    private static IEnumerable<KvMasterMemorialCustomItem> PiecesOf(Idol idol) =>
    [
        Face(idol, 0, KvMasterMemorialCustomItem.Expression.Normal1, eSPRITE_TYPE.STANDING, eSPRITE_TYPE.THUMBNAIL_NORMAL),
        Face(idol, 1, KvMasterMemorialCustomItem.Expression.Enjoy, eSPRITE_TYPE.STANDING_SMILE, eSPRITE_TYPE.THUMBNAIL_GOOD),
    ];

    /// <summary>
    /// Idol 12 has the pieces 120 and 121. The face is stored as the category, which the general
    /// pieces leave unset.
    /// </summary>
    private static KvMasterMemorialCustomItem Face(Idol idol, int number, KvMasterMemorialCustomItem.Expression face, eSPRITE_TYPE picture,
        eSPRITE_TYPE thumbnail)
    {
        // This row goes into no table. It only lends its id to the client's own method for paths,
        // so the faces use the idol's sprites and need no pictures of their own.
        var pictures = new KvMasterCharacter { keyId = idol.Id };
        return new()
        {
            keyId = idol.Id * 10 + number, priority = idol.Id * 10 + number, type = "Memorial::CustomItem::Idol", category = (int)face,
            characterId = idol.Id, name = idol.Name, imagePath = pictures.GenerateSpriteAssetPath(picture),
            thumbnailImagePath = pictures.GenerateSpriteAssetPath(thumbnail),
        };
    }

    /// <summary>
    /// Number 1 becomes id 9001. One picture serves as both image and thumbnail.
    /// </summary>
    private static KvMasterMemorialCustomItem Piece(int number, string kind, string name) => new()
    {
        keyId = Pieces + number, type = "Memorial::CustomItem::" + kind, name = name, priority = Pieces + number,
        imagePath = Pictures.Memorial("piece", number), thumbnailImagePath = Pictures.Memorial("piece", number),
    };

    /// <summary>
    /// Rows are checked before pictures: keepsakes against categories and share messages, both
    /// sorts of card against keepsakes.
    /// </summary>
    public void Examine(Check check)
    {
        check.Row<KvMasterMemorial, KvMasterMemorialCategory>(x => x.categoryId);
        check.Row<KvMasterMemorial, KvMasterShareMessages>(x => x.frontShareMessageId, optional: true);
        check.Row<KvMasterMemorialCard, KvMasterMemorial>(x => x.memorialId);
        check.Row<KvMasterMemorialCustomCard, KvMasterMemorial>(x => x.memorialId);
        check.Pictures<KvMasterMemorialCategory>(x => [x.imagePath]);
        check.Pictures<KvMasterMemorial>(x => [x.frontImagePath, x.thumbnailImagePath, x.rewardImagePath]);
        check.Pictures<KvMasterMemorialCard>(x => [x.backImagePath]);
        check.Pictures<KvMasterMemorialCustomCard>(x => [x.imagePath]);
        check.Pictures<KvMasterMemorialCustomItem>(x => [x.imagePath, x.thumbnailImagePath]);
    }
}
