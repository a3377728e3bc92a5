using System.Runtime.CompilerServices;
using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>
/// Finds what is broken between tables, pictures, sounds and bundles, and names the row. Each family of rows says in
/// <see cref="IRows.Examine"/> what its fields refer to.
/// </summary>
public sealed class Check
{
    private readonly List<string> broken = [];
    private readonly List<(string Path, string Row)> needed = [];

    private Check(Database data)
    {
        Data = data;
        CheckIds();
        foreach (var family in Found.All<IRows>()) family.Examine(this);
    }

    public Database Data { get; }

    /// <summary>Every reference from a row to a row that isn't there, and every set of rows with gaps.</summary>
    public static List<string> Tables(Database data) => new Check(data).broken;

    /// <summary>The files that rows name and no maker of the world lists, each with the first row that does.</summary>
    public static List<string> Files(Database data, IEnumerable<IMaker> makers)
    {
        var listed = makers.SelectMany(x => x.List()).Select(x => x.Path).ToHashSet(StringComparer.Ordinal);
        return [.. new Check(data).needed.Where(x => listed.Add(x.Path)).Select(x => $"{x.Row}: {x.Path} is missing")];
    }

    /// <summary>The fields name pictures below "Sprite/", or are empty.</summary>
    public void Pictures<T>(Func<T, string[]> paths) where T : KvMasterData
    {
        foreach (var row in Data.Rows<T>())
            foreach (string path in paths(row).Where(x => x.Length > 0)) NeedPicture(row, path);
    }

    public void NeedPicture(KvMasterData row, string sprite) => NeedFile(row, "assets/Sprite/" + sprite);

    /// <param name="path">Below the world's folder.</param>
    public void NeedFile(KvMasterData row, string path) => needed.Add((path, Name(row)));

    private static string Name(KvMasterData row) => $"{KvDef.MasterTableName[KvDef.MasterTableType[row.GetType()]]} row {row.keyId}";

    private static string TableOf<T>() => KvDef.MasterTableName[KvDef.MasterTableType[typeof(T)]];

    private void CheckIds()
    {
        foreach (var type in KvDef.MasterTableType.Keys)
            foreach (var same in Data.RowsOf(type).GroupBy(x => x.keyId).Where(x => x.Count() > 1))
                broken.Add($"{Name(same.First())} is there {same.Count()} times");
    }

    /// <summary>The value is the id of a row; an optional one may be 0 or -1.</summary>
    public void Row<T, TTarget>(Func<T, long> value, bool optional = false, [CallerArgumentExpression(nameof(value))] string field = "")
        where T : KvMasterData where TTarget : KvMasterData
    {
        var ids = Data.Rows<TTarget>().Select(x => x.keyId).ToHashSet();
        Test<T>(x => ids.Contains(value(x)) || optional && value(x) is 0 or -1,
            x => $"{value(x)} is no row of {TableOf<TTarget>()}", field);
    }

    /// <summary>The value names a set that has at least one row in another table.</summary>
    public void Set<T, TTarget>(Func<T, long> value, Func<TTarget, long> set, [CallerArgumentExpression(nameof(value))] string field = "")
        where T : KvMasterData where TTarget : KvMasterData
    {
        var sets = Data.Rows<TTarget>().Select(set).ToHashSet();
        Test<T>(x => sets.Contains(value(x)), x => $"set {value(x)} has no rows in {TableOf<TTarget>()}", field);
    }

    /// <summary>The text is the key of a whole-number constant.</summary>
    public void Constant<T>(Func<T, string> value, [CallerArgumentExpression(nameof(value))] string field = "") where T : KvMasterData
    {
        var keys = Data.Rows<KvMasterConst>().Where(x => x.GetValueToInt() >= 0).Select(x => x.key).ToHashSet();
        Test<T>(x => keys.Contains(value(x)), x => $"'{value(x)}' is no number among the constants", field);
    }

    /// <summary>A kind of thing and its id: an item, a card, points, a song …</summary>
    public void Thing<T>(Func<T, string> type, Func<T, long> id, [CallerArgumentExpression(nameof(id))] string field = "")
        where T : KvMasterData
    {
        bool Exists(T row) => type(row) switch
        {
            "Item" => Data.Rows<KvMasterItems>().Any(x => x.keyId == id(row)),
            "Point" => Data.Rows<KvMasterPoints>().Any(x => x.keyId == id(row)),
            "Card" => Data.Rows<KvMasterCard>().Any(x => x.keyId == id(row)),
            "Song" => Data.Rows<KvMasterSong>().Any(x => x.keyId == id(row)),
            Keepsake.ItemType => Data.Rows<KvMasterMemorialCard>().Any(x => x.keyId == id(row)),
            Piece.ItemType => Data.Rows<KvMasterMemorialCustomItem>().Any(x => x.keyId == id(row)),
            "Medal" => Data.Rows<KvMasterMedals>().Any(x => x.keyId == id(row)),
            "Character::LiveCostume" => Data.Rows<KvMasterCharacterLiveCostume>().Any(x => x.keyId == id(row)),
            _ => false,
        };
        Test<T>(Exists, x => $"there is no {type(x)} {id(x)}", field);
    }

    private void Test<T>(Func<T, bool> holds, Func<T, string> fault, string field) where T : KvMasterData
    {
        foreach (var row in Data.Rows<T>().Where(x => !holds(x))) broken.Add($"{Name(row)}, {field.Split('.')[^1]}: {fault(row)}");
    }

    /// <param name="what">What each row must have: "three difficulties".</param>
    public void Every<T>(string what, Func<T, bool> holds) where T : KvMasterData
    {
        foreach (var row in Data.Rows<T>().Where(x => !holds(x))) broken.Add($"{Name(row)} lacks {what}");
    }
}
