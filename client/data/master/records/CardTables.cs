namespace Troupe.Client;

/// <summary>A category of cards with its icon.</summary>
public class KvMasterCardCategories : KvMasterData
{
    /// <summary>"zorvi_way" for the cards of the agency way.</summary>
    public string label = "";

    /// <summary>Empty when the category has no icon.</summary>
    public string iconPath = "";

    private KvSpriteCache? mbrCachedSprite;

    public void LoadSprite(Action<Sprite?> callback) => (mbrCachedSprite = new KvSpriteCache(iconPath, true)).GetAsync(callback);

    public void Unload()
    {
        mbrCachedSprite?.Unload();
        mbrCachedSprite = null;
    }

    public bool HasIcon() => !string.IsNullOrEmpty(iconPath);

    public bool IsZorviWay() => label == "zorvi_way";
}

/// <summary>A level of the cards of one rarity and category.</summary>
public class KvMasterCardLevel : KvMasterLevelBase
{
    public int categoryId, rarity;

    public override int GetLevelType() => rarity;

    public override int GetCategoryId() => categoryId;
}

/// <summary>A live costume that a card brings.</summary>
public class KvMasterCardCharacterLiveCostume : KvMasterData
{
    public const string c_TYPE_NORMAL = "Card::CharacterLiveCostume::Normal";
    public const string c_TYPE_LOCKED = "Card::CharacterLiveCostume::Locked";

    /// <summary>The card's normal costume, or one that must be unlocked.</summary>
    public string type = "";

    public int cardId, characterLiveCostumeId, unlockItemId, unlockUponAcquisition;

    public bool DoUnlockUponAcquisition() => unlockUponAcquisition != 0;
}

/// <summary>The reward set of one limit break of a card.</summary>
public class KvMasterCardLimitBreakingCounts : KvMasterData
{
    public int cardId, limitBreakingsCount;

    /// <summary>Not 0 in the row for all breaks beyond the card's last one.</summary>
    public int isOverMaxLimitBreakingsCount;

    public int rewardSetId;

    public bool CheckIsOverMaxLimitBreakCount() => isOverMaxLimitBreakingsCount != 0;
}

/// <summary>One reward of a limit-break set.</summary>
public class KvMasterCardLimitBreakingCountRewards : KvMasterData
{
    public int rewardSetId, itemId;
    public string itemType = "";
    public int level = 1, quantity = 1;

    public KvMasterCardLimitBreakingCountRewards() { }

    /// <summary>A copy for adding up; it has no id of its own.</summary>
    public KvMasterCardLimitBreakingCountRewards(KvMasterCardLimitBreakingCountRewards source)
    {
        rewardSetId = source.rewardSetId;
        itemId = source.itemId;
        itemType = source.itemType;
        level = source.level;
        quantity = source.quantity;
    }
}

/// <summary>How a costume's talk on the home screen is laid out; the row's id is the costume's.</summary>
public class KvMasterCardTalkLayouts : KvMasterData
{
    public int layoutPattern, mainAlign;
    public string mainFaceArea = "";
    public int mainTop, mainRight, mainWordType, mainWordTop, mainWordRight;
    public int cutinWord1Type, cutinWord1Top, cutinWord1Right, cutinWord2Type, cutinWord2Top, cutinWord2Right;

    public Vector2 GetMainCutWordPosition() => new(mainWordRight, mainWordTop);

    public int GetMainCutWordType() => mainWordType;

    public List<Vector2> GetCutinWordPositionList() =>
        [new(cutinWord1Right, cutinWord1Top), new(cutinWord2Right, cutinWord2Top)];

    public Vector2 GetSubCutinWordPosition(int sIndex) => GetCutinWordPositionList()[sIndex];

    public List<int> GetCutinWordTypeList() => [cutinWord1Type, cutinWord2Type];

    public int GetSubCutinWordType(int sIndex) => GetCutinWordTypeList()[sIndex];
}

/// <summary>Where a costume's picture stands in one position of a talk.</summary>
public class KvMasterCardCostumeTalkCutins : KvMasterData
{
    public int costumeId, cutinPattern, top, left;
    public float scale = 1;

    public Vector2 GetPosition() => new(left, top);

    public Vector2 GetScale() => new(scale);
}

/// <summary>From when the album shows a card.</summary>
public class KvMasterAlbumCards : KvMasterData
{
    public int cardId;
    public long startAt;
}
