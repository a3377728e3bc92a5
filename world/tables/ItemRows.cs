/*
 * Builds the rows for items, points, medals, player levels and the rewards of limit breaks. Items
 * come from a text table that is read once into a static list, which All completes with priorities
 * and Types reads for its distinct types. Points follow the client's enum, medals follow
 * Honour.All, and levels and break rewards are computed. The reward set of the levels is supplied
 * by MissionRows, and Examine checks that it is there.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>Items, points, medals and the player's levels.</summary>
internal sealed class ItemRows : IRows
{
    public const string Memo = "Item::Memo";

    private const int AllHeld = 99_999, MostPoints = 9_999_999, PlayerLevels = 100;

    /// <summary>
    /// The columns are id, name, type, value, category and description. The category must be the
    /// name of a member of the client's enum, or parsing throws.
    /// </summary>
    private static readonly List<KvMasterItems> Items = TextTable.Read("tables/items", f => new KvMasterItems
    {
        keyId = int.Parse(f[0]), name = f[1], type = f[2], value = int.Parse(f[3]), description = f[5],
        category = (int)Enum.Parse<KvDef.eITEM_CATEGORY>(f[4]), imagePath = Pictures.Item(int.Parse(f[0])), possessionLimit = AllHeld,
        linkTo = LinkOf(f[2]),
    });

    /// <summary>
    /// The item's id for a rarity: the one numbered 2 has 50,002. The table of items needs a row
    /// under each such id.
    /// </summary>
    public static int LimitBreak(Rarity rarity) => 50_000 + (int)rarity;

    public static IEnumerable<string> Types => Items.Select(x => x.type).Distinct();

    /// <summary>Where an item of that type is spent; empty when it has no place of its own.</summary>
    private static string LinkOf(string type) => type switch
    {
        KvMasterItems.c_TypePremiumCoin =>
            $"{HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.EXCHANGE)}?category_id={ExchangeRows.StubCategory}",
        "Item::TradeCoin" => $"{HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.EXCHANGE)}?category_id={ExchangeRows.CoinCategory}",
        KvMasterItems.c_TypeGashaTicket => HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.GASHA),
        "Item::LimitBreaking" => HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.IDOL_LIST),
        "Item::VoteTicket" => HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE),
        "Item::SupportTicket" => "dialog:Dialog/DialogInputSupportProducerName",
        _ => "",
    };

    /// <summary>
    /// Experience starts at 0 for level 1, then 120 and 360 for levels 2 and 3. Halves are dropped
    /// for friends, so level 1 allows 20 and level 3 allows 21. A medal without a measure goes into
    /// category 1, and a higher medal id means a lower priority.
    /// </summary>
    public IEnumerable<KvMasterData> All()
    {
        // Priority follows the order of the table. The rows are shared, but a further call writes
        // the same numbers again.
        for (int i = 0; i < Items.Count; i++) Items[i].priority = i + 1;
        return
        [
            .. Items,
            .. Enum.GetValues<KvDef.ePOINT_TYPE>().Select(x => new KvMasterPoints
            {
                keyId = (int)x, type = "Point", imagePath = Pictures.Point((int)x),
                possessionLimit = x == KvDef.ePOINT_TYPE.PRODUCE_POINT ? MostPoints : AllHeld,
            }),
            .. Honour.All.Select(x => new KvMasterMedals
            {
                keyId = x.Id, title = x.Title, releaseConditionText = x.Condition, unit = x.Unit, imagePath = Pictures.Medal(x.Id),
                category = x.Measure is null ? 1 : 0, animationLabel = x.Measure is null ? 1 : 0, priority = Honour.All.Count - x.Id,
            }),
            .. Enumerable.Range(1, PlayerLevels).Select(x => new KvMasterLevel
            {
                level = x, exp = 60 * x * (x - 1), apMax = 50 + x, friendsCountMax = 20 + x / 2, rewardSetId = MissionRows.LevelReward,
            }),
            .. BreakRewards(),
        ];
    }

    /// <summary>What limit breaks give: the sets are ten times the rarity and the number of the break, 9 for all further ones.</summary>
    private static IEnumerable<KvMasterData> BreakRewards() =>
        from rarity in Enum.GetValues<Rarity>()
        from count in new[] { 1, 2, 3, 4, 9 }
        select new KvMasterCardLimitBreakingCountRewards
        {
            // Rarity 2 at its third break gives set 23 with 25 times 3, so 75 coins. Set 29 counts
            // as a fourth break and gives 100.
            rewardSetId = (int)rarity * 10 + count, itemType = "Item", itemId = (int)KvDef.eITEM_TYPE.TRADE_COIN,
            quantity = (5 + 10 * (int)rarity) * Math.Min(count, 4),
        };

    public void Examine(Check check)
    {
        check.Thing<KvMasterCardLimitBreakingCountRewards>(x => x.itemType, x => x.itemId);
        check.Constant<KvMasterItems>(x => x.type);
        check.Set<KvMasterLevel, KvMasterMissionRewardItem>(x => x.rewardSetId, x => x.rewardSetId);
        // The small icon's path is made from the item's id by the client's format and stands in no
        // column, so it is asked for separately.
        foreach (var item in check.Data.Rows<KvMasterItems>())
            check.NeedPicture(item, string.Format(KvMasterItems.c_MinimumItemIconPath, item.keyId));
        check.Pictures<KvMasterItems>(x => [x.imagePath]);
        check.Pictures<KvMasterPoints>(x => [x.imagePath]);
        check.Pictures<KvMasterMedals>(x => [x.imagePath]);
    }
}
