/*
 * Gathers the values that the rest of the client shares: limits, date formats, keys, texts and
 * colours. Most are compile-time constants; the paths and the culture are made once, when the
 * statics are initialised. A displayed time is UTC plus TimeDifference, formatted with Culture and
 * one of the date formats. Type names and master keys are matched against data from outside, so
 * they must agree with it letter for letter.
 */
using System.Globalization;

namespace Troupe.Client;

public static partial class KvDef
{
    // ---- Timing, recovery and limits
    public const int OutgameFrameRate = 30;
    public const int LoadingFrameRate = 60;
    public const double ApRecoverySec = 180.0; // seconds per stamina point
    public const double LpRecoverySec = 1800.0; // seconds per live point
    /// <summary>
    /// At LpRecoverySec per point, going from zero to this takes 6 × 1800 = 10800 seconds, or three
    /// hours.
    /// </summary>
    public const int MaxLpValue = 6;
    public const int MinTrustLevel = 1;
    public const int MinKizunaLevel = 1;
    public const int SpLessonMaxPercent = 100;
    public const float BaseMarathonSpecialPercent = 100.0f;
    public const float BaseCycleSpecialPercent = 100.0f;
    public const float BaseSpecialEffectCoefficient = 1.0f;
    public const float MaxMotivationNum = 100.0f;
    public const int NullPerformanceEffectId = 0; // a performance effect id that means none
    public const float FriendMultipleTargetPerformanceCoefficient = 0.8333333f; // 5/6
    public const float DefaultBgmVolume = 0.7f;
    public const float DefaultSeVolume = 0.7f;
    public const float DefaultVoiceVolume = 0.7f;
    public const float MinimumLoadingWaitSeconds = 0.3f;
    public const int WordEmSize = 2; // display width of a full-width character
    public const int c_TRANSFER_PASSWORD_LENGTH_MIN = 8;
    public const int c_TRANSFER_PASSWORD_LENGTH_MAX = 16;

    // ---- Date formats, used with Culture
    public const string DateFormatDefault = "M/d HH:mm(ddd)";
    public const string DateFormatDetail = "yyyy/M/d HH:mm";
    /// <summary>
    /// Takes its text from the abbreviated day names of Culture, so a Monday gives 月. With
    /// DateFormatDefault, Sunday 7 January at 09:05 reads 1/7 09:05(日).
    /// </summary>
    public const string DateFormatWeek = "ddd";
    /// <summary>
    /// Writes no zone or offset, so sender and receiver must agree on which time is meant.
    /// </summary>
    public const string DateFormatRequest = "yyyy-MM-ddTHH:mm:ss";
    public const string DateFormatGashaFormat = "M/d HH:mm";
    /// <summary>
    /// HH is an hour of the day from 00 to 23, so whole days do not show in it.
    /// </summary>
    public const string DateFormatRemainHours = "HH:mm";
    public const string DateFormatRemainSec = "mm:ss";

    // ---- Type fields of server responses and master records
    public const string FixedLoginBonusType = "LoginBonus::Normal";
    public const string EventLoginBonusType = "LoginBonus::Event";
    public const string TempLoginBonusType = "LoginBonus::Temporary";
    public const string ComebackLoginBonusType = "LoginBonus::Comeback";
    public const string BirthdayLoginBonusType = "LoginBonus::Birthday";
    public const string EventTypeMarathon = "Marathon";
    /// <summary>
    /// Begins with the whole of EventTypeMarathon, so a prefix test for that one would accept this
    /// one too; compare for equality to tell them apart.
    /// </summary>
    public const string EventTypeMarathonDramaOnStage = "Marathon::DramaOnStage";
    public const string EventTypeBirthdaySugoroku = "BirthdaySugoroku";
    public const string SongMissionType = "Main::Quest::ConditionMission::RequiringLiveSongDifficultyScore";

    // ---- Keys of the master const table
    public const string MydeskSpeaksWeight = "speaks_weight";
    public const string MydeskTalksWeight = "talks_weight";
    public const string MydeskSoloWeight = "solo_weight";
    public const string MydeskDuetWeight = "duet_weight";
    public const string MydeskTrioWeight = "trio_weight";
    public const string MydeskTalkCardWeight = "talks_cards_weight";
    public const string MydeskTalkCharacterWeight = "talks_characters_weight";
    public const string OutworkApConsumeMinutes = "outwork_ap_consume_minutes";
    public const string OutworkApConsumeQuantity = "outwork_ap_consume_quantity";
    public const string ZorviWayReleaseTime = "zorvi_way_release_time";
    public const string GiftReleaseTime = "gift_release_time";
    public const string YellItemAcquiredQuantityKey = "yell_item_acquired_quantity";
    public const string ApRecoveringStone = "ap_recovering_stone_quantity";
    public const string LpRecoveringStone = "lp_recovering_stone_quantity";
    /// <summary>
    /// The spelling with a double m is part of the key; a corrected spelling would look up a
    /// different key.
    /// </summary>
    public const string MarathonVoltageBonusUpperPointKey = "marathon_overkill_point_upper_limmit";
    public const string ApMaxConstKey = "ap_max";

