using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>The world's master tables, read when first asked for. A table that the world lacks is empty.</summary>
internal sealed class GameData(WorldFolder? world)
{
    private readonly Dictionary<Type, object> tables = [];

    /// <summary>The rows in the order of the file.</summary>
    public OrderedDictionary<int, T> Table<T>() where T : KvMasterData, new()
    {
        lock (tables)
        {
            if (tables.TryGetValue(typeof(T), out object? known)) return (OrderedDictionary<int, T>)known;
            var table = Read<T>();
            tables.Add(typeof(T), table);
            return table;
        }
    }

    public IEnumerable<T> Rows<T>() where T : KvMasterData, new() => Table<T>().Values;

    /// <summary>The cards that anybody can come by; those of the agency way belong to it alone.</summary>
    public IEnumerable<KvMasterCard> OrdinaryCards => Rows<KvMasterCard>().Where(card => card.categoryId != KvMasterCard.c_ZORVI_WAY_CATEGORY_ID);

    public T? Find<T>(int id) where T : KvMasterData, new() => Table<T>().GetValueOrDefault(id);

    /// <summary>The idol on a card; 0 for a card that the world no longer has, and for none.</summary>
    public int IdolOf(KvResponseCard card) => Find<KvMasterCard>(card.cardId)?.characterId ?? 0;

    /// <summary>All three parameters of a card at its level, with what special lessons have added.</summary>
    public int StrengthOf(KvResponseCard card)
    {
        var (vocal, dance, visual) = ParametersOf(card);
        return vocal + dance + visual;
    }

    /// <inheritdoc cref="StrengthOf(KvResponseCard)"/>
    public (int Vocal, int Dance, int Visual) ParametersOf(KvResponseCard card)
    {
        if (Find<KvMasterCard>(card.cardId) is not { } master) return default;
        var learnt = MenusOf(card).Where(x => x.num <= card.spLesson.CountOf(TypeOf(x))).ToLookup(TypeOf, x => x.additionalValue);
        return (master.GetVocal(card.level) + learnt[KvDef.eSP_LESSON_TYPE.VOCAL].Sum(),
            master.GetDance(card.level) + learnt[KvDef.eSP_LESSON_TYPE.DANCE].Sum(),
            master.GetVisual(card.level) + learnt[KvDef.eSP_LESSON_TYPE.VISUAL].Sum());
    }

    /// <summary>The lessons of a card's schedule book.</summary>
    public IEnumerable<KvMasterSpLessonMenus> MenusOf(KvResponseCard card)
    {
        int? book = Find<KvMasterCard>(card.cardId)?.spLessonId;
        return Rows<KvMasterSpLessonMenus>().Where(row => row.spLessonId == book);
    }

    public KvDef.eSP_LESSON_TYPE TypeOf(KvMasterSpLessonMenus menu) => (KvDef.eSP_LESSON_TYPE)Constant(menu.type, -1);

    public static int StrengthOf(KvMasterCard card, int level) =>
        card.GetVocal(level) + card.GetDance(level) + card.GetVisual(level);

    /// <summary>A whole-number constant of the world, or the given value when it has none.</summary>
    public int Constant(string key, int otherwise) =>
        Rows<KvMasterConst>().FirstOrDefault(row => row.key == key)?.GetValueToInt() is { } value and >= 0 ? value : otherwise;

    private OrderedDictionary<int, T> Read<T>() where T : KvMasterData, new()
    {
        if (world is null) return [];
        string name = KvDef.MasterTableName[KvDef.MasterTableType[typeof(T)]];
        string file = Path.Combine(world.Masters, name + KvMasterCluster.cEXTENSION_FORMAT);
        return File.Exists(file) ? KvMasterCluster.Decode<T>(File.ReadAllBytes(file), isLittleEndian: false) : [];
    }
}
