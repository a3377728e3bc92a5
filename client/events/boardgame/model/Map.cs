namespace Kv.Sugoroku;

/// <summary>A board's cells and which follows which. It never changes, and has neither branches nor an end.</summary>
public sealed class Map(IEnumerable<Cell> cells, IEnumerable<Route> routes, Cell startCell)
{
    private readonly Cell[] cells = [.. cells];
    private readonly Route[] routes = [.. routes];

    public Cell StartCell => startCell;

    public IEnumerable<Cell> GetCells() => cells.AsReadOnly();

    public IEnumerable<Route> GetRoutes() => routes.AsReadOnly();

    /// <exception cref="InvalidDataException">No cell has the number.</exception>
    public Cell FindCell(int number) =>
        Array.Find(cells, cell => cell.Number == number) ?? throw new InvalidDataException($"the board has no cell {number}");

    /// <summary>Of several routes the first counts.</summary>
    /// <exception cref="InvalidDataException">No route leaves the cell.</exception>
    public Cell FindNext(Cell current) =>
        Array.Find(routes, route => route.Current == current)?.Next ?? throw new InvalidDataException($"no route leaves {current}");
}
