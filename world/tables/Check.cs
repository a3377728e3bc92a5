using System.Runtime.CompilerServices;
using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>
/// Finds what is broken between tables, pictures, sounds and bundles, and names the row. A new table adds its references to
/// <see cref="CheckTables"/> and <see cref="CheckFiles"/>.
/// </summary>
public sealed class Check
{
    private readonly Database data;
    private readonly List<string> broken = [];
    private readonly List<(string Path, string Row)> needed = [];

    private Check(Database data) => this.data = data;

    /// <summary>Every reference from a row to a row that isn't there, and every set of rows with gaps.</summary>
    public static List<string> Tables(Database data)
    {
        var check = new Check(data);
        check.CheckIds();
        check.CheckTables();
        check.CheckSets();
        return check.broken;
    }

    /// <summary>
    /// Every file that the rows name, with the first row that does: the pictures to draw and the sounds to make, by their
    /// paths below the world's folder.
    /// </summary>
    public static Dictionary<string, string> NeededFiles(Database data)
    {
        var check = new Check(data);
        check.CheckFiles();
        return check.needed.DistinctBy(x => x.Path).ToDictionary(x => x.Path, x => x.Row);
    }

    /// <summary>The needed files that no maker of the world lists.</summary>
    public static List<string> Files(Database data, IEnumerable<IMaker> makers)
    {
        var listed = makers.SelectMany(x => x.List()).Select(x => x.Path).ToHashSet(StringComparer.Ordinal);
        return [.. NeededFiles(data).Where(x => !listed.Contains(x.Key)).Select(x => $"{x.Value}: {x.Key} is missing")];
    }

    // ---- references between tables -----------------------------------------------------------------------

