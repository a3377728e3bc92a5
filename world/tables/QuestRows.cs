using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>The main story: a chapter for each unit with two areas of two quests, and the tutorial's quest.</summary>
internal sealed class QuestRows : IRows
{
    /// <summary>The game looks for the tutorial's quest in the chapter of this id.</summary>
    private const int Tutorial = 9999;

    public const int TutorialSong = 17;

    private const int QuestsOfAChapter = 4, MissionsOfAQuest = 3, Weeks = 4, Motivation = 1;
    /// <summary>The last quest of the first chapter has a special mission, which releases a song.</summary>
    private const int SongQuest = QuestsOfAChapter;

    /// <summary>
    /// In stamina. Each chapter costs more and pays in proportion, so that the story lasts: with half of her stamina, somebody who sits
    /// down twice a day reaches a new chapter every two or three days, and the last one in her fifth week.
    /// </summary>
    private const int FirstCost = 10;

    /// <summary>So many that no id is a number by which older saves know a mission: see <c>Player.ClearedQuestMissions</c>.</summary>
    private const int IdsOfAQuest = 1000;

    private static readonly string[] Difficulties = ["DEBUT", "REGULAR", "PRO"];

    /// <summary>The four tasks of a group: singing, dancing, pictures, talking.</summary>
    private static readonly string[][] Works =
    [
        ["商店街ののど自慢", "駅前おどり隊", "町のポスター撮影", "朝の校内放送"],
        ["港の歌声教室", "甲板のダンスショー", "観光案内の表紙", "深夜ラジオのゲスト"],
        ["合唱団の助っ人", "運動会の応援", "呉服屋のモデル", "絵本の読み聞かせ"],
        ["結婚式の祝い歌", "盆おどりのお手本", "帽子屋の飾り窓", "船の時報アナウンス"],
        ["映画館の前説ソング", "体操番組の見本", "お菓子の包み紙", "劇場の場内放送"],
    ];

    public IEnumerable<KvMasterData> All() =>
    [
        .. Roster.Chapters.SelectMany(Chapter),
        new KvMasterMainChapter
        {
            keyId = Tutorial, priority = Tutorial, name = "はじめの一週間", unitId = 1,
            logoPath = Pictures.ChapterLogo(1), imagePath = Pictures.Chapter(1),
        },
        Area(Tutorial, Tutorial, 0, "小さな事務所", "机がひとつ、いすが二つ。ここからはじまります。", [Tutorial]),
        .. Quest(Tutorial, Tutorial, "はじめてのお仕事", 1, 0, TutorialSong),
        .. Works.SelectMany((group, i) => group.Select((name, type) => Work(i + 1, type, name))),
        new KvMasterMainQuestMotivation
        {
            // Four weeks in small groups bring about 70; the week in which she is chosen and has her wish fills the rest.
            keyId = Motivation, basePoint = 12, onMatchedSpecialFeeling = 36, onMatchedGoodFeeling = 26, onMatchedOnly = 16,
            onUnmatchedSpecialFeeling = 8, onUnmatchedGoodFeeling = 4, onSolo = 0, onDuet = 4, onTrio = 7, onQuartet = 10, onQuintet = 13,
            requireForMiracle = 50, requireForPerfect = 38, requireForGreat = 24, requireForGood = 16, upgradeProbPercent = 20,
        },
    ];

    private static IEnumerable<KvMasterData> Chapter(Chapter chapter)
    {
        int unit = chapter.UnitId, song = Roster.Songs.First(x => x.UnitId == unit).Id, quest = (unit - 1) * QuestsOfAChapter;
        yield return new KvMasterMainChapter
        {
            keyId = unit, priority = unit, name = chapter.Name, unitId = unit,
            logoPath = Pictures.ChapterLogo(unit), imagePath = Pictures.Chapter(unit),
        };
        foreach (var area in chapter.Areas)
        {
            yield return Area(area.Id, unit, area == chapter.Areas[0] ? 0 : area.Id - 1, area.Name, area.Description,
                [.. Enumerable.Range(quest + 1, area.Quests.Length)]);
            foreach (string name in area.Quests)
                foreach (var row in Quest(++quest, area.Id, name, unit, quest - 1, song)) yield return row;
        }
    }

