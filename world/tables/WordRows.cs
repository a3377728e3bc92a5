/*
 * Builds the idols' lines and what points to them. Occasions is the centre: the place of an entry
 * in it, added to a hundred times the idol's id, is the id of her line, and WordsOf, the home
 * screen's rows and the voice list all rely on that. Conditions are small JSON texts that
 * ConditionsOf picks for each occasion, with trust levels taken from TrustRows. Talks between
 * idols have lines of their own, numbered in one running count. Examine then follows the
 * references and asks for the sound file of each voiced line.
 */
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>Everything that idols say: lines, when the home screen picks them, talks between two, and the voice list.</summary>
internal sealed class WordRows : IRows
{
    /// <summary>
    /// Kinds run from 0 to 3, and each needs an occasion named "work" and its number; the check of
    /// the quests in QuestRows counts on the same range.
    /// </summary>
    public const int WorkTypes = 4;

    /// <summary>Her lines have the ids from a hundred times her own on, one block for each occasion.</summary>
    public static int WordOf(Idol idol, string occasion) => idol.Id * 100 + Array.FindIndex(Occasions, x => x.Name == occasion);

    /// <summary>
    /// Always is the weight of lines that have no condition and thus no row for the home screen to
    /// choose from. Talks are numbered from 10,001 on, above the guests' 9001 and 9002; idols' ids
    /// have to stay below 90 to keep their blocks clear of those two.
    /// </summary>
    private const int Always = 0, TalksBegin = 10_000, FirstVoices = 25;
    private const string OnHerBirthday = "birthday";

    /// <summary>
    /// The occasions in the order of their ids, so new ones come last; the condition is the home screen's, null for lines of other screens.
    /// </summary>
    private static readonly (string Name, string Scene, string? Condition, int Weight, string Title)[] Occasions =
    [
        ("phrase", "MyDesk", "{}", 20, "合いことば"), ("comment", "MyDesk", "{}", 15, "自己紹介"),
        ("home", "MyDesk", "{}", 25, "事務所にて"), ("home2", "MyDesk", "{}", 25, "事務所にて・その二"),
        ("hobby", "MyDesk", "{}", 15, "お休みの日"), ("job", "MyDesk", "{}", 15, "本業のこと"),
        ("morning", "MyDesk", Hours(5, 10), 60, "朝"), ("noon", "MyDesk", Hours(11, 14), 60, "昼"),
        ("evening", "MyDesk", Hours(16, 20), 60, "夕方"), ("night", "MyDesk", Hours(21, 24), 60, "夜"),
        ("back", "MyDesk", """{"leftDay":{"day":3}}""", 300, "ひさしぶり"),
        ("often", "MyDesk", """{"loginCount":{"count":3}}""", 40, "また会えた"),
        ("close", "MyDesk", "{}", 40, "ないしょの本音"),
        ("scout", "NewScout", null, Always, "はじめまして"), ("outwork", "Outwork", null, Always, "いってきます"),
        ("work0", "Work", null, Always, "歌のお仕事"), ("work1", "Work", null, Always, "踊りのお仕事"),
        ("work2", "Work", null, Always, "撮影のお仕事"), ("work3", "Work", null, Always, "おしゃべりのお仕事"),
        ("wish", "Work", null, Always, "やりたい！"), ("appeal", "AppealTime", null, Always, "アピール"),
        ("lesson", "SpLesson", null, Always, "スペシャルレッスン"),
        ("solo", "BirthdaySugoroku::Cell::Effect::IdolSolo", null, Always, "お祝い"),
        ("left", "BirthdaySugoroku::Cell::Effect::IdolPair::Left", null, Always, "ふたりでお祝い"),
        ("right", "BirthdaySugoroku::Cell::Effect::IdolPair::Right", null, Always, "となりでお祝い"),
        ("unit", "MyDesk", "{}", 15, "ユニットのこと"),
        ("dream", "MyDesk", "{}", 15, "いつかの夢"),
        ("practice", "MyDesk", "{}", 15, "レッスンのあと"),
        ("touched", "MyDesk", "{}", 10, "呼んだ？"),
        ("late", "MyDesk", Hours(0, 5), 60, "真夜中"),
        ("spring", "MyDesk", Months(3, 6), 40, "春"),
        ("summer", "MyDesk", Months(6, 9), 40, "夏"),
        ("autumn", "MyDesk", Months(9, 12), 40, "秋"),
        ("winter", "MyDesk", Months(12, 13), 40, "冬"),
        ("birthday", "MyDesk", OnHerBirthday, 1000, "お誕生日"),
        ("home3", "MyDesk", "{}", 25, "事務所にて・その三"), ("home4", "MyDesk", "{}", 25, "事務所にて・その四"),
        ("home5", "MyDesk", "{}", 25, "事務所にて・その五"), ("home6", "MyDesk", "{}", 25, "事務所にて・その六"),
        ("secret", "MyDesk", "{}", 40, "とっておき"),
    ];

