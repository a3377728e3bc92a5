/*
 * Builds the master data of the cards, those of the roster and those of the agency way alike. All
 * gives the categories, then the rows of each card, then levels and limit-break conditions for
 * each pair of rarity and category, and last the effects of the performances. The rows refer to
 * each other by numbers computed from card, state, rarity and kind, so formulas such as EffectOf
 * have to agree wherever a row is made or pointed to. Examine goes through those references and
 * the pictures that the rows need.
 */
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>Cards: parameters, costumes, levels, limit breaks and what they do in a live.</summary>
internal sealed class CardRows : IRows
{
    public const int Ordinary = 1, OfTheAgencyWay = KvMasterCard.c_ZORVI_WAY_CATEGORY_ID, LimitBreaks = 4, LevelsOfABreak = 5;

    private static readonly string[] Parameters = ["ダンス", "ビジュアル", "ボーカル"];

    /// <summary>
    /// The state is the last digit: card 1203 in a state of value 2 has costume 12032. States must
    /// stay below 10, or the costumes of two cards could share a number.
    /// </summary>
    public static int CostumeOf(int card, KvDef.eCHANGE_STATE state) => card * 10 + (int)state;

    /// <summary>What stands under a card's two pictures.</summary>
    private static readonly Dictionary<int, string[]> Flavors =
        TextTable.Read("tables/flavors", f => (Card: int.Parse(f[0]), Texts: f[1..])).ToDictionary(x => x.Card, x => x.Texts);

    /// <summary>Those in which there is a picture of her.</summary>
    public static IEnumerable<KvDef.eCHANGE_STATE> StatesOf(Card card) =>
        card.Costumes.Select(costume => (KvDef.eCHANGE_STATE)costume);

    private static int CategoryOf(Card card) => WayCards.Holds(card.Id) ? OfTheAgencyWay : Ordinary;

    /// <summary>
    /// Sorted, because the position of a pair gives the id of its limit-break condition; a new pair
    /// in the middle shifts the ids after it.
    /// </summary>
    private static IEnumerable<(Rarity Rarity, int Category)> Kinds =>
        Roster.Cards.Concat(WayCards.All).Select(card => (card.Rarity, CategoryOf(card))).Distinct().Order();

    /// <summary>
    /// The limit before any break. Four breaks of five levels add 20, so an R card goes from 40 to
    /// 60, and All makes level rows up to that raised limit.
    /// </summary>
    private static int LevelMax(Rarity rarity) => rarity switch { Rarity.N => 20, Rarity.R => 40, Rarity.SR => 60, _ => 80 };

    public IEnumerable<KvMasterData> All() =>
    [
        new KvMasterCardCategories { keyId = Ordinary, label = "normal" },
        new KvMasterCardCategories
        {
            keyId = OfTheAgencyWay, label = "zorvi_way", iconPath = "99_System/01_UI/Card_category_icon/label_way_icon.png",
        },
        .. Roster.Cards.Concat(WayCards.All).SelectMany(RowsOf),
        .. Kinds.SelectMany(kind => Enumerable.Range(1, LevelMax(kind.Rarity) + LimitBreaks * LevelsOfABreak)
            .Select(level => new KvMasterCardLevel
            {
                level = level, exp = (8 + 4 * (int)kind.Rarity) * level * (level - 1), rarity = (int)kind.Rarity, categoryId = kind.Category,
            })),
        .. Kinds.Select((kind, i) => new KvMasterLimitBreakingCondition
        {
            id = i + 1, rarity = (int)kind.Rarity, cardCategoryId = kind.Category, itemId = ItemRows.LimitBreak(kind.Rarity), itemCount = 1,
        }),
        .. Effects(),
    ];

