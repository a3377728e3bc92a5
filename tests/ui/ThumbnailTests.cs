/*
 * Checks what an item thumbnail shows when pictures arrive late, out of order or not at all, and
 * how it changes between items and cards. The constructor puts in a sprite service that keeps each
 * callback until a test calls it, writes the master tables and then loads the thumbnail. Ids are
 * the places of the rows, so item 1 is the coin and item 2 the cake.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.DataTests;

namespace Troupe.Tests.UiTests;

public class ThumbnailTests : MasterTest
{
    /// <summary>Pictures that arrive when the test says so.</summary>
    private sealed class Pictures : KvSpriteService
    {
        /// <summary>
        /// Keyed by url, so a second request for the same picture replaces the first callback.
        /// </summary>
        public readonly Dictionary<string, Action<Sprite?>> Asked = [];

        public int RequestSprite(string url, Action<Sprite?> done, string screen = "", string folder = "", bool versions = true)
        {
            Asked[url] = done;
            return Asked.Count;
        }

        public int RequestSprites(
            List<string> url, Action<List<Sprite?>> done, string screen = "", string folder = "", bool versions = true) =>
            throw new NotSupportedException();

        public KvSpriteCache RequestSpriteCache(string path, bool versions = true) => new(path, versions);
    }

    private readonly Pictures pictures = new();
    private readonly KvItemThumbnail thumbnail;

    public ThumbnailTests()
    {
        // The type names have to be known before the template is loaded at the end of the
        // constructor.
        TypeNames.Add(typeof(KvDef).Assembly);
        KvServiceLocator.GetOrCreateInstance().pSpriteService = pictures;
        Write(new KvMasterItems { imagePath = "coin" }, new KvMasterItems { imagePath = "cake" });
        Write(new KvMasterCharacter { element = 2 });
        Write(new KvMasterCard { characterId = 1, rarity = (int)KvDef.eRARITY.SSR });
        Write(new KvMasterCardCostume { cardId = 1 });
        // Written without rows, so these tables exist but are empty.
        Write<KvMasterConst>();
        Write<KvMasterSpLessonMenus>();
        Write<KvMasterSpLessonCells>();
        Write<KvMasterCardCategories>();
        thumbnail = KvItemThumbnail.Load(new SceneObject());
    }

    [Fact]
    public void A_thumbnail_shows_the_item_asked_for_last()
    {
        var told = new List<string>();
        var coin = new Sprite(Texture.Single(1, 1));
        var cake = new Sprite(Texture.Single(1, 1));
        thumbnail.UpdateItem(1, KvDef.eMAJOR_ITEM.ITEM, () => told.Add("coin"));
        thumbnail.UpdateItem(2, "Item", () => told.Add("cake"));
        Assert.Empty(told);
        // The answers come in the opposite order. The late coin must not replace the cake's
        // picture, though its callback still runs, hence "cake coin".
        pictures.Asked["cake"](cake);
        pictures.Asked["coin"](coin);
        Assert.Equal((cake, "cake coin"), (thumbnail.imgThumbnail!.Sprite, string.Join(' ', told)));
        // No row has id 99, so the callback comes at once, with the picture for none.
        thumbnail.UpdateItem(99, KvDef.eMAJOR_ITEM.ITEM, () => told.Add("nothing"));
        Assert.Equal((thumbnail.spriteForNone, "nothing"), (thumbnail.imgThumbnail.Sprite, told[^1]));
    }

    [Fact]
    public void Cards_have_an_icon_of_their_own_and_no_quantity()
    {
        bool isThere = false;
        // The card's callback comes without any answer from the picture service. The thumbnail's
        // own image is switched off in favour of a face icon.
        thumbnail.UpdateItem(1, "Card", () => isThere = true);
        thumbnail.SetAndShowQuantity(3);
        Assert.True(isThere && thumbnail.IsCard() && !thumbnail.imgThumbnail!.Enabled);
        Assert.Null(thumbnail.GetBelow<KvItemQuantityText>());
        var icon = thumbnail.GetBelow<KvFaceIcon>()!;
        Assert.Equal(icon.rarityList[23], icon.imageRarity.Sprite);
        // A card that no table knows is answered all the same.
        isThere = false;
        KvItemThumbnail.LoadSprite(99, "Card", sprite => isThere = sprite is null);
        Assert.True(isThere);
        // The same thumbnail goes back to an item: the face icon must be gone and the quantity,
        // withheld from the card, appears.
        thumbnail.UpdateItem(1, "Item");
        thumbnail.SetAndShowQuantity(3);
        Assert.True(thumbnail.imgThumbnail!.Enabled);
        Assert.Null(thumbnail.GetBelow<KvFaceIcon>());
        Assert.Equal("×3", thumbnail.GetBelow<KvItemQuantityText>()!.txtQuantity!.Content);
    }

    [Fact]
    public void Rarities_are_laid_out_by_rarity_change_and_element() =>
        Assert.Equal([20, 23], new[] { false, true }.Select(changed => KvRarityIcon.CalcRarityIndex(1, changed)));
}
