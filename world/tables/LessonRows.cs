/*
 * Builds the lesson books: menus with their prices, cells with their conditions and rewards, and
 * the idols' messages. All calls Book once for each rarity and once more for the changed cards,
 * and Messages for each idol. Within Book one id serves the menu, its cell and its set of prices,
 * and the ids of the single prices are derived from it. Several cells share the condition of one
 * gate cell. Examine follows these links from table to table.
 */
using Troupe.Client;
using Troupe.World.Cast;
using static Troupe.Client.KvDef.eITEM_TYPE;

namespace Troupe.World.Tables;

/// <summary>
/// The schedule books of the special lessons, one a rarity and one for cards that are changed from the beginning: twelve lessons, four
/// of each kind, and two that limit breaks open. Each lesson takes memos of its kind, the later ones of higher grades too, and stamps the next cell.
/// </summary>
internal sealed class LessonRows : IRows
{
    /// <summary>
    /// The lessons beyond the breaks are counted on from the ordinary ones, so they are the fifth
    /// of their kinds. Memos needs an entry for each such number.
    /// </summary>
    private const int Kinds = 3, Ordinary = 12, BeyondBreaks = 2;
    /// <summary>
    /// Ids of items that the cells give; Examine checks the reward rows that use them.
    /// </summary>
    private const int RiceBall = 2001, Candy = 2011, Note = 4001, Flowers = 4002, Cake = 4003, GoldenInvitation = 3002;

    private static readonly string[] Types = [ConstRows.VocalLesson, ConstRows.DanceLesson, ConstRows.VisualLesson];

    /// <summary>For the first to fifth lesson of a kind: how many memos of each grade, and of platinum, before rarity adds to it.</summary>
    private static readonly int[][] Memos = [[1], [2, 1], [2, 2], [2, 2, 1], [3, 2, 2, 1]];

    /// <summary>The cells that ask for a higher level than those before them: the second, and the first of each further row.</summary>
    private static readonly int[] Gates = [0, 1, 5, 10];

    /// <summary>
    /// Lies behind the books of the rarities, which take their number and one. A rarity numbered 4
    /// would claim this book too.
    /// </summary>
    public const int BookOfTheChanged = 5;

    public static int BookOf(Rarity rarity) => (int)rarity + 1;