    /// <summary>
    /// Gives everything that belongs to one card: the card, its costumes, live dresses, album
    /// entry, limit-break rewards and two performances.
    /// </summary>
    private static IEnumerable<KvMasterData> RowsOf(Card card)
    {
        int id = card.Id, rarity = (int)card.Rarity, strong = card.Idol.Element;
        // A card of the way keeps its lessons as it rises.
        bool rises = WayCards.Holds(id);
        // The idol's strong parameter gets 13/10 of the base, and a spread of 0 to 59 from the id
        // makes cards differ while giving the same result on each run. For rarity value 2, id 10
        // and a strong parameter 1: 1100 * 13 / 10 = 1430, plus 423 % 60 = 3, is 1433.
        int Low(int parameter) => (500 + 300 * rarity) * (parameter == strong ? 13 : 10) / 10 + (id * 37 + parameter * 53) % 60;
        // Grows with the rarity and rounds down: a low of 1433 at rarity value 2 gives 1433 * 7 /
        // 2 = 5015.
        int High(int parameter) => Low(parameter) * (5 + rarity) / 2;
        yield return new KvMasterCard
        {
            keyId = id, characterId = card.IdolId, nickname = card.Nickname, rarity = rarity, categoryId = CategoryOf(card),
            description = $"{card.Idol.Unit.Name}の{card.Idol.Name}。{card.Idol.CatchPhrase}", levelMax = LevelMax(card.Rarity),
            danceMin = Low(0), danceMax = High(0), visualMin = Low(1), visualMax = High(1), vocalMin = Low(2), vocalMax = High(2),
            soloPerformanceId = id * 10 + 1, spPerformanceId = id * 10 + 2,
            spLessonId = card.IsChangedOnly ? LessonRows.BookOfTheChanged : LessonRows.BookOf(rises ? Rarity.R : card.Rarity),
            limitBreakingsMaxCount = LimitBreaks, limitBreakingLevelUp = LevelsOfABreak, specialPerformanceIndex = 1,
        };
        foreach (var state in StatesOf(card))
        {
            int costume = CostumeOf(id, state);
            // Also picks the text: the changed picture takes the last of the card's flavors, any
            // other the first, so a card with a single text shows it under both.
            bool changed = state == KvDef.eCHANGE_STATE.CHANGE;
            yield return new KvMasterCardCostume
            {
                keyId = costume, cardId = id, type = changed ? ConstRows.ChangedCostume : ConstRows.FirstCostume,
                flavorText = (rises ? WayCards.FlavorsOf(card) : Flavors[id])[changed ? ^1 : 0],
                useCommonBgImage = card.Rarity < Rarity.SR ? 1 : 0,
            };
        }
        yield return new KvMasterCardCharacterLiveCostume
        {
            type = KvMasterCardCharacterLiveCostume.c_TYPE_NORMAL, cardId = id, characterLiveCostumeId = IdolRows.UnitDress(card.Idol),
            unlockUponAcquisition = 1,
        };
        // The stage dress is only for SR and above, and not for cards of the way.
        if (card.Rarity >= Rarity.SR && !rises)
            yield return new KvMasterCardCharacterLiveCostume
            {
                type = KvMasterCardCharacterLiveCostume.c_TYPE_LOCKED, cardId = id, characterLiveCostumeId = IdolRows.StageDress(card.Idol),
                // An SSR brings it along; an SR opens it in her lessons.
                unlockItemId = (int)KvDef.eITEM_TYPE.LIVE_COSTUME, unlockUponAcquisition = card.Rarity == Rarity.SSR ? 1 : 0,
            };
        yield return new KvMasterAlbumCards { cardId = id, startAt = Eras.Opening };
        for (int count = 1; count <= LimitBreaks; count++)
        {
            // Shared by all cards of one rarity: value 2 and the third break give set 23.
            int set = rarity * 10 + count;
            yield return new KvMasterCardLimitBreakingCounts { cardId = id, limitBreakingsCount = count, rewardSetId = set };
        }
        // For copies beyond the last break. The ending 9 keeps clear of the counts as long as
        // LimitBreaks stays below it.
        yield return new KvMasterCardLimitBreakingCounts { cardId = id, isOverMaxLimitBreakingsCount = 1, rewardSetId = rarity * 10 + 9 };
        yield return Performance(card, special: false);
        yield return Performance(card, special: true);
    }

