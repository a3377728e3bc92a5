/*
 * Checks the client's board model without a screen or a running game. Board turns short strings
 * into route and cell rows and hands them to MapFactory, which must either order the cells and
 * find the start or throw InvalidDataException. The reward test instead writes its rows into the
 * master data and lets SugorokuMap work out the next reward from the points.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;
using Troupe.Client;
using Troupe.Tests.DataTests;

namespace Troupe.Tests.EventTests;

/// <summary>Boards and ladders, also of rows that the sample world does not have.</summary>
public sealed class BoardModelTests : PlayerTest
{
    /// <param name="routes">Pairs of digits.</param>
    /// <param name="starts">The cells 1 to 5 exist, and these are marked.</param>
    private static Map Board(string routes, string starts) => MapFactory.Create(0,
        [.. routes.Split(' ')
            .Select(x => new KvMasterBirthdaySugorokuMapPatternRoute { currentNumber = x[0] - '0', nextNumber = x[1] - '0' })],
        [.. "12345".Select(x => new KvMasterBirthdaySugorokuMapPatternCell { number = x - '0', isStart = starts.Contains(x) ? 1 : 0 })],
        new Dictionary<int, KvMasterBirthdaySugorokuCell> { [0] = new() { kind = (int)CellKind.Chance } });

    /// <summary>
    /// Cells are listed in the order the routes first mention them: 3, 1, 4, 2. Cell 5 is marked as
    /// a start too, but no route names it, so 1 is the start. Of its routes 14 and 12 the earlier
    /// wins. FindNext throws for a cell whose kind does not match, and for 2, which no route
    /// leaves.
    /// </summary>
    [Fact]
    public void Cells_stand_as_the_routes_name_them_and_the_first_route_counts()
    {
        var board = Board("31 14 12 43", "15");
        Assert.Equal([3, 1, 4, 2], board.GetCells().Select(cell => cell.Number));
        Assert.Equal(new Cell(4, CellKind.Chance), board.FindNext(board.StartCell));
        Assert.Throws<InvalidDataException>(() => board.FindNext(new(1, CellKind.Normal)));
        Assert.Throws<InvalidDataException>(() => board.FindNext(board.FindCell(2)));
    }

    /// <summary>
    /// In turn: the only start lies on no route, there are two starts, and a route names cell 9,
    /// which has no row.
    /// </summary>
    [Theory]
    [InlineData("12 21", "5")]
    [InlineData("12 21", "12")]
    [InlineData("19 91", "1")]
    public void Broken_rows_make_no_board(string routes, string starts) => Assert.Throws<InvalidDataException>(() => Board(routes, starts));

    /// <summary>
    /// Steps may come unsorted, and one that is reached exactly counts as passed. Beyond the last
    /// step the interval repeats from there: at 1350 points, 600 + 2 x 500 = 1600 leaves 250, and
    /// the second interval of 200 is not used. An interval of 0 gives the last step with nothing
    /// missing. Without steps, counting starts at 0, so 50 points lack 30 to 80.
    /// </summary>
    [Theory]
    [InlineData(new[] { 600, 100, 300 }, new[] { 500 }, 300, 600, 300)]
    [InlineData(new[] { 600, 100, 300 }, new[] { 500 }, 600, 500, 500)]
    [InlineData(new[] { 600, 100, 300 }, new[] { 500, 200 }, 1350, 500, 250)]
    [InlineData(new[] { 100 }, new[] { 0 }, 130, 100, 0)]
    [InlineData(new int[0], new[] { 40 }, 50, 40, 30)]
    public void The_next_reward_follows_the_points(int[] steps, int[] intervals, int points, int next, int missing)
    {
        Write(new KvMasterBirthdaySugorokuMap { rewardPatternId = 1 });
        Write(new KvMasterBirthdaySugorokuMapRewardPattern());
        Write([.. steps.Select(x => new KvMasterBirthdaySugorokuMapPoint { rewardPatternId = 1, requiringPoint = x })]);
        // Rewards refer to their points by i + 1, so this needs the points to be keyed from 1 in
        // the order written.
        Write([.. steps.Select((_, i) => new KvMasterBirthdaySugorokuMapPointReward { pointId = i + 1 })]);
        Write([.. intervals.Select(x => new KvMasterBirthdaySugorokuMapIteratingPoint { rewardPatternId = 1, iteratingPoint = x })]);
        Write([.. intervals.Select((_, i) => new KvMasterBirthdaySugorokuMapIteratingPointReward { iteratingPointId = i + 1 })]);
        var map = new SugorokuMap(1);
        map.Update(new() { mapId = 1, point = points });
        Assert.Equal((next, missing), (map.NextReward.PointRequired, map.MissingPoints));
    }
}
