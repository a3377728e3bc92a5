namespace Troupe.Client;

/// <summary>A birthday event played on a board.</summary>
public class KvMasterBirthdaySugoroku : KvMasterData
{
    public int memorialCustomCardId;
    public string logoImagePath = "", bannerImagePath = "", storyPath = "";

    public IEnumerable<KvMasterBirthdaySugorokuMap> FindMaps() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMap>().Values.Where(x => x.birthdaySugorokuId == keyId);
}

/// <summary>A board of an event, for one idol.</summary>
public class KvMasterBirthdaySugorokuMap : KvMasterData
{
    public int birthdaySugorokuId, characterId, patternId, rewardPatternId;
    public string title = "";
    public int medalId;

    public KvMasterCharacter? FindMasterCharacter() => KvMasterManager.GetMasterDataSingle<KvMasterCharacter>(characterId);

    public KvMasterBirthdaySugorokuMapPattern? FindMapPattern() =>
        KvMasterManager.GetMasterDataSingle<KvMasterBirthdaySugorokuMapPattern>(patternId);

    public KvMasterBirthdaySugorokuMapRewardPattern? FindRewardPattern() =>
        KvMasterManager.GetMasterDataSingle<KvMasterBirthdaySugorokuMapRewardPattern>(rewardPatternId);
}

/// <summary>A layout of a board: numbered cells joined by routes.</summary>
public class KvMasterBirthdaySugorokuMapPattern : KvMasterData
{
    public IEnumerable<KvMasterBirthdaySugorokuMapPatternRoute> FindRoutes() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMapPatternRoute>().Values.Where(x => x.mapPatternId == keyId);
}

/// <summary>A cell of a layout.</summary>
public class KvMasterBirthdaySugorokuMapPatternCell : KvMasterData
{
    public int mapPatternId, number, isStart, birthdaySugorokuCellId;

    public bool IsStartCell => isStart != 0;

    public KvMasterBirthdaySugorokuCell? FindSugorokuCell() =>
        KvMasterManager.GetMasterDataSingle<KvMasterBirthdaySugorokuCell>(birthdaySugorokuCellId);
}

/// <summary>A step from one cell of a layout to another. Asking for a cell that the layout lacks fails.</summary>
public class KvMasterBirthdaySugorokuMapPatternRoute : KvMasterData
{
    public int mapPatternId, currentNumber, nextNumber;

    public KvMasterBirthdaySugorokuMapPatternCell FindCurrentCell() => FindCell(currentNumber);

    public KvMasterBirthdaySugorokuMapPatternCell FindNextCell() => FindCell(nextNumber);

    public IEnumerable<KvMasterBirthdaySugorokuMapPatternCell> FindCells()
    {
        yield return FindCurrentCell();
        yield return FindNextCell();
    }

    private KvMasterBirthdaySugorokuMapPatternCell FindCell(int number) =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMapPatternCell>().Values
            .First(x => x.mapPatternId == mapPatternId && x.number == number);
}

/// <summary>A kind of cell.</summary>
public class KvMasterBirthdaySugorokuCell : KvMasterData
{
    public int kind, effectId;

    public Kv.Sugoroku.CellKind Kind => (Kv.Sugoroku.CellKind)kind;
}

/// <summary>What an idol who attends gives after some laps.</summary>
public class KvMasterBirthdaySugorokuCharacterReward : KvMasterData
{
    public int characterId, lapsLevel, itemId;
    public string itemType = "";
    public int quantity, level;
}

/// <summary>A set of point rewards of a board.</summary>
public class KvMasterBirthdaySugorokuMapRewardPattern : KvMasterData
{
    public IEnumerable<KvMasterBirthdaySugorokuMapPoint> FindPoints() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMapPoint>().Values.Where(x => x.rewardPatternId == keyId);

    public IEnumerable<KvMasterBirthdaySugorokuMapIteratingPoint> FindIteratingPoints() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMapIteratingPoint>().Values.Where(x => x.rewardPatternId == keyId);