    /// <summary>
    /// The spaces between the closing braces matter: without them the compiler could not tell the
    /// end of the inserted value from the braces of the JSON.
    /// </summary>
    private static string Hours(int start, int end) => $$"""{"timeRange":{"hour":{"start":{{start}},"end":{{end}} } } }""";

    /// <summary>From a level of trust on.</summary>
    private static string Trusted(int level) => $$$"""{"levelRange":{"start":{{{level}}},"end":{{{TrustRows.TrustLevels + 1}}} } }""";

    /// <summary>
    /// The end is the month after the last one: spring is 3 to 6 and summer starts with 6. December
    /// is 12 to 13. A range does not wrap around the year, which is why ConditionsOf gives winter a
    /// second one for January and February.
    /// </summary>
    private static string Months(int start, int end) => $$"""{"dateRange":{"month":{"start":{{start}},"end":{{end}} } } }""";

    /// <summary>A line can be said when any of them holds.</summary>
    private static string[] ConditionsOf(Idol idol, string occasion, string? condition) => condition switch
    {
        null => [],
        OnHerBirthday =>
        [
            $$"""
              {"dateRange":{"month":{"start":{{idol.BirthMonth}},"end":{{idol.BirthMonth + 1}} },
                "day":{"start":{{idol.BirthDay}},"end":{{idol.BirthDay + 1}} } } }
              """,
        ],
        _ when TrustRows.LevelOf(occasion) is > 0 and var level => [Trusted(level)],
        _ => occasion == "winter" ? [condition, Months(1, 3)] : [condition],
    };