    private static KvMasterMainArea Area(int id, int chapter, int previous, string name, string description, int[] quests) => new()
    {
        keyId = id, chapterId = chapter, prevId = previous, name = name, description = description, questsCount = quests.Length,
        questMissionsCount = quests.Sum(MissionsOf), imagePath = Pictures.Area(id == Tutorial ? 1 : id),
    };

    private static IEnumerable<KvMasterData> Quest(int id, int area, string name, int unit, int before, int song)
    {
        int step = id == Tutorial ? 0 : (id - 1) % QuestsOfAChapter, ap = FirstCost + 2 * step + 3 * (unit - 1);
        yield return new KvMasterMainQuest
        {
            keyId = id, priority = id, name = name, areaId = area, isTutorial = id == Tutorial ? 1 : 0,
            ap = id == Tutorial ? 0 : ap, weeksCount = step == QuestsOfAChapter - 1 ? Weeks + 1 : Weeks,
            workGroupId = (unit - 1) % Works.Length + 1,
            acquireFriendshipExp = 30 + ap, acquireTrustExp = 40 + ap, acquireUserExp = 6 * ap,
            acquireCardExp = 9 * ap, acquireFansCount = 15 * ap, motivationId = Motivation,
            releaseConditionText = before == 0 ? "" : "ひとつ前のお仕事をクリアする",
            specialFeelingProbPercent = 45, goodFeelingProbPercent = 35, rewardDropProbPercent = 40,
            miracleWorkRewardTableId = 4, perfectWorkRewardTableId = 3, greatWorkRewardTableId = 2, goodWorkRewardTableId = 1,
            songDifficultyCoefficientSetId = 1, liveStageId = step / 2 + 1, liveStageSize = step / 2 + 1,
            startAt = Eras.Opening, endAt = Eras.Never,
        };
        if (before != 0) yield return new KvMasterMainQuestReleaseCondition { questId = id, requiringQuestId = before };
        yield return new KvMasterMainQuestRequiringSong { id = id, questId = id, songId = song };
        string title = Roster.Song(song).Title;
        bool isSpecial = id == SongQuest;
        for (int difficulty = MissionsOfAQuest - MissionsOf(id); difficulty < MissionsOfAQuest; difficulty++)
        {
            int score = new Music.SongPlan(Roster.Song(song)).Notes[difficulty] * PointsOfANote(unit, step, difficulty);
            score -= score % 500;
            int set = id * 10 + difficulty;
            yield return new KvMasterMainQuestConditionMission
            {
                keyId = id * IdsOfAQuest + difficulty, questId = id, priority = MissionsOfAQuest - difficulty, rewardSetId = set,
                isSpMission = isSpecial ? 1 : 0,
                type = "Main::Quest::ConditionMission::RequiringLiveSongDifficultyScore",
                condition = $$"""{"songId":{{song}},"difficulty":{{difficulty}},"totalScore":{{score}}}""",
                title = $"{Difficulties[difficulty]}で{score}点", description = $"「{title}」の{Difficulties[difficulty]}で{score}点以上をとる",
            };
            yield return new KvMasterMainQuestConditionMissionRewardItem
            {
                rewardSetId = set, level = 1, itemType = difficulty == 1 ? "Point" : "Item",
                itemId = difficulty switch { 0 => 4001, 1 => (int)KvDef.ePOINT_TYPE.STONE_FREE, _ => LessonMemo(id) },
                quantity = difficulty == 1 ? 20 : 3,
            };
            if (!isSpecial) continue;
            yield return new KvMasterMainQuestConditionMissionRewardItem
            {
                rewardSetId = set, level = 1, itemType = "Song", itemId = SongReleases.Encore, quantity = 1,
            };
        }
    }