    /// <summary>
    /// The rows of a board's reward list: what is still to be had by rising points, the repeating rewards, then what is done.
    /// </summary>
    public IEnumerable<KvScreenEventRewardListScrollData> CreateRewardListScrollData(int mapId, int userPoint)
    {
        KvScreenEventRewardListRewardData Reward(int id, string type, int level, int quantity)
        {
            var (itemId, itemType) = KvMasterBirthdaySugorokuFlexibleItem.ConvertRewardData(mapId, id, type);
            return new(itemId, itemType, level, quantity);
        }

        KvScreenEventRewardListScrollData[] thresholds = [.. FindPoints().OrderBy(x => x.requiringPoint)
            .Select(x => new KvScreenEventRewardListScrollData
        {
            itemType = userPoint < x.requiringPoint ? KvEventRewardDataManager.eREWARDTYPE.POINT
                : KvEventRewardDataManager.eREWARDTYPE.POINTRECEIVED,
            requiringPoint = x.requiringPoint,
            rewards = [.. x.FindRewards().Select(x => Reward(x.itemId, x.itemType, x.level, x.quantity))],
        })];
        var repeating = FindIteratingPoints().Select(x => new KvScreenEventRewardListScrollData
        {
            itemType = KvEventRewardDataManager.eREWARDTYPE.ITERATINGPOINT,
            requiringPointMax = thresholds[^1].requiringPoint,
            iteratingPoint = x.iteratingPoint,
            rewards = [.. x.FindRewards().Select(x => Reward(x.itemId, x.itemType, x.level, x.quantity))],
        });
        return thresholds.Concat(repeating).OrderBy(x => x.itemType == KvEventRewardDataManager.eREWARDTYPE.POINTRECEIVED);
    }
}

/// <summary>A fixed threshold of points.</summary>
public class KvMasterBirthdaySugorokuMapPoint : KvMasterData
{
    public int rewardPatternId, requiringPoint = -1;

    public IEnumerable<KvMasterBirthdaySugorokuMapPointReward> FindRewards() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMapPointReward>().Values.Where(x => x.pointId == keyId);
}

/// <summary>A reward of a threshold.</summary>
public class KvMasterBirthdaySugorokuMapPointReward : KvMasterData
{
    public int pointId = -1, itemId = -1;
    public string itemType = "";
    public int level = 1, quantity = 1;
}

/// <summary>The step at which rewards repeat after the highest threshold.</summary>
public class KvMasterBirthdaySugorokuMapIteratingPoint : KvMasterData
{
    public int rewardPatternId, iteratingPoint;

    public IEnumerable<KvMasterBirthdaySugorokuMapIteratingPointReward> FindRewards() =>
        KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMapIteratingPointReward>().Values.Where(x => x.iteratingPointId == keyId);
}

/// <summary>A repeating reward.</summary>
public class KvMasterBirthdaySugorokuMapIteratingPointReward : KvMasterData
{
    public int iteratingPointId = -1, itemId = -1;
    public string itemType = "";
    public int level = 1, quantity = 1;
}

/// <summary>The real item behind a placeholder in the rewards of a board.</summary>
public class KvMasterBirthdaySugorokuFlexibleItem : KvMasterData
{
    public const string FlexibleItemType = "FlexibleItem";

    public int birthdaySugorokuMapId, flexibleItemId, itemId;
    public string itemType = "";

    /// <summary>What a reward really gives on a board; fails for a placeholder that the board doesn't fill.</summary>
    public static (int itemId, string itemType) ConvertRewardData(int mapId, int itemId, string itemType)
    {
        if (itemType != FlexibleItemType) return (itemId, itemType);
        var row = KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuFlexibleItem>().Values
            .First(x => x.birthdaySugorokuMapId == mapId && x.flexibleItemId == itemId);
        return (row.itemId, row.itemType);
    }
}

/// <summary>A picture of an idol's small figure for one day.</summary>
public class KvMasterBirthdayChibicharaAssets : KvMasterData
{
    public int characterId;
    public string imagePath = "";
    public long datetime;

    /// <summary>Today is the picture's day, in the game's time.</summary>
    public bool IsInTimeRange() => KvDef.ConvertUnixTimeToLocalTime(datetime).Date ==
        KvDef.ConvertUnixTimeToLocalTime(KvDef.GetCurrentClientTime()).Date;
}