    /// <summary>
    /// The home screen gets a row for each pair of line and condition. Of the 40 occasions 12 have
    /// no condition and are left out, and winter counts twice, which makes 29 rows for each idol.
    /// The words of the work tables drop the "|" marks that the same lines keep elsewhere.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        .. Roster.Idols.SelectMany(WordsOf), .. Guests(), .. Talks(),
        .. from idol in Roster.Idols
           from x in Occasions
           from condition in ConditionsOf(idol, x.Name, x.Condition)
           select new KvMasterSpeaks
           {
               // The two rows of winter point to the same word. WordOf finds its place by name,
               // and a name that is missing from Occasions gives -1, an id in the block of the
               // idol before.
               title = x.Title, condition = condition, wordId = WordOf(idol, x.Name), weight = x.Weight, endAt = Eras.Never,
           },
        .. Roster.Idols.SelectMany(idol => Enumerable.Range(0, WorkTypes).Select(type => new KvMasterCharacterWorkType
        {
            characterId = idol.Id, workType = type, wordId = WordOf(idol, $"work{type}"),
            words = Lines.One($"work{type}", idol).Replace("|", ""),
        })),
        .. Roster.Idols.Select(idol => new KvMasterCharacterWords
        {
            characterId = idol.Id, scene = "Work", words = Lines.One("wish", idol).Replace("|", ""),
        }),
        .. Roster.Idols.SelectMany(VoicesOf),
    ];

    /// <summary>
    /// Here the id comes from the running index and in WordOf from a search by name; both agree as
    /// long as no name occurs twice. The third occasion of idol 7 is 702, with the cue line_00702.
    /// </summary>
    private static IEnumerable<KvMasterWords> WordsOf(Idol idol) => Occasions.Select((x, i) => new KvMasterWords
    {
        keyId = idol.Id * 100 + i, scene = x.Scene, targetType = "Character", targetId = idol.Id, words = TextOf(idol, x.Name),
        fileName = Sheet(idol), cueName = $"line_{idol.Id * 100 + i:00000}", isIdolfile = x.Condition is null ? 0 : 1,
    });

    /// <summary>
    /// The list pattern takes names of exactly five characters, so "home2" to "home6" pick the
    /// second to sixth home line, since '2' - '1' is 1. Plain "home" goes to the last case. An idol
    /// with fewer than six home lines makes ElementAt throw. Both halves of a pair on the birthday
    /// board share one text.
    /// </summary>
    private static string TextOf(Idol idol, string occasion) => occasion switch
    {
        "phrase" => Breakable(idol.CatchPhrase),
        "comment" => Breakable(idol.Comment),
        ['h', 'o', 'm', 'e', var number] => Lines.Of("home", idol).ElementAt(number - '1'),
        "left" or "right" => Lines.One("pair", idol),
        _ => Lines.One(occasion, idol),
    };

    /// <summary>
    /// Puts a "|" after commas, full stops and exclamation marks that a space follows, and takes it
    /// off the end, where nothing is left to break.
    /// </summary>
    private static string Breakable(string text) => text.Replace("、", "、|").Replace("。", "。|").Replace("！ ", "！ |").TrimEnd('|');

    /// <summary>The cue sheet with all that she says; a line's cue is named after its id.</summary>
    private static string Sheet(Idol idol) => $"Voice/{idol.Id:000}/v{idol.Id:000}_mydesk";

    /// <summary>Those who are no idols: two guests of the birthday board, and the stage manager on her birthday.</summary>
    private static IEnumerable<KvMasterWords> Guests() =>
    [
        new() { keyId = 9001, scene = "BirthdaySugoroku::Cell::Effect::Dorrow", words = "お祝いと聞いて、|窓から参りました！|…扉、開いてました。", isIdolfile = 0 },
        new() { keyId = 9002, scene = "BirthdaySugoroku::Cell::Effect::Passion", words = "お誕生日の|情熱は、|三百六十五日ぶんだ！", isIdolfile = 0 },
        new() { keyId = Greetings.ManagerWord, scene = "Birthday", words = "えっ、私の誕生日ですか？|進行表に、そんな場面は……ありました！", isIdolfile = 0 },
    ];

    /// <summary>
    /// Every idol begins a talk with each of her unit; the other answers. In larger units she also has one that a third one joins.
    /// </summary>
    private static IEnumerable<KvMasterData> Talks()
    {
        // Raised before each use, so the first line is 10,001. The ids depend on the order of the
        // roster and of the units: whoever is put in the middle moves those behind her.
        int id = TalksBegin;
        foreach (var idol in Roster.Idols)
        {
            // Each pair of a unit comes up twice, once with either of them asking.
            Idol[] others = [.. idol.Unit.Members.Where(x => x != idol)];
            foreach (var other in others)
            {
                // The asker's line and the answer have to be made one right after the other, as
                // the talk below refers to them as id - 1 and id.
                yield return Spoken(++id, idol, Lines.Of("ask", idol, other).First());
                yield return Spoken(++id, other, Lines.Of("answer", other, idol).First());
                yield return new KvMasterTalks
                {
                    title = $"{idol.Name}と{other.Name}", word1Id = id - 1, word2Id = id, weight = 10, endAt = Eras.Never,
                };
            }
            // With fewer than two others there is nobody who could join.
            if (others.Length < 2) continue;
            // The talk with the next in the circle, and the one behind her joins: so everybody joins once.
            int next = others.Count(x => x.Id < idol.Id) % others.Length;
            // In a unit with ids 1, 2 and 3, idol 1 talks with 2 and 3 joins; idol 2 talks with 3
            // and 1 joins; idol 3 talks with 1 and 2 joins. The count of smaller ids is used as an
            // index, so this needs the members in the order of their ids.
            var third = others[(next + 1) % others.Length];
            // Finds the question already made for that pair by counting back two lines a pair. For
            // idol 1 of three, id is 10,004 and next is 0, so first is 10,004 - 4 + 1 = 10,001. It
            // must be taken before the joining line raises id.
            int first = id - 2 * (others.Length - next) + 1;
            yield return Spoken(++id, third, Lines.One("join", third));
            yield return new KvMasterTalks
            {
                title = $"{idol.Unit.Name}の三人", word1Id = first, word2Id = first + 1, word3Id = id, weight = 15, endAt = Eras.Never,
            };
        }
    }

    /// <summary>
    /// Lines of talks are named after their running id but lie in the same cue sheet as the idol's
    /// other lines.
    /// </summary>
    private static KvMasterWords Spoken(int id, Idol idol, string text) => new()
    {
        keyId = id, scene = "MyDesk", targetType = "Character", targetId = idol.Id, words = text, fileName = Sheet(idol),
        cueName = $"line_{id:00000}", isIdolfile = 0,
    };

    /// <summary>
    /// Lists the lines with a condition and the two of scouting and going to work, 30 for each
    /// idol.
    /// </summary>
    private static IEnumerable<KvMasterVoiceBookItem> VoicesOf(Idol idol)
    {
        // ToDictionary throws on a repeated occasion. The empty entries of the memory levels would
        // repeat, but TrustRows leaves those levels out.
        var events = TrustRows.VoicesOf(idol).ToDictionary(x => x.Occasion, x => x.EventId);
        // The index is taken after the filter, so it counts listed lines and differs from the
        // place in Occasions. Inserting a listed occasion before others would change their keys.
        foreach (var (occasion, i) in Occasions.Where(x => x.Condition is not null || x.Name is "scout" or "outwork")
            .Select((x, i) => (x, i)))
        {
            // A line that does not open with trust leaves trustEvent at 0, which becomes its
            // eventId. Otherwise the level is read back from the last two digits: event 705 is
            // level 5 of idol 7.
            bool locked = events.TryGetValue(occasion.Name, out int trustEvent);
            yield return new KvMasterVoiceBookItem
            {
                keyId = FixedId.Of(idol.Id - 1, i, FirstVoices), wordId = WordOf(idol, occasion.Name), title = occasion.Title,
                priority = Occasions.Length - i, eventId = trustEvent, isLocked = locked ? 1 : 0,
                releaseCondition = locked ? $"{idol.Name}の信頼度レベル{trustEvent % 100}で解放" : "",
            };
        }
    }

    /// <summary>
    /// References that may be absent are marked optional, such as the third word of a talk between
    /// two or the event of an unlocked line.
    /// </summary>
    public void Examine(Check check)
    {
        check.Row<KvMasterCharacterWorkType, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterCharacterWorkType, KvMasterWords>(x => x.wordId);
        check.Row<KvMasterCharacterWords, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterTalks, KvMasterWords>(x => x.word1Id);
        check.Row<KvMasterTalks, KvMasterWords>(x => x.word2Id, optional: true);
        check.Row<KvMasterTalks, KvMasterWords>(x => x.word3Id, optional: true);
        check.Row<KvMasterSpeaks, KvMasterWords>(x => x.wordId);
        check.Row<KvMasterVoiceBookItem, KvMasterWords>(x => x.wordId);
        check.Row<KvMasterVoiceBookItem, KvMasterCharacterTrustEvent>(x => x.eventId, optional: true);
        // Lines of one idol share a cue sheet, so the same file is asked for once for each voiced
        // line.
        foreach (var word in check.Data.Rows<KvMasterWords>().Where(x => x.HasVoice))
            check.NeedFile(word, $"assets/Audio/{word.fileName}.acb");
    }
}
