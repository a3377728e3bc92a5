namespace Troupe.Server;

/// <summary>The game's calendar: nine hours before UTC's, with days that begin some hours after midnight.</summary>
internal static class GameDay
{
    public static DateTimeOffset Local(long unixSeconds) =>
        DateTimeOffset.FromUnixTimeSeconds(unixSeconds).ToOffset(Client.KvDef.TimeDifference);

    /// <summary>The number of the game day; it grows by one each time the day turns.</summary>
    public static int Number(long unixSeconds, int turnsAfterSeconds) =>
        DateOnly.FromDateTime(Local(unixSeconds - turnsAfterSeconds).DateTime).DayNumber;
}