    private void CheckTables()
    {
        Row<KvMasterCharacter, KvMasterUnit>(x => x.unitId);
        Row<KvMasterCharacter, KvMasterWords>(x => x.changeWordId);
        Row<KvMasterCharacterProfiles, KvMasterCharacter>(x => x.keyId);
        Row<KvMasterCharacterPositions, KvMasterCharacter>(x => x.keyId);
        Row<KvMasterCharacterLiveCostume, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterCharacterEmote, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterViewModeEmote, KvMasterCharacterEmote>(x => x.characterEmoteId);
        Row<KvMasterViewModeEmote, KvMasterViewModeEmoteSet>(x => x.emoteSetId);
        Row<KvMasterCharacterWorkType, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterCharacterWorkType, KvMasterWords>(x => x.wordId);
        Row<KvMasterCharacterWords, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterCharacterFriendships, KvMasterCharacter>(x => x.character1Id);
        Row<KvMasterCharacterFriendships, KvMasterCharacter>(x => x.character2Id);
        Row<KvMasterCharacterFriendshipEvents, KvMasterCharacterFriendships>(x => x.characterFriendshipId);
        Row<KvMasterLiveCharacterFriendship, KvMasterCharacterFriendships>(x => x.characterFriendshipId);
        Row<KvMasterCharacterTrustEvent, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterLiveCharacterVoice, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterLiveCharacterEx, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterLiveCharacterEx, KvMasterLive>(x => x.liveId);

        Row<KvMasterCard, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterCard, KvMasterCardCategories>(x => x.categoryId);
        Row<KvMasterCard, KvMasterPerformance>(x => x.soloPerformanceId);
        Row<KvMasterCard, KvMasterPerformance>(x => x.spPerformanceId);
        Set<KvMasterCard, KvMasterSpLessonMenus>(x => x.spLessonId, x => x.spLessonId);
        Set<KvMasterCard, KvMasterSpLessonCells>(x => x.spLessonId, x => x.spLessonId);
        Row<KvMasterCardCostume, KvMasterCard>(x => x.cardId);
        Constant<KvMasterCardCostume>(x => x.type);
        Row<KvMasterCardTalkLayouts, KvMasterCardCostume>(x => x.keyId);
        Row<KvMasterCardCostumeTalkCutins, KvMasterCardCostume>(x => x.costumeId);
        Row<KvMasterCardCharacterLiveCostume, KvMasterCard>(x => x.cardId);
        Row<KvMasterCardCharacterLiveCostume, KvMasterCharacterLiveCostume>(x => x.characterLiveCostumeId);
        Row<KvMasterCardCharacterLiveCostume, KvMasterItems>(x => x.unlockItemId, optional: true);
        Row<KvMasterCardLimitBreakingCounts, KvMasterCard>(x => x.cardId);
        Set<KvMasterCardLimitBreakingCounts, KvMasterCardLimitBreakingCountRewards>(x => x.rewardSetId, x => x.rewardSetId);
        Thing<KvMasterCardLimitBreakingCountRewards>(x => x.itemType, x => x.itemId);
        Row<KvMasterLimitBreakingCondition, KvMasterItems>(x => x.itemId);
        Row<KvMasterAlbumCards, KvMasterCard>(x => x.cardId);
        Row<KvMasterPerformance, KvMasterPerformanceEffect>(x => x.effect1Id);
        Row<KvMasterPerformance, KvMasterPerformanceEffect>(x => x.effect2Id, optional: true);

        Constant<KvMasterSpLessonMenus>(x => x.type);
        Set<KvMasterSpLessonMenus, KvMasterSpLessonMenuCondSetRelations>(x => x.conditionSetId, x => x.conditionSetId);
        Row<KvMasterSpLessonMenuCondSetRelations, KvMasterSpLessonMenuCond>(x => x.conditionId);
        Row<KvMasterSpLessonMenuCond, KvMasterItems>(x => x.itemId);
        Row<KvMasterSpLessonCells, KvMasterSpLessonMenus>(x => x.spLessonMenuId);
        Set<KvMasterSpLessonCells, KvMasterSpLessonCellCondSetRelations>(x => x.conditionSetId, x => x.conditionSetId);
        Row<KvMasterSpLessonCellCondSetRelations, KvMasterSpLessonCellCond>(x => x.conditionId);
        Constant<KvMasterSpLessonCellCond>(x => x.type);
        Row<KvMasterSpLessonCellRewards, KvMasterSpLessonCells>(x => x.cellId);
        Thing<KvMasterSpLessonCellRewards>(x => x.itemType, x => x.itemId);

        Row<KvMasterSong, KvMasterUnit>(x => x.seriesId);
        Row<KvMasterSong, KvMasterSongTiming>(x => x.keyId);
        Row<KvMasterSong, KvMasterLive>(x => x.keyId);
        Row<KvMasterSongCharacters, KvMasterSong>(x => x.songId);
        Row<KvMasterSongCharacters, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterSongCharacterMotion, KvMasterSong>(x => x.songId);
        Row<KvMasterSongDifficulty, KvMasterSong>(x => x.songId);
        Row<KvMasterSongDifficultyMission, KvMasterSongDifficulty>(x => x.song_difficulty_id);
        Thing<KvMasterSongDifficultyMission>(x => x.item_type, x => x.item_id);
        Row<KvMasterLive, KvMasterSong>(x => x.songId);
        Row<KvMasterLive, KvMasterLiveStageDeco>(x => x.stageDecoId);

        Row<KvMasterMainChapter, KvMasterUnit>(x => x.unitId);
        Row<KvMasterMainArea, KvMasterMainChapter>(x => x.chapterId);
        Row<KvMasterMainArea, KvMasterMainArea>(x => x.prevId, optional: true);
        Row<KvMasterMainQuest, KvMasterMainArea>(x => x.areaId);
        Row<KvMasterMainQuest, KvMasterMainQuestMotivation>(x => x.motivationId);
        Row<KvMasterMainQuest, KvMasterLiveStage>(x => x.liveStageId);
        Set<KvMasterMainQuest, KvMasterMainQuestWork>(x => x.workGroupId, x => x.workGroupId);
        Set<KvMasterMainQuest, KvMasterMainQuestRequiringSong>(x => x.keyId, x => x.questId);
        Row<KvMasterMainQuestRequiringSong, KvMasterSong>(x => x.songId);
        Row<KvMasterMainQuestReleaseCondition, KvMasterMainQuest>(x => x.questId);
        Row<KvMasterMainQuestReleaseCondition, KvMasterMainQuest>(x => x.requiringQuestId, optional: true);
        Row<KvMasterMainQuestConditionMission, KvMasterMainQuest>(x => x.questId);
        Set<KvMasterMainQuestConditionMission, KvMasterMainQuestConditionMissionRewardItem>(x => x.rewardSetId, x => x.rewardSetId);
        Thing<KvMasterMainQuestConditionMissionRewardItem>(x => x.itemType, x => x.itemId);
        Row<KvMasterDramaAssets, KvMasterDrama>(x => x.dramaId);
        Row<KvMasterDramaCharacters, KvMasterDrama>(x => x.dramaId);
        Row<KvMasterDramaCharacters, KvMasterCharacter>(x => x.characterId);
        Row<KvMasterDrama, KvMasterDrama>(x => x.nextDramaId, optional: true);

        Row<KvMasterTalks, KvMasterWords>(x => x.word1Id);
        Row<KvMasterTalks, KvMasterWords>(x => x.word2Id, optional: true);
        Row<KvMasterTalks, KvMasterWords>(x => x.word3Id, optional: true);
        Row<KvMasterSpeaks, KvMasterWords>(x => x.wordId);
        Row<KvMasterVoiceBookItem, KvMasterWords>(x => x.wordId);
        Row<KvMasterVoiceBookItem, KvMasterCharacterTrustEvent>(x => x.eventId, optional: true);

        Constant<KvMasterItems>(x => x.type);
        Set<KvMasterMission, KvMasterMissionRewardItem>(x => x.rewardSetId, x => x.rewardSetId);
        Set<KvMasterLevel, KvMasterMissionRewardItem>(x => x.rewardSetId, x => x.rewardSetId);
        Thing<KvMasterMissionRewardItem>(x => x.itemType, x => x.itemId);
        Row<KvMasterMission, KvMasterCharacter>(x => x.conditionCharacterId, optional: true);
        Row<KvMasterExchangeLists, KvMasterExchangeCategories>(x => x.categoryId);
        Row<KvMasterExchangeItems, KvMasterExchangeLists>(x => x.listId);
        Thing<KvMasterExchangeItems>(x => x.srcItemType, x => x.srcItemId);
        Thing<KvMasterExchangeItems>(x => x.distItemType, x => x.distItemId);
        Thing<KvMasterExchangeListDisplayItems>(x => x.itemType, x => x.itemId);
        Row<KvMasterOutworkRewardCell, KvMasterOutwork>(x => x.outworkId);
        Row<KvMasterOutworkRewardCell, KvMasterOutworkReward>(x => x.outworkRewardId);
        Row<KvMasterMemorial, KvMasterMemorialCategory>(x => x.categoryId);
        Row<KvMasterMemorial, KvMasterShareMessages>(x => x.frontShareMessageId, optional: true);
        Row<KvMasterMemorialCard, KvMasterMemorial>(x => x.memorialId);
        Row<KvMasterMemorialCustomCard, KvMasterMemorial>(x => x.memorialId);
    }

