using Troupe.Client;

namespace Troupe.World;

/// <summary>A job as the client's row tells it, and what it really brings.</summary>
public sealed record Errand(KvMasterOutwork Row, IReadOnlyList<(string Type, int Id, int Quantity)> Rewards)
{
    public static IReadOnlyList<Errand> All { get; } = [.. TextTable.Read("tables/outworks", f => f).Select(Read)];

    /// <summary>The set that is on offer in a round of <see cref="Calendar.Jobs"/>.</summary>
    public static int SetOf(Round ofJobs) => ofJobs.Pick([.. All.Select(errand => errand.Row.outworkSetId).Distinct()]);

    private static Errand Read(string[] f, int i)
    {
        int Condition(string kind) => f[7].Split(' ') is [var asked, var least] && asked == kind ? int.Parse(least) : -1;
        var row = new KvMasterOutwork
        {
            keyId = i + 1, outworkSetId = int.Parse(f[0]), no = int.Parse(f[1]), dailyCountLimit = int.Parse(f[2]), title = f[3],
            imagePath = Art.Pictures.Background(f[4]), durationMinutes = int.Parse(f[5]), acquireFansCount = int.Parse(f[6]),
            conditionElement = Condition("element"), conditionRarity = Condition("rarity"), conditionLevel = Condition("level"),
            conditionCount = int.Parse(f[8]), conditionText = f[9],
        };
        return new(row, [.. f[10].Split(' ').Select(reward => reward.Split('x')).Select(x => x[0] == "P"
            ? ("Point", (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, int.Parse(x[1])) : ("Item", int.Parse(x[0]), int.Parse(x[1])))]);
    }
}
