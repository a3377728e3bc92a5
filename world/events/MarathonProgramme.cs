/*
 * Holds the fixed list of events and, beside it, two lookups read from text tables and keyed by
 * event id. Find turns an id into a position in the list, while the makers of rows and pictures
 * walk the list itself, so a new entry reaches them without further code. The static properties
 * are filled once, in the order written.
 */
using Troupe.World.Cast;

namespace Troupe.World.Events;

/// <summary>The events that take turns, a marathon and a drama on stage by turns, each in the week of its gacha.</summary>
public static class MarathonProgramme
{
    /// <summary>
    /// Ids must run on from here without a gap, in list order, for Find subtracts this: 103 gives
    /// place 2, the third event, while 100 or 105 falls outside and gives null.
    /// </summary>
    public const int FirstId = 101;

    /// <summary>All events share their levels, boosts, coefficients and lines.</summary>
    public const int SharedSet = 1;

    public const int Megaphone = 7101;

    /// <summary>The mark on a card that points earn.</summary>
    public const string RewardLabel = "01_Event/label_point_reward.png";

    public static IReadOnlyList<Marathon> All { get; } =
    [
        new(FirstId, false, "まよなか水族館", "閉館後の、ひと晩だけの公演", "aquarium", 13,
            "閉館後の水族館をめぐる、ひと晩かぎりのツアー！\n六十人のお客さんを連れて歩くのは、\n流されるのがとくいな、くらげです。",
            ["先頭はくらげ", "着いたところは港", "水の音の地図", "いちばんうしろの子"],
            [("大水槽の子守唄", "aquarium"), ("ペンギン体操", "snow"), ("青いポスター撮影", "sea"), ("夜の館内アナウンス", "stars")], [14, 1, 8, 12, 17]),
        new(FirstId + 1, true, "月を巻く人形", "十六夜オルゴール 主演公演", "moon", 5,
            "毎晩、月のねじを巻く人形の物語。\nところが台本には、最後の一ページがありません。\n初日の幕があくまで、あと七夜。",
            ["最後のページがない台本", "人形の歩きかた", "眠れない夜の読みあわせ", "十六夜の初日"],
            [("劇中歌のおけいこ", "moon"), ("人形ぶりの特訓", "lesson"), ("パンフレット撮影", "dream"), ("台本の読みあわせ", "library")], [6, 1, 13, 9, 17]),
        new(FirstId + 2, false, "宵祭り大輪ロード", "上がれ、一年ぶんの一瞬", "festival", 10,
            "「見てる人の顔、見たことなかったんだ」\n花火師ほのか、はじめての客席へ。\n一年ぶんの一発は、三人の手にたくされた！",
            ["知らない顔", "座る練習", "手をはなす", "土手の三列目"],
            [("やぐらの音頭とり", "festival"), ("みこしの先導", "sunset"), ("はんてんの見立て", "garden"), ("縁日の呼びこみ", "evening")], [11, 1, 7, 3, 17]),
        new(FirstId + 3, true, "七つの海のさかな屋", "硝子のコンパス 船上公演", "sea", 3,
            "舞台は本物の帆船、演目は海賊活劇！\nなのに海賊役の助っ人は、港の売り子あんず。\n奪うはずの宝を、つい値切ってしまいます。",
            ["海賊、募集中", "値切る海賊", "霧のゲネプロ", "大漁のカーテンコール"],
            [("甲板の舟歌", "sea"), ("殺陣のおけいこ", "lesson"), ("手配書の撮影", "sunset"), ("港の前口上", "bakery")], [4, 1, 2, 5, 17]),
    ];

    /// <summary>
    /// Only the exact word "changed" sets the flag. A lookup keeps the rows of an event in table
    /// order and gives an empty sequence for an event without rows.
    /// </summary>
    internal static ILookup<int, FocusCard> Focus { get; } = TextTable.Read("events/focus",
        f => (Event: int.Parse(f[0]), Card: new FocusCard(Roster.Card(int.Parse(f[1])), f[2] == "changed", Broken(f[3]), Broken(f[4]))))
        .ToLookup(x => x.Event, x => x.Card);

    internal static ILookup<int, Award> Awards { get; } = TextTable.Read("events/awards",
        f => (Event: int.Parse(f[0]), Award: new Award(Roster.Card(int.Parse(f[1])), int.Parse(f[2]), Broken(f[3]))))
        .ToLookup(x => x.Event, x => x.Award);

    /// <summary>Null for an event that does not come round.</summary>
    public static Marathon? Find(int id) => All.ElementAtOrDefault(id - FirstId);

    /// <summary>
    /// Table texts mark a line break with a slash, so "a/b" becomes two lines and no slash can be
    /// shown.
    /// </summary>
    internal static string Broken(string line) => line.Replace('/', '\n');
}