    /// <summary>Rows that the game takes for granted.</summary>
    private void CheckSets()
    {
        int top = data.Rows<KvMasterCharacterTrustLevel>().Max(x => x.level);
        Every<KvMasterCharacter>("an event at each level of trust", idol =>
            data.Rows<KvMasterCharacterTrustEvent>().Count(x => x.characterId == idol.keyId && x.level >= 1 && x.level <= top) == top);
        Every<KvMasterCharacter>("the id after the one before her",
            idol => data.RowsOf(typeof(KvMasterCharacter))[(int)idol.keyId - 1] == idol);
        Every<KvMasterCharacter>("one normal live costume", idol =>
            data.Rows<KvMasterCharacterLiveCostume>().Count(x => x.characterId == idol.keyId && x.isNormal != 0) == 1);
        Every<KvMasterCard>("a costume", card => data.Rows<KvMasterCardCostume>().Any(x => x.cardId == card.keyId));
        Every<KvMasterCard>("a level 1 to each further level", card => data.Rows<KvMasterCardLevel>()
            .Where(x => x.rarity == card.rarity && x.categoryId == card.categoryId).Select(x => x.level)
            .SequenceEqual(Enumerable.Range(1, card.CalcMaxLevel())));
        Every<KvMasterMainQuest>("four tasks of kinds 0 to 3", quest => data.Rows<KvMasterMainQuestWork>()
            .Where(x => x.workGroupId == quest.workGroupId).Select(x => x.workType).Order()
            .SequenceEqual(Enumerable.Range(0, WordRows.WorkTypes)));
        Every<KvMasterSong>("three difficulties", song => data.Rows<KvMasterSongDifficulty>().Count(x => x.songId == song.keyId) == 3);
        Every<KvMasterSongTiming>("time for both performances", x =>
            x.ttGroove2StartSecond - x.ttPerformance1StartSecond >= 16.4 && x.ttGroove3StartSecond - x.ttPerformance2StartSecond >= 13.8);
    }

