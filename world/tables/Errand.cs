/*
 * Reads the jobs from a text table once, when the type is first used, and keeps each as a client
 * row beside its rewards. SetOf lets the round pick among the distinct set ids, in the order the
 * table first names them.
 */
using Troupe.Client;

namespace Troupe.World;

/// <summary>A job as the client's row tells it, and what it really brings.</summary>
public sealed record Errand(KvMasterOutwork Row, IReadOnlyList<(string Type, int Id, int Quantity)> Rewards)
{
    public static IReadOnlyList<Errand> All { get; } = TextTable.Read("tables/outworks", Read);

    /// <summary>The set that is on offer in a round of <see cref="Calendar.Jobs"/>.</summary>
    public static int SetOf(Round ofJobs) => ofJobs.Pick([.. All.Select(errand => errand.Row.outworkSetId).Distinct()]);

    private static Errand Read(string[] f)
    {
        // A job has at most one condition: "level 20" gives conditionLevel 20 and leaves the other
        // two at -1. Text that isn't two parts gives -1 for all three.
        int Condition(string kind) => f[8].Split(' ') is [var asked, var least] && asked == kind ? int.Parse(least) : -1;
        var row = new KvMasterOutwork
        {
            keyId = int.Parse(f[0]), outworkSetId = int.Parse(f[1]), no = int.Parse(f[2]), dailyCountLimit = int.Parse(f[3]), title = f[4],
            imagePath = Art.Pictures.Background(f[5]), durationMinutes = int.Parse(f[6]), acquireFansCount = int.Parse(f[7]),
            conditionElement = Condition("element"), conditionRarity = Condition("rarity"), conditionLevel = Condition("level"),
            conditionCount = int.Parse(f[9]), conditionText = f[10],
        };
        // Rewards are parted by spaces: "Px500" is 500 produce points, "3001x2" two of item 3001.
        // An empty column fails to parse.
        return new(row, [.. f[11].Split(' ').Select(reward => reward.Split('x')).Select(x => x[0] == "P"
            ? ("Point", (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, int.Parse(x[1])) : ("Item", int.Parse(x[0]), int.Parse(x[1])))]);
    }
}