    /// <summary>A special mission stands alone: the menu of a run shows no other beside it.</summary>
    private static int MissionsOf(int quest) => quest == SongQuest ? 1 : MissionsOfAQuest;

    /// <summary>
    /// What a mission asks for. Mostly GREAT after a run of work makes 340 or more with the starter cards, which does for the first
    /// chapter; a deck that is looked after makes 900 on the second day, 1,500 after ten, and 2,500 in the second month. So the easy
    /// chart's star comes on the way, and the hard one's is for those who grow and come back.
    /// </summary>
    private static int PointsOfANote(int chapter, int step, int difficulty) =>
        (220 + 25 * step) * (100 + (28 + 4 * difficulty) * (chapter - 1)) / 100;

    private static int LessonMemo(int quest) => (int)KvDef.eITEM_TYPE.MEMO_VOCAL_S1 + quest % 3 * 100 + quest / 3 % 3;

    private static KvMasterMainQuestWork Work(int group, int type, string name)
    {
        int id = group * 10 + type;
        return new()
        {
            keyId = id, workGroupId = group, workType = type, name = name, weight = 10, imagePath = Pictures.Work(id, "l"),
            imageMPath = Pictures.Work(id, "m"), imageSPath = Pictures.Work(id, "s"), imageThumbnailPath = Pictures.Work(id, "thumbnail"),
        };
    }

    public void Examine(Check check)
    {
        check.Row<KvMasterMainChapter, KvMasterUnit>(x => x.unitId);
        check.Row<KvMasterMainArea, KvMasterMainChapter>(x => x.chapterId);
        check.Row<KvMasterMainArea, KvMasterMainArea>(x => x.prevId, optional: true);
        check.Row<KvMasterMainQuest, KvMasterMainArea>(x => x.areaId);
        check.Row<KvMasterMainQuest, KvMasterMainQuestMotivation>(x => x.motivationId);
        check.Row<KvMasterMainQuest, KvMasterLiveStage>(x => x.liveStageId);
        check.Set<KvMasterMainQuest, KvMasterMainQuestWork>(x => x.workGroupId, x => x.workGroupId);
        check.Set<KvMasterMainQuest, KvMasterMainQuestRequiringSong>(x => x.keyId, x => x.questId);
        check.Row<KvMasterMainQuestRequiringSong, KvMasterSong>(x => x.songId);
        check.Row<KvMasterMainQuestReleaseCondition, KvMasterMainQuest>(x => x.questId);
        check.Row<KvMasterMainQuestReleaseCondition, KvMasterMainQuest>(x => x.requiringQuestId, optional: true);
        check.Row<KvMasterMainQuestConditionMission, KvMasterMainQuest>(x => x.questId);
        check.Set<KvMasterMainQuestConditionMission, KvMasterMainQuestConditionMissionRewardItem>(x => x.rewardSetId, x => x.rewardSetId);
        check.Thing<KvMasterMainQuestConditionMissionRewardItem>(x => x.itemType, x => x.itemId);
        check.Row<KvMasterDramaAssets, KvMasterDrama>(x => x.dramaId);
        check.Row<KvMasterDramaCharacters, KvMasterDrama>(x => x.dramaId);
        check.Row<KvMasterDramaCharacters, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterDrama, KvMasterDrama>(x => x.nextDramaId, optional: true);
        check.Every<KvMasterMainQuest>("four tasks of kinds 0 to 3", quest => check.Data.Rows<KvMasterMainQuestWork>()
            .Where(x => x.workGroupId == quest.workGroupId).Select(x => x.workType).Order()
            .SequenceEqual(Enumerable.Range(0, WordRows.WorkTypes)));
        check.Pictures<KvMasterMainChapter>(x => [x.logoPath, x.imagePath]);
        check.Pictures<KvMasterMainArea>(x => [x.imagePath]);
        check.Pictures<KvMasterMainQuestWork>(x => [x.imagePath, x.imageMPath, x.imageSPath, x.imageThumbnailPath]);
        check.Pictures<KvMasterDrama>(x => [x.thumbnailImagePath]);
    }
}