    // ---- files -------------------------------------------------------------------------------------------

    private void CheckFiles()
    {
        foreach (var idol in data.Rows<KvMasterCharacter>())
            for (var type = KvMasterCharacter.eSPRITE_TYPE.CATCHCOPY; type < KvMasterCharacter.eSPRITE_TYPE.MAX; type++)
                Need(idol, idol.GenerateSpriteAssetPath(type));
        foreach (var unit in data.Rows<KvMasterUnit>())
            for (var type = KvMasterUnit.eSPRITE_TYPE.GROUP; type < KvMasterUnit.eSPRITE_TYPE.MAX; type++)
                Need(unit, unit.GenerateSpriteAssetPath(type));
        var states = data.Rows<KvMasterConst>().DistinctBy(x => x.key).ToDictionary(x => x.key, x => x.GetValueToInt());
        foreach (var costume in data.Rows<KvMasterCardCostume>())
        {
            string folder = $"03_Card/{costume.cardId}/{states.GetValueOrDefault(costume.type):00}/";
            foreach (string picture in (string[])["thumbnail", "tanzaku", "standing"]) Need(costume, $"{folder}{picture}.png");
            if (!costume.UseCommonBgImage()) Need(costume, folder + "mydesk.png");
        }
        foreach (var constant in data.Rows<KvMasterConst>().Where(x => x.key.EndsWith("_image_path"))) Need(constant, constant.value);
        foreach (var item in data.Rows<KvMasterItems>()) Need(item, string.Format(KvMasterItems.c_MinimumItemIconPath, item.keyId));

        Pictures<KvMasterUnit>(x => [x.tutorialImagePath]);
        Pictures<KvMasterCardCategories>(x => [x.iconPath]);
        Pictures<KvMasterCharacterLiveCostume>(x => [x.thumbnailPath]);
        Pictures<KvMasterSong>(x => [x.jacketImagePath, x.rewardImagePath, x.backgroundImagePath, x.autoLiveBackgroundImagePath]);
        Pictures<KvMasterItems>(x => [x.imagePath]);
        Pictures<KvMasterPoints>(x => [x.imagePath]);
        Pictures<KvMasterMedals>(x => [x.imagePath]);
        Pictures<KvMasterMainChapter>(x => [x.logoPath, x.imagePath]);
        Pictures<KvMasterMainArea>(x => [x.imagePath]);
        Pictures<KvMasterMainQuestWork>(x => [x.imagePath, x.imageMPath, x.imageSPath, x.imageThumbnailPath]);
        Pictures<KvMasterDrama>(x => [x.thumbnailImagePath]);
        Pictures<KvMasterDescriptions>(x => [x.imagePath]);
        Pictures<KvMasterOutwork>(x => [x.imagePath]);
        Pictures<KvMasterOutworkReward>(x => [x.imagePath]);
        Pictures<KvMasterExchangeLists>(x => [x.imagePath]);
        Pictures<KvMasterMemorialCategory>(x => [x.imagePath]);
        Pictures<KvMasterMemorial>(x => [x.frontImagePath, x.thumbnailImagePath, x.rewardImagePath]);
        Pictures<KvMasterMemorialCard>(x => [x.backImagePath]);
        Pictures<KvMasterMemorialCustomCard>(x => [x.imagePath]);
        Pictures<KvMasterMemorialCustomItem>(x => [x.imagePath, x.thumbnailImagePath]);

        foreach (var asset in data.Rows<KvMasterTutorialAssets>().Where(x => x.IsAsset()))
            needed.Add(("assets/" + asset.path, Name(asset)));
        foreach (var word in data.Rows<KvMasterWords>().Where(x => x.HasVoice))
            needed.Add(($"assets/Audio/{word.fileName}.acb", Name(word)));
    }