    // ---- performances ------------------------------------------------------------------------------------

    private const int ScoreUp = 1, ScoreByParameter = 2, VoltageUp = 3;

    /// <summary>
    /// The parts are kept apart by digits: rarity value 2, ScoreByParameter, element 1 and special
    /// give 300 + 20 + 2 + 1 = 323. Doubling the element leaves the lowest bit for special. The
    /// other kinds ignore the element, so callers may pass the idol's own in any case.
    /// </summary>
    private static int EffectOf(Rarity rarity, int kind, int element, bool special) =>
        ((int)rarity + 1) * 100 + kind * 10 + (kind == ScoreByParameter ? element * 2 : 0) + (special ? 1 : 0);

    private static KvMasterPerformance Performance(Card card, bool special)
    {
        // Kinds run from 1 to 3, and the second is the one after the first, so the two never
        // coincide: card 4 gets 2 and 3, card 5 gets 3 and 1. Zero means no second effect.
        int first = card.Id % 3 + 1, second = special ? (card.Id + 1) % 3 + 1 : 0;
        // The key has to equal soloPerformanceId or spPerformanceId in RowsOf: the id times ten,
        // plus 1 or 2.
        return new KvMasterPerformance
        {
            keyId = card.Id * 10 + (special ? 2 : 1), name = special ? $"{card.Title}・極" : card.Title,
            effect1Id = EffectOf(card.Rarity, first, card.Idol.Element, special),
            effect2Id = special ? EffectOf(card.Rarity, second, card.Idol.Element, special) : 0,
            description = string.Join("、", new[] { first, second }.Where(x => x != 0)
                .Select(x => Describe(card.Rarity, x, card.Idol.Element, special))),
        };
    }

    /// <summary>
    /// Ten rows for each rarity: five plain and five special, of which three are by parameter. That
    /// covers each number EffectOf can give for a card; the kinds without a parameter take a single
    /// element, or their keys would repeat.
    /// </summary>
    private static IEnumerable<KvMasterData> Effects() =>
        from rarity in Enum.GetValues<Rarity>()
        from special in new[] { false, true }
        from kind in new[] { ScoreUp, ScoreByParameter, VoltageUp }
        from element in kind == ScoreByParameter ? Enumerable.Range(0, 3) : [0]
        select new KvMasterPerformanceEffect
        {
            keyId = EffectOf(rarity, kind, element, special), value = Value(rarity, kind, special),
            description = Describe(rarity, kind, element, special),
            type = kind switch
            {
                ScoreUp => "Performance::Effect::ScoreUp",
                ScoreByParameter => "Performance::Effect::ScoreUpByParameter",
                _ => "Performance::Effect::VoltageUp",
            },
            target = kind == ScoreByParameter ? $$"""{"characters":[1],"attributes":[{{AttributeOf(element)}}]}"""
                : """{"characters":[0],"attributes":[]}""",
        };

    /// <summary>
    /// The switch binds more tightly than the product, so the factor applies to each case. ScoreUp
    /// at rarity value 2 is 1300, which makes 2600, or 3900 when special.
    /// </summary>
    private static int Value(Rarity rarity, int kind, bool special) => (special ? 3 : 2) * kind switch
    {
        ScoreUp => 500 + 400 * (int)rarity,
        ScoreByParameter => 6 + 2 * (int)rarity,
        _ => 5 + 3 * (int)rarity,
    };

    private static int AttributeOf(int element) => (int)(element switch
    {
        0 => KvDef.ePARAM_ATTRIBUTE.DANCE,
        1 => KvDef.ePARAM_ATTRIBUTE.VISUAL,
        _ => KvDef.ePARAM_ATTRIBUTE.VOCAL,
    });

