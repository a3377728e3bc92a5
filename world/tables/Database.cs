using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>All rows of the sample world's master tables, in the order of their files.</summary>
public sealed class Database
{
    private readonly Dictionary<Type, List<KvMasterData>> tables = [];

    /// <param name="rows">A row without an id gets the next one of its table.</param>
    internal Database(IEnumerable<KvMasterData> rows)
    {
        foreach (var row in rows)
        {
            if (!tables.TryGetValue(row.GetType(), out var table)) tables.Add(row.GetType(), table = []);
            if (row.keyId == 0) row.keyId = table.Count == 0 ? 1 : table[^1].keyId + 1;
            table.Add(row);
        }
    }

    /// <summary>The sample world's.</summary>
    public static Database World => Made.Value;

    private static readonly Lazy<Database> Made = new(() => new Database(Found.All<IRows>().SelectMany(family => family.All())));

    public IEnumerable<T> Rows<T>() where T : KvMasterData => RowsOf(typeof(T)).Cast<T>();

    public IReadOnlyList<KvMasterData> RowsOf(Type type) => tables.TryGetValue(type, out var table) ? table : [];
}
