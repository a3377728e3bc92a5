using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>Moments in Unix seconds for rows that are always valid.</summary>
internal static class Eras
{
    /// <summary>1 January 2020, in the game's time.</summary>
    public const long Opening = 1_577_804_400;

    /// <summary>The end of the year 2099.</summary>
    public const long Never = 4_102_412_399;

    /// <summary>When a month begins in the game's time; 13 is the next year's first.</summary>
    public static long Month(int year, int month) =>
        new DateTimeOffset(year, 1, 1, 0, 0, 0, KvDef.TimeDifference).AddMonths(month - 1).ToUnixTimeSeconds();
}