    /// <summary>
    /// The book of the changed has the prices and levels of SSR, and differs from the SSR book in
    /// the reward of its twelfth cell.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        .. Enum.GetValues<Rarity>().SelectMany(rarity => Book(BookOf(rarity), rarity)), .. Book(BookOfTheChanged, Rarity.SSR),
        .. Roster.Idols.SelectMany(Messages),
    ];

    private static IEnumerable<KvMasterData> Book(int book, Rarity rarity)
    {
        int first = book * 100 + 1;
        for (int i = 0; i < Ordinary + BeyondBreaks; i++)
        {
            bool beyond = i >= Ordinary;
            // In book 3 the fifth cell has i = 4: id 305, kind 1, the second lesson of that kind,
            // and gate 302, as 1 is the last gate not above 4. Cells beyond the ordinary are their
            // own gates.
            int id = first + i, kind = i % Kinds, num = i / Kinds + 1, gate = first + (beyond ? i : Gates.Last(cell => cell <= i));
            yield return new KvMasterSpLessonMenus
            {
                keyId = id, spLessonId = book, type = Types[kind], num = num, conditionSetId = id, isLimitBreaking = beyond ? 1 : 0,
                additionalValue = (20 + 15 * (int)rarity) * num,
            };
            // For rarity 3 the fourth lesson of a kind, [2, 2, 1], costs 5, 3 and 2 memos: the
            // first grade adds the rarity, the others half of it, rounded down.
            foreach (var (grade, count) in Memos[num - 1].Index())
            {
                // Relies on the client's memo ids lying 100 apart for each kind and 1 apart for
                // each grade. The fourth grade is platinum, whatever the kind.
                yield return new KvMasterSpLessonMenuCond
                {
                    keyId = id * 10 + grade, itemType = ItemRows.Memo, quantity = count + (grade == 0 ? (int)rarity : (int)rarity / 2),
                    itemId = grade < 3 ? (int)MEMO_VOCAL_S1 + kind * 100 + grade : (int)MEMO_PLATINUM,
                };
                yield return new KvMasterSpLessonMenuCondSetRelations { conditionSetId = id, conditionId = id * 10 + grade };
            }

            // The condition set is the gate's, so cells 2 to 5 of a book all point to the one of
            // cell 2.
            yield return new KvMasterSpLessonCells
            {
                keyId = id, spLessonId = book, num = i + 1, conditionSetId = gate, spLessonMenuId = id,
            };
            foreach (var (type, item, count) in Rewards(i, rarity, book != BookOfTheChanged))
                yield return new KvMasterSpLessonCellRewards { cellId = id, itemType = type, itemId = item, level = 1, quantity = count };
            // Only a gate writes a condition; the cells behind it have referred to it already.
            if (gate != id) continue;
            // For rarity 2 the sixth cell asks for level 1 + 5 × 3 = 16. The two last cells ask
            // for one and two limit breaks.
            yield return new KvMasterSpLessonCellCond
            {
                keyId = id, type = beyond ? ConstRows.NeedsLimitBreaks : ConstRows.NeedsLevel,
                requiringValue = beyond ? i - Ordinary + 1 : 1 + i * (1 + (int)rarity),
            };
            yield return new KvMasterSpLessonCellCondSetRelations { conditionSetId = id, conditionId = id };
        }
    }

    /// <summary>The first is the one that the cell shows.</summary>
    private static (string Type, int Id, int Quantity)[] Rewards(int cell, Rarity rarity, bool changes)
    {
        var coins = ("Item", (int)TRADE_COIN, 5 + cell);
        var stones = ("Point", (int)KvDef.ePOINT_TYPE.STONE_FREE, 5 * (1 + (int)rarity));
        // Cells are counted from 0 here. The fourth gives coins for rarities other than SR and
        // SSR, as its guarded cases pass them on to the last one.
        return cell switch
        {
            1 => [("Item", Note, 1)],
            2 => [("Item", RiceBall, 1)],
            3 when rarity == Rarity.SR => [("Item", (int)LIVE_COSTUME, 1)],
            3 when rarity == Rarity.SSR => [("Item", Cake, 1)],
            4 or 9 or 12 => [stones, coins],
            6 => [("Item", Candy, 1)],
            7 => [("Item", (int)SP_PERFORMANCE, 1)],
            8 => [("Item", Flowers, 1)],
            11 => [("Item", changes ? (int)COSTUME : GoldenInvitation, 1)],
            13 => [("Item", (int)PREMIUM_COIN, 1)],
            _ => [coins],
        };
    }

    private static IEnumerable<KvMasterData> Messages(Idol idol)
    {
        // Takes out the marks for breaks that Lines puts in; the blank behind an exclamation
        // stays. An idol without a line for the occasion makes One throw.
        string done = Lines.One("lesson", idol).Replace("|", "");
        yield return new KvMasterSpLessonCharaMessages { id = idol.Id, characterId = idol.Id, message = done };
        string dancing = Lines.One("work1", idol).Replace("|", "");
        yield return new KvMasterspLessonChibiCharaMessages { id = idol.Id, characterId = idol.Id, message = dancing };
    }

    public void Examine(Check check)
    {
        check.Constant<KvMasterSpLessonMenus>(x => x.type);
        check.Set<KvMasterSpLessonMenus, KvMasterSpLessonMenuCondSetRelations>(x => x.conditionSetId, x => x.conditionSetId);
        check.Row<KvMasterSpLessonMenuCondSetRelations, KvMasterSpLessonMenuCond>(x => x.conditionId);
        check.Row<KvMasterSpLessonMenuCond, KvMasterItems>(x => x.itemId);
        check.Row<KvMasterSpLessonCells, KvMasterSpLessonMenus>(x => x.spLessonMenuId);
        check.Set<KvMasterSpLessonCells, KvMasterSpLessonCellCondSetRelations>(x => x.conditionSetId, x => x.conditionSetId);
        check.Row<KvMasterSpLessonCellCondSetRelations, KvMasterSpLessonCellCond>(x => x.conditionId);
        check.Constant<KvMasterSpLessonCellCond>(x => x.type);
        check.Row<KvMasterSpLessonCellRewards, KvMasterSpLessonCells>(x => x.cellId);
        check.Thing<KvMasterSpLessonCellRewards>(x => x.itemType, x => x.itemId);
    }
}
