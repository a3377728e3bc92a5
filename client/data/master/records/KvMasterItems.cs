namespace Troupe.Client;

/// <summary>An item that the player can hold.</summary>
public class KvMasterItems : KvMasterData
{
    public const string c_ItemTextureBasePath = "Texture/DummyItem/item_";
    public const string c_ConstType = "item_type";
    public const string c_ApRecovery = "Item::ApRecovery";
    public const string c_LpRecovery = "Item::LpRecovery";
    public const string c_TypeGashaTicket = "Item::GashaTicket";
    public const string c_TypePremiumCoin = "Item::PremiumCoin";
    public const string c_TypeRarityUpItem = "Item::RarityUp";
    public const string c_BitrhdayFever = "Item::FeverTicket";
    public const string c_AppealTimeTicket = "Item::AppealTicket";
    public const string c_IdolGiftItem = "Item::Gift";
    public const string c_MinimumItemIconPath = "99_System/01_UI/icon/item_{0}.png";

    public string name = "", description = "", type = "";

    /// <summary>What the item gives; a recovery item of value 0 refills the stamina whole.</summary>
    public int value;

    public string imagePath = "", linkTo = "";
    public int category, possessionLimit, priority, scheduleId;

    private KvSpriteCache? mbrCachedThumbnail, mbrCachedMinimumIcon;

    public int SearchID() => (int)keyId;

    public static KvMasterItems? FindMasterItem(int sItemId) => KvMasterManager.GetMasterDataSingle<KvMasterItems>(sItemId);

    public void GetSpriteIcon(Action<Sprite?> callback) =>
        (mbrCachedThumbnail ??= new KvSpriteCache(imagePath, true)).GetAsync(callback);

    public void GetSpriteIconMinimum(Action<Sprite?> callback) =>
        (mbrCachedMinimumIcon ??= new KvSpriteCache(string.Format(c_MinimumItemIconPath, keyId), true)).GetAsync(callback);

    public void UnloadSprite()
    {
        mbrCachedThumbnail?.Unload();
        mbrCachedMinimumIcon?.Unload();
    }

    public string GetSpritePath() => $"{c_ItemTextureBasePath}{keyId:00000}";

    public string GetSpriteFilePath() => GetSpritePath();

    /// <summary>The picture that ships with the game; null when there is none.</summary>
    public Sprite? GetSprite() => Resources.Load<Sprite>(GetSpritePath());

    /// <summary>The stamina that the item restores now; for other items their <see cref="value"/>.</summary>
    public int GetEffectValue()
    {
        if (value != 0 || type is not (c_ApRecovery or c_LpRecovery)) return value;
        var player = KvServiceLocator.GetOrCreateInstance().pUserDataService.GetUserDataCommon();
        return type == c_ApRecovery ? player.ApMax.Value - player.Ap.Value : player.LpMax.Value - player.Lp.Value;
    }

    /// <summary>The value of the constant named like the item's type; -1 when it is missing or no number.</summary>
    public int SearchConstValue() => KvMasterManager.GetConstNumber(type);
}