    /// <summary>
    /// Takes its number from Value, as the effect's row does, so text and effect change together.
    /// Performance joins these same sentences for the card.
    /// </summary>
    private static string Describe(Rarity rarity, int kind, int element, bool special) => kind switch
    {
        ScoreUp => $"スコアが{Value(rarity, kind, special)}アップ",
        ScoreByParameter => $"全員の{Parameters[element]}の{Value(rarity, kind, special)}%ぶんスコアがアップ",
        _ => $"ボルテージが{Value(rarity, kind, special)}アップ",
    };

    public void Examine(Check check)
    {
        check.Row<KvMasterCard, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterCard, KvMasterCardCategories>(x => x.categoryId);
        check.Row<KvMasterCard, KvMasterPerformance>(x => x.soloPerformanceId);
        check.Row<KvMasterCard, KvMasterPerformance>(x => x.spPerformanceId);
        check.Set<KvMasterCard, KvMasterSpLessonMenus>(x => x.spLessonId, x => x.spLessonId);
        check.Set<KvMasterCard, KvMasterSpLessonCells>(x => x.spLessonId, x => x.spLessonId);
        check.Row<KvMasterCardCostume, KvMasterCard>(x => x.cardId);
        check.Constant<KvMasterCardCostume>(x => x.type);
        check.Row<KvMasterCardCharacterLiveCostume, KvMasterCard>(x => x.cardId);
        check.Row<KvMasterCardCharacterLiveCostume, KvMasterCharacterLiveCostume>(x => x.characterLiveCostumeId);
        // Optional, because the normal dress is given without an unlocking item.
        check.Row<KvMasterCardCharacterLiveCostume, KvMasterItems>(x => x.unlockItemId, optional: true);
        check.Row<KvMasterCardLimitBreakingCounts, KvMasterCard>(x => x.cardId);
        check.Set<KvMasterCardLimitBreakingCounts, KvMasterCardLimitBreakingCountRewards>(x => x.rewardSetId, x => x.rewardSetId);
        check.Row<KvMasterLimitBreakingCondition, KvMasterItems>(x => x.itemId);
        check.Row<KvMasterAlbumCards, KvMasterCard>(x => x.cardId);
        check.Row<KvMasterPerformance, KvMasterPerformanceEffect>(x => x.effect1Id);
        // Optional, because a performance that is not special has 0 here.
        check.Row<KvMasterPerformance, KvMasterPerformanceEffect>(x => x.effect2Id, optional: true);
        check.Every<KvMasterCard>("a costume", card => check.Data.Rows<KvMasterCardCostume>().Any(x => x.cardId == card.keyId));
        // SequenceEqual also compares the order, so the level rows of a kind must run upwards from
        // 1 without gaps or doubles, and reach exactly the card's highest level.
        check.Every<KvMasterCard>("a level 1 to each further level", card => check.Data.Rows<KvMasterCardLevel>()
            .Where(x => x.rarity == card.rarity && x.categoryId == card.categoryId).Select(x => x.level)
            .SequenceEqual(Enumerable.Range(1, card.CalcMaxLevel())));
        // ToDictionary would throw on a repeated key, so only the first row of each is kept.
        var states = check.Data.Rows<KvMasterConst>().DistinctBy(x => x.key).ToDictionary(x => x.key, x => x.GetValueToInt());
        foreach (var costume in check.Data.Rows<KvMasterCardCostume>())
        {
            // The costume's type is the key of a constant, whose number names the folder in two
            // digits: 1 gives 01, and an unknown type gives 00.
            string folder = $"03_Card/{costume.cardId}/{states.GetValueOrDefault(costume.type):00}/";
            foreach (string picture in (string[])["thumbnail", "tanzaku", "standing"]) check.NeedPicture(costume, $"{folder}{picture}.png");
            // Only costumes with a background of their own need this picture; RowsOf gives the
            // common one to cards below SR.
            if (!costume.UseCommonBgImage()) check.NeedPicture(costume, folder + "mydesk.png");
        }
        check.Pictures<KvMasterCardCategories>(x => [x.iconPath]);
    }
}
