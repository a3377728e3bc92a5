namespace Troupe.Client;

/// <summary>A pack of items for stones or another currency.</summary>
public class KvResponsePackageProduct
{
    public int id;
    public int priority;
    public string name = "";
    public string currencyType = "";
    public int currencyId; // 5: paid stones only
    public int price;
    public string imageBackgroundPath = "";
    public bool isImageOnly;
    public bool isInfinite; // sold without a limit
    public int purchaseLimitCount;
    public int purchasableCount;
    public long endAt;
    public KvResponsePackageItemSet itemSet = new();

    [NonSerialized] public Sprite? imageBackground;

    private KvSpriteCache? mbrBackgroundCache;

    public bool CanBuyOnlyPaidStone() => currencyId == (int)KvDef.ePOINT_TYPE.STONE_PAID;

    /// <summary>Paid stones look different from those that are given away.</summary>
    public Sprite? GetCurrencyIcon() => KvDef.SearchItemMajorTypeEnum(currencyType) == KvDef.eMAJOR_ITEM.POINT
        ? KvMasterManager.GetMasterDataSingle<KvMasterPoints>(currencyId)?.GetMiniIcon() : null;

    public bool IsSoldOut() => !isInfinite && purchasableCount < 1;

    /// <summary>Loads the background, if there is one, and calls back.</summary>
    public void LoadSprite(Action cbLoadCompleted) =>
        KvResponsePackageItemSet.Load(ref mbrBackgroundCache, imageBackgroundPath, sprite =>
        {
            imageBackground = sprite;
            cbLoadCompleted();
        });

    /// <summary>Loads the background and all pictures of the contents, then calls back once.</summary>
    public void LoadSpriteAll(Action cbLoadCompleted)
    {
        int pending = 2;
        itemSet.LoadSpriteAll(Count);
        LoadSprite(Count);

        void Count()
        {
            if (--pending == 0) cbLoadCompleted();
        }
    }

    public void UnloadSprite()
    {
        mbrBackgroundCache?.Unload();
        imageBackground = null;
    }
}

public class KvResponsePackageItemSet
{
    public string imagePath = "";
    public KvResponsePackageItem[] items = [];

    [NonSerialized] public Sprite? itemThumbnail;

    private KvSpriteCache? mbrThumbnailCache;

    /// <summary>Loads the set's picture, if there is one, and calls back.</summary>
    public void LoadSprite(Action cb) => Load(ref mbrThumbnailCache, imagePath, sprite =>
    {
        itemThumbnail = sprite;
        cb();
    });

    /// <summary>Loads the set's picture and those of its items, then calls back once.</summary>
    public void LoadSpriteAll(Action cb)
    {
        int pending = items.Length + 1;
        foreach (var item in items) item.LoadItemSprite(Count);
        LoadSprite(Count);

        void Count()
        {
            if (--pending == 0) cb();
        }
    }

    public void UnloadSprite()
    {
        mbrThumbnailCache?.Unload();
        itemThumbnail = null;
    }

    internal static void Load(ref KvSpriteCache? cache, string path, Action<Sprite?> loaded)
    {
        if (path.Length == 0) loaded(null);
        else (cache ??= new KvSpriteCache(path, true)).GetAsync(loaded);
    }
}

public class KvResponsePackageItem
{
    public int priority;
    public int itemId;
    public string itemType = "";
    public int level;
    public int quantity;
    public long endAt;

    [NonSerialized] public Sprite? itemSprite;

    public void LoadItemSprite(Action cb) => KvItemThumbnail.LoadSprite(itemId, itemType, sprite =>
    {
        itemSprite = sprite;
        cb();
    });

    public void UnloadSprite()
    {
        KvTextureGC.Destroy(itemSprite);
        itemSprite = null;
    }
}