    // ---- Display texts, colours and small strings
    public const string ChangedPlusString = "+";
    /// <summary>
    /// For string.Format: 5 gives ×&lt;color=#0066ffff&gt;5&lt;/color&gt;. The colour is ColorBlue
    /// with an alpha added, written out separately, so a change to one does not reach the other.
    /// </summary>
    public const string MissionRewardNumTextFormat = "×<color=#0066ffff>{0}</color>";
    // The names and values of these two cross over; the clips are named that way.
    public const string CostumeChangeAfterAnimName = "cardchange_before";
    public const string CostumeChangeBeforeAnimName = "cardchange_after";
    public const string ColorDebut = "#3a86ff";
    public const string ColorRegular = "#fd8a03";
    public const string ColorPro = "#ed1b23";
    public const string ColorBlue = "#0066ff";
    public const string ColorRed = "#eb3d58";
    public const string ColorBlack = "#333333";
    /// <summary>
    /// The outline colours have eight digits, the colours above six; code that adds an alpha itself
    /// has to tell them apart.
    /// </summary>
    public const string OutlineColorPhysical = "#9F050DFF";
    public const string OutlineColorMental = "#C46B1BFF";
    public const string OutlineColorIntelli = "#0B46CCFF";
    /// <summary>
    /// In a regular expression this character means "or", so it needs escaping there; a plain
    /// string split takes it as it is.
    /// </summary>
    public const string WordSplitChar = "|";
    public const string CommonDialogOk = "OK";
    public const string CommonDialogCancel = "キャンセル";
    public const string CommonDialogClose = "閉じる";
    public const string ExitDialogTitle = "確認";
    public const string ExitDialogMessage = "ゲームを終了しますか？";

    // ---- fixed values

    /// <summary>Debug animation; the start-up component sets it.</summary>
    public static bool IsDebugAnim = true;

    /// <summary>
    /// Built once from DataPath, so a later change of that path would not show here.
    /// </summary>
    public static readonly string ResourceData = KvDefinedPathSetter.DataPath + "/TARKELON/Resources";
    /// <summary>
    /// Its kind is UTC. Second 0 is therefore displayed as 09:00, once TimeDifference is added.
    /// </summary>
    public static readonly DateTime UnixEpochTime = DateTime.UnixEpoch;

    /// <summary>
    /// Japanese, written out here: the texts must not depend on the language data of the machine.
    /// </summary>
    public static readonly CultureInfo Culture = CreateCulture();

    /// <summary>All displayed times are UTC plus this, whatever the machine's zone.</summary>
    public static readonly TimeSpan TimeDifference = TimeSpan.FromHours(9);

    public const int CardMinLevel = 1;
    public const string CharagekiAudioCodeSeparator = "#";

    private static CultureInfo CreateCulture()
    {
        // The invariant culture is read-only, hence the clone. Whatever is not replaced below
        // stays invariant, so / and : in the date formats print as themselves.
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        // Sunday must come first, since DayOfWeek counts from Sunday as 0.
        string[] days = ["日", "月", "火", "水", "木", "金", "土"];
        // The month arrays must have thirteen entries, the last for calendars with a thirteenth
        // month; with twelve, the setters would throw.
        string[] months = [.. Enumerable.Range(1, 12).Select(m => $"{m}月"), ""];
        var dates = culture.DateTimeFormat;
        dates.AbbreviatedDayNames = dates.ShortestDayNames = days;
        dates.DayNames = [.. days.Select(d => $"{d}曜日")];
        // A pattern with both a day number and a month name takes the genitive array, so that one
        // needs the same names.
        dates.MonthNames = dates.MonthGenitiveNames = months;
        dates.AbbreviatedMonthNames = dates.AbbreviatedMonthGenitiveNames = months;
        dates.AMDesignator = "午前";
        dates.PMDesignator = "午後";
        // One object serves all callers; read-only, it throws if any of them tries to change it.
        return CultureInfo.ReadOnly(culture);
    }
}
