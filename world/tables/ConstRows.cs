/*
 * Turns a fixed list of keys and values, followed by one numbered entry for each of the item types
 * in ItemRows.Types, into the rows of the constants table. Database collects them through All and,
 * since none is given a keyId, numbers them in the order they come. Check later calls Examine,
 * which requests the pictures that some of the values name. The public texts are keys of that same
 * list, so a row elsewhere can hold one as its type and have its number looked up here.
 */
using Troupe.Client;
using Troupe.World.Art;

namespace Troupe.World.Tables;

/// <summary>The game's tunables and the numbers behind its type texts.</summary>
internal sealed class ConstRows : IRows
{
    /// <summary>
    /// The two costume texts stand for 1 and 2, unlike the groups below, which count from 0.
    /// Numbers have a meaning only within their own group.
    /// </summary>
    public const string FirstCostume = "Card::Costume::First", ChangedCostume = "Card::Costume::Changed";
    public const string VocalLesson = "SpLesson::Menu::Vocal", DanceLesson = "SpLesson::Menu::Dance",
        VisualLesson = "SpLesson::Menu::Visual";
    /// <summary>
    /// Both need a number of at least 0 in Values, because Check.Constant leaves out constants
    /// whose GetValueToInt is negative.
    /// </summary>
    public const string NeedsLevel = "SpLesson::Cell::Level", NeedsLimitBreaks = "SpLesson::Cell::LimitBreaking";

    /// <summary>
    /// Every value is written as text, and All works out its type from that. The talk weights are
    /// shares of 100 within each group: 35 and 65, 100 and 0, then 50, 40 and 10. Change the
    /// members of a group together.
    /// </summary>
    private static readonly (string Key, string Value)[] Values =
    [
        (FirstCostume, "1"), (ChangedCostume, "2"), (VocalLesson, "0"), (DanceLesson, "1"), (VisualLesson, "2"),
        (NeedsLevel, "0"), (NeedsLimitBreaks, "1"),

        ("ap_max", "300"), ("ap_recovering_stone_quantity", "50"), ("lp_recovering_stone_quantity", "50"),
        ("day_straddle_seconds", $"{Calendar.DayTurn}"), ("retry_request_wait_time_default", "3"), ("retry_request_wait_time_1", "1"),
        ("retry_request_wait_time_2", "2"),
        ("outwork_ap_consume_minutes", "10"), ("outwork_ap_consume_quantity", "1"),
        ("gift_release_time", "2020-01-01 00:00:00"), ("zorvi_way_release_time", "2020-01-01 00:00:00"),
        ("yell_item_acquired_quantity", "10"), ("gratuities_self_quantity", "5"), ("marathon_overkill_point_upper_limmit", "50000"),

        ("common_copy_right_image_path", Pictures.Copyright), ("common_medal_image_path", Pictures.AnyMedal),
        ("reward_song_image_path", Pictures.AnySong), ("data_transfer_help_id", "1"),

        ("sugoroku_ap_consumed_to_roll_dice", "10"), ("sugoroku_event_point_coefficient_in_fever", "2"),
        ("sugoroku_fever_point_to_be_fever", "100"), ("sugoroku_max_fever_point", "150"),

        // Percent: how often the home screen picks a talk, whose, and among how many.
        ("talks_weight", "35"), ("speaks_weight", "65"), ("talks_characters_weight", "100"), ("talks_cards_weight", "0"),
        ("solo_weight", "50"), ("duet_weight", "40"), ("trio_weight", "10"),

        ("android_token_announcement_id", "6"), ("generate_token_title", "連携トークンをつくります"), ("generate_token_text", "外のサービスとアカウントをつなぐためのトークンです。"),
        ("regenerate_token_title", "トークンをつくりなおします"), ("regenerate_token_text", "まえのトークンは使えなくなります。"),
        ("generated_token_title", "トークンができました"), ("generated_token_text", "だれにも見せず、大切にしまってください。"),

        ("interval_seconds_for_alarm_check", "60"), ("threshold_seconds_for_alarm_check", "300"),

        ("local_push_stamina_recovery", "スタミナがいっぱいになりました。つぎのお仕事へどうぞ！"), ("local_push_stamina_recovery_title", "準備ができました"),
        ("local_push_lp_recovery", "LPがいっぱいになりました。客席が待っています！"), ("local_push_lp_recovery_title", "開演五分前です"),
        ("local_push_outwork_01_comment", "おでかけ中のアイドルが帰ってきました。"), ("local_push_outwork_01_comment_title", "ただいま！"),
        ("local_push_outwork_02_comment", "おでかけ中のアイドルが帰ってきました。"), ("local_push_outwork_02_comment_title", "ただいま！"),
        ("local_push_outwork_03_comment", "おでかけ中のアイドルが帰ってきました。"), ("local_push_outwork_03_comment_title", "ただいま！"),
        ("local_push_special_outwork_comment", "とくべつなおでかけが終わりました。"), ("local_push_special_outwork_comment_title", "おみやげがあります"),
        ("local_push_3days_callback", "事務所の窓、あけて待っています。"), ("local_push_3days_callback_title", "三日ぶりですね"),
        ("local_push_7days_callback", "新しい歌ができました。いちばんに聞いてください。"), ("local_push_7days_callback_title", "一週間たちました"),
        ("local_push_14days_callback", "あなたの席は、まだあたたかいままです。"), ("local_push_14days_callback_title", "おかえりを言う練習をしています"),
    ];

    /// <summary>
    /// A value that parses as a whole number is marked INT and any other STRING: "300" becomes INT,
    /// "2020-01-01 00:00:00" STRING. The item types get their place in ItemRows.Types, counted from
    /// 1, so inserting a type in the middle renumbers the ones after it.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        .. Values.Select(x => new KvMasterConst
        {
            key = x.Key, value = x.Value,
            valueType = (int)(int.TryParse(x.Value, out _) ? KvMasterConst.eVALUE_TYPE.INT : KvMasterConst.eVALUE_TYPE.STRING),
        }),
        .. ItemRows.Types.Select((x, i) => new KvMasterConst { key = x, value = (i + 1).ToString() }),
    ];

    public void Examine(Check check)
    {
        // Pictures are recognised by the ending of the key alone, so a new picture constant must
        // end in "_image_path" to be checked. NeedPicture does not pass over empty values as
        // Check.Pictures does.
        foreach (var constant in check.Data.Rows<KvMasterConst>().Where(x => x.key.EndsWith("_image_path")))
            check.NeedPicture(constant, constant.value);
    }
}