    private void Pictures<T>(Func<T, string[]> paths) where T : KvMasterData
    {
        foreach (var row in data.Rows<T>())
            foreach (string path in paths(row).Where(x => x.Length > 0)) Need(row, path);
    }

    private void Need(KvMasterData row, string sprite) => needed.Add(("assets/Sprite/" + sprite, Name(row)));

    // ---- rules -------------------------------------------------------------------------------------------

    private static string Name(KvMasterData row) => $"{KvDef.MasterTableName[KvDef.MasterTableType[row.GetType()]]} row {row.keyId}";

    private static string TableOf<T>() => KvDef.MasterTableName[KvDef.MasterTableType[typeof(T)]];

    private void CheckIds()
    {
        foreach (var type in KvDef.MasterTableType.Keys)
            foreach (var same in data.RowsOf(type).GroupBy(x => x.keyId).Where(x => x.Count() > 1))
                broken.Add($"{Name(same.First())} is there {same.Count()} times");
    }

    /// <summary>The value is the id of a row; an optional one may be 0 or -1.</summary>
    private void Row<T, TTarget>(Func<T, long> value, bool optional = false, [CallerArgumentExpression(nameof(value))] string field = "")
        where T : KvMasterData where TTarget : KvMasterData
    {
        var ids = data.Rows<TTarget>().Select(x => x.keyId).ToHashSet();
        Test<T>(x => ids.Contains(value(x)) || optional && value(x) is 0 or -1,
            x => $"{value(x)} is no row of {TableOf<TTarget>()}", field);
    }

    /// <summary>The value names a set that has at least one row in another table.</summary>
    private void Set<T, TTarget>(Func<T, long> value, Func<TTarget, long> set, [CallerArgumentExpression(nameof(value))] string field = "")
        where T : KvMasterData where TTarget : KvMasterData
    {
        var sets = data.Rows<TTarget>().Select(set).ToHashSet();
        Test<T>(x => sets.Contains(value(x)), x => $"set {value(x)} has no rows in {TableOf<TTarget>()}", field);
    }

    /// <summary>The text is the key of a whole-number constant.</summary>
    private void Constant<T>(Func<T, string> value, [CallerArgumentExpression(nameof(value))] string field = "") where T : KvMasterData
    {
        var keys = data.Rows<KvMasterConst>().Where(x => x.GetValueToInt() >= 0).Select(x => x.key).ToHashSet();
        Test<T>(x => keys.Contains(value(x)), x => $"'{value(x)}' is no number among the constants", field);
    }

    /// <summary>A kind of thing and its id: an item, a card, points, a song …</summary>
    private void Thing<T>(Func<T, string> type, Func<T, long> id, [CallerArgumentExpression(nameof(id))] string field = "")
        where T : KvMasterData
    {
        bool Exists(T row) => type(row) switch
        {
            "Item" => data.Rows<KvMasterItems>().Any(x => x.keyId == id(row)),
            "Point" => data.Rows<KvMasterPoints>().Any(x => x.keyId == id(row)),
            "Card" => data.Rows<KvMasterCard>().Any(x => x.keyId == id(row)),
            "Song" => data.Rows<KvMasterSong>().Any(x => x.keyId == id(row)),
            "Medal" => data.Rows<KvMasterMedals>().Any(x => x.keyId == id(row)),
            _ => false,
        };
        Test<T>(Exists, x => $"there is no {type(x)} {id(x)}", field);
    }

    private void Test<T>(Func<T, bool> holds, Func<T, string> fault, string field) where T : KvMasterData
    {
        foreach (var row in data.Rows<T>().Where(x => !holds(x))) broken.Add($"{Name(row)}, {field.Split('.')[^1]}: {fault(row)}");
    }

    private void Every<T>(string what, Func<T, bool> holds) where T : KvMasterData
    {
        foreach (var row in data.Rows<T>().Where(x => !holds(x))) broken.Add($"{Name(row)} lacks {what}");
    }
}
