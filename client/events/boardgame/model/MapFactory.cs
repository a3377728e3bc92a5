namespace Kv.Sugoroku.Birthday;

/// <summary>Makes boards of master rows.</summary>
public static class MapFactory
{
    /// <exception cref="InvalidDataException">The rows do not make a board.</exception>
    public static Map Create(int mapId)
    {
        var map = Table<KvMasterBirthdaySugorokuMap>().GetValueOrDefault(mapId) ?? throw new InvalidDataException($"no board {mapId}");
        return Create(map.patternId, Table<KvMasterBirthdaySugorokuMapPatternRoute>().Values,
            Table<KvMasterBirthdaySugorokuMapPatternCell>().Values, Table<KvMasterBirthdaySugorokuCell>());
    }

    /// <summary>For whoever has the tables at hand, as the server has. Cells stand in the order in which routes first name them.</summary>
    /// <exception cref="InvalidDataException">The rows do not make a board.</exception>
    public static Map Create(int patternId, IEnumerable<KvMasterBirthdaySugorokuMapPatternRoute> allRoutes,
        IEnumerable<KvMasterBirthdaySugorokuMapPatternCell> allCells, IReadOnlyDictionary<int, KvMasterBirthdaySugorokuCell> kinds)
    {
        var routes = allRoutes.Where(route => route.mapPatternId == patternId).ToList();
        var rows = routes.SelectMany(route => (int[])[route.currentNumber, route.nextNumber]).Distinct()
            .Select(number => allCells.FirstOrDefault(row => row.mapPatternId == patternId && row.number == number)
                ?? throw Broken($"no cell {number}")).ToList();
        if (rows.FindAll(row => row.IsStartCell) is not [var start]) throw Broken("not exactly one start");

        var cells = rows.ConvertAll(row =>
            new Cell(row.number, kinds.GetValueOrDefault(row.birthdaySugorokuCellId)?.Kind ?? throw Broken($"no kind for {row.number}")));
        return new(cells, routes.Select(route => new Route(At(route.currentNumber), At(route.nextNumber))), At(start.number));

        Cell At(int number) => cells.First(cell => cell.Number == number);
        InvalidDataException Broken(string what) => new($"board pattern {patternId} has {what}");
    }

    private static OrderedDictionary<int, T> Table<T>() where T : KvMasterData, new() => KvMasterManager.GetMasterData<T>();
}
