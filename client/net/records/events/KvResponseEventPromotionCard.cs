namespace Troupe.Client;

/// <summary>One card of an event promotion. A card that the database lacks has neither costumes nor pictures.</summary>
public class KvResponseEventPromotionCard
{
    public int id; // in the master data
    public int priority;
    public bool isPickup;
    public string labelImagePath = ""; // may be empty

    private KvMasterCard? mbrMasterCard;
    private KvMasterCardCostume? mbrMasterBeforeCardCostume;
    private KvMasterCardCostume? mbrMasterAfterCardCostume;
    private KvSpriteCache? mbrRewardLabelImage;

    /// <summary>Looks the card and its costumes up; what the next operations return is empty before.</summary>
    public void LoadMasterData()
    {
        mbrMasterCard = KvMasterManager.GetMasterDataSingle<KvMasterCard>(id);
        if (mbrMasterCard is null) return;
        mbrMasterBeforeCardCostume = KvDef.GetCardCostumeFromMasterCard(mbrMasterCard, KvDef.eCHANGE_STATE.NOT_CHANGE);
        mbrMasterAfterCardCostume = KvDef.GetCardCostumeFromMasterCard(mbrMasterCard, KvDef.eCHANGE_STATE.CHANGE);
    }

    public KvMasterCard? GetMasterCard() => mbrMasterCard;

    public KvMasterCardCostume? GetBeforeCardCostume() => mbrMasterBeforeCardCostume;

    public KvMasterCardCostume? GetAfterCardCotume() => mbrMasterAfterCardCostume;

    /// <summary>Calls back at once, without a picture, when there is none.</summary>
    public void GetRewardLabelImage(Action<Sprite?> callback) =>
        KvResponseEventPromotion.LoadOptional(ref mbrRewardLabelImage, labelImagePath, callback);

    public void UnloadSprite()
    {
        mbrMasterBeforeCardCostume?.UnloadAllSprites();
        mbrMasterAfterCardCostume?.UnloadAllSprites();
        mbrRewardLabelImage?.Unload();
    }
}
