using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>
/// The schedule books of the special lessons, one a rarity: twelve lessons, four of each kind, and two that limit breaks
/// open. Each lesson takes memos of its kind and stamps the next cell.
/// </summary>
internal sealed class LessonRows : IRows
{
    private const int Kinds = 3, OfAKind = 4, BeyondBreaks = 2;

    private static readonly string[] Types = [ConstRows.VocalLesson, ConstRows.DanceLesson, ConstRows.VisualLesson];

    public static int BookOf(Rarity rarity) => (int)rarity + 1;

    public IEnumerable<KvMasterData> All() =>
        [.. Enum.GetValues<Rarity>().SelectMany(Book), .. Roster.Idols.SelectMany(Messages)];

    private static IEnumerable<KvMasterData> Book(Rarity rarity)
    {
        int book = BookOf(rarity);
        for (int i = 0; i < Kinds * OfAKind + BeyondBreaks; i++)
        {
            bool beyond = i >= Kinds * OfAKind;
            int id = book * 100 + i + 1, kind = i % Kinds, num = i / Kinds + 1;
            yield return new KvMasterSpLessonMenus
            {
                keyId = id, spLessonId = book, type = Types[kind], num = num, conditionSetId = id, isLimitBreaking = beyond ? 1 : 0,
                additionalValue = (20 + 15 * (int)rarity) * num,
            };
            yield return new KvMasterSpLessonMenuCond
            {
                keyId = id, itemType = ItemRows.Memo, quantity = 1 + i / 4 + (int)rarity,
                itemId = beyond ? (int)KvDef.eITEM_TYPE.MEMO_PLATINUM
                    : (int)KvDef.eITEM_TYPE.MEMO_VOCAL_S1 + kind * 100 + Math.Min(i / 5, 2),
            };
            yield return new KvMasterSpLessonMenuCondSetRelations { conditionSetId = id, conditionId = id };

            yield return new KvMasterSpLessonCells { keyId = id, spLessonId = book, num = i + 1, conditionSetId = id, spLessonMenuId = id };
            yield return new KvMasterSpLessonCellCond
            {
                keyId = id, type = beyond ? ConstRows.NeedsLimitBreaks : ConstRows.NeedsLevel,
                requiringValue = beyond ? i - Kinds * OfAKind + 1 : 1 + i * (1 + (int)rarity),
            };
            yield return new KvMasterSpLessonCellCondSetRelations { conditionSetId = id, conditionId = id };
            yield return Reward(id, i, rarity);
        }
    }

    private static KvMasterSpLessonCellRewards Reward(int cell, int i, Rarity rarity)
    {
        var (item, quantity) = i switch
        {
            3 when rarity >= Rarity.SR => (KvDef.eITEM_TYPE.LIVE_COSTUME, 1),
            7 => (KvDef.eITEM_TYPE.SP_PERFORMANCE, 1),
            11 => (KvDef.eITEM_TYPE.COSTUME, 1),
            13 => (KvDef.eITEM_TYPE.PREMIUM_COIN, 1),
            _ => (KvDef.eITEM_TYPE.TRADE_COIN, 5 + i),
        };
        return new() { cellId = cell, itemId = (int)item, itemType = "Item", level = 1, quantity = quantity };
    }

    private static IEnumerable<KvMasterData> Messages(Idol idol)
    {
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
