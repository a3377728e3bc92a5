using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>
/// The game's calendar. Timestamps are whole seconds since 1970 in UTC; the player reads times in the game's own zone,
/// whatever the machine's is.
/// </content>
public static partial class KvDef
{
    /// <summary>Now, by the server's clock.</summary>
    public static DateTime CurrentClientDateTime() => ConvertUnixTimeToUTC(KvTime.GetClientTime());

    /// <summary>Now, by the server's clock, as a timestamp.</summary>
    public static long GetCurrentClientTime() => KvTime.GetClientTime();

    public static DateTime ConvertUnixTimeToUTC(long timestamp) => UnixEpochTime.AddSeconds(timestamp);

    public static DateTime ConvertUnixTimeToLocalTime(long timestamp) => ConvertUnixTimeToUTC(timestamp) + TimeDifference;

    public static long ConvertUTCDateTimeToUnixTime(DateTime utc) => (long)(utc - UnixEpochTime).TotalSeconds;

    public static string FormatDateToString(DateTime date, string? format = null) =>
        date.ToString(string.IsNullOrEmpty(format) ? DateFormatDefault : format, Culture);

    public static string ConvertUnixTimeToString(long timestamp, string? format = null) =>
        FormatDateToString(ConvertUnixTimeToLocalTime(timestamp), format);

    /// <summary>Negative once the end has passed.</summary>
    public static TimeSpan RemainingTime(long endAt) => ConvertUnixTimeToUTC(endAt) - CurrentClientDateTime();

    public static bool IsRemaining(TimeSpan span) => span > TimeSpan.Zero;

    /// <summary>Whole hours from a day on, then hours and minutes, in the last hour minutes and seconds.</summary>
    public static string ConvertRemainingTimeToString(long endAt)
    {
        var span = RemainingTime(endAt);
        if (span.TotalDays >= 1) return KvLocalizeManager.Format(c_COMMON__HOURS, (long)span.TotalHours);
        if (span < TimeSpan.Zero) span = TimeSpan.Zero;
        return FormatDateToString(DateTime.MinValue + span, span.Hours >= 1 ? DateFormatRemainHours : DateFormatRemainSec);
    }

    /// <summary>Empty for an item that does not expire.</summary>
    public static string CreateItemExpirationDateString(long endAt) => endAt < 1 ? ""
        : KvLocalizeManager.Format(c_COMMON__EXPIRATION_DATE_FORMAT, ConvertUnixTimeToString(endAt, DateFormatDetail));

    public static void DevideSecondToMinuteAndSeconds(int secondsInAll, out int minutes, out int seconds)
    {
        minutes = secondsInAll / 60;
        seconds = secondsInAll % 60;
    }
}
