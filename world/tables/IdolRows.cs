/*
 * Builds the master rows for units, idols, their emotes and their live costumes from the Roster.
 * All writes the unit rows, then everything that belongs to one idol through RowsOf, then the
 * titles of the emote sets. Ids are worked out from the idol's id, so rows refer to each other
 * without any lookup. Examine checks those references afterwards, along with the pictures and the
 * order of ids that the game counts on.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Dances;
using Troupe.World.Figures;

namespace Troupe.World.Tables;

/// <summary>Units, idols and what they wear on stage.</summary>
internal sealed class IdolRows : IRows
{
    /// <summary>Her unit's dress, and the one that special lessons open.</summary>
    public static int UnitDress(Idol idol) => idol.Id * 10 + 1;

    /// <summary>
    /// Idol 7 has the dresses 71 and 72. Costume reads the last digit back out of the id, so it has
    /// to stay the dress's number.
    /// </summary>
    public static int StageDress(Idol idol) => idol.Id * 10 + 2;

    /// <summary>
    /// The three emote sets carry no id and are numbered in the order they stand here. RowsOf
    /// refers to them by the set's number, so a new one belongs at the end, in step with
    /// EmoteMaker.Sets.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        .. Roster.Units.Select(x => new KvMasterUnit
        {
            keyId = x.Id, name = x.Name, tutorialImagePath = Pictures.UnitTutorial(x.Id), imageColorRgba = x.Main.ToRgba(),
        }),
        .. Roster.Idols.SelectMany(RowsOf),
        new KvMasterViewModeEmoteSet { isStandby = 1, title = "まっています", priority = 1 },
        new KvMasterViewModeEmoteSet { title = "ごあいさつ", priority = 2 },
        new KvMasterViewModeEmoteSet { title = "おきにいりのポーズ", priority = 3 },
    ];

    private static IEnumerable<KvMasterData> RowsOf(Idol idol)
    {
        // A unit's leader has the unit's id as tutorial priority and the others 100 and their own
        // id: the leader of unit 2 gets 2, idol 7 as a plain member 107.
        yield return new KvMasterCharacter
        {
            keyId = idol.Id, unitId = idol.UnitId, tutorialPriority = idol.Id == idol.Unit.LeaderId ? idol.UnitId : 100 + idol.Id,
            name = idol.Name, nameKana = idol.Kana, nameRoman = idol.Roman, cutInWord = "プロデューサー！",
            imageColorRgba = idol.Colour.ToRgba(), element = idol.Element, changeWordId = WordRows.WordOf(idol, "lesson"),
        };
        yield return new KvMasterCharacterProfiles
        {
            keyId = idol.Id, birthday = $"{idol.BirthMonth}月{idol.BirthDay}日", age = $"{idol.Age}才", bloodType = $"{idol.Blood}型",
            height = $"{idol.Height}cm", weight = "ひみつ", formerJob = idol.Job, comment = idol.Comment,
        };
        yield return new KvMasterCharacterPositions { keyId = idol.Id };
        // Idol 7 has the emotes 71, 72 and so on. One digit is kept for the set, so more than nine
        // sets would run into the next idol's ids.
        for (int set = 1; set <= EmoteMaker.Sets; set++)
        {
            var emote = new KvMasterCharacterEmote
            {
                keyId = idol.Id * 10 + set, characterId = idol.Id, assetPath = EmoteMaker.PathOf(Manner.Of(idol), set),
            };
            yield return emote;
            // Refers to the emote just made by its id, and to the set row of the same number.
            yield return new KvMasterViewModeEmote { characterEmoteId = (int)emote.keyId, emoteSetId = set, startAt = Eras.Opening };
        }
        yield return Costume(idol, UnitDress(idol), $"{idol.Unit.Name}の衣装", isNormal: 1);
        yield return Costume(idol, StageDress(idol), "幕あけのドレス", isNormal: 0);
        // The live ends after these seconds, and shows its success from the first one on.
        yield return new KvMasterLiveCharacterVoice { characterId = idol.Id, cueName = "live_01005", outroSecond = 6 };
    }

    /// <summary>
    /// For id 72 of idol 7 the dress is "ch007_02" and the priority 8, one below the unit's dress
    /// with 9. A costume that isn't normal gets the grand figure; the closings and performances
    /// follow the idol's manner and are the same for both dresses.
    /// </summary>
    private static KvMasterCharacterLiveCostume Costume(Idol idol, int id, string name, int isNormal)
    {
        string dress = $"ch{idol.Id:000}_{id % 10:00}";
        var manner = Manner.Of(idol);
        return new KvMasterCharacterLiveCostume
        {
            keyId = id, characterId = idol.Id, name = name, isNormal = isNormal, priority = 10 - id % 10,
            modelAssetPath = FigureMaker.PathOf(idol, grand: isNormal == 0), outroAssetPath = CutMaker.ClosingsOf(manner),
            performanceAssetPath = CutMaker.PerformancesOf(manner), asset2dPath = $"LiveVer2D/Chara/{dress}",
            soloPerformanceIndex = 0, spPerformanceIndex = 1, thumbnailPath = Pictures.LiveCostume(id),
        };
    }

    /// <summary>
    /// Runs over the finished tables, so it can ask for rows that other classes supply, such as the
    /// words.
    /// </summary>
    public void Examine(Check check)
    {
        check.Row<KvMasterCharacter, KvMasterUnit>(x => x.unitId);
        check.Row<KvMasterCharacter, KvMasterWords>(x => x.changeWordId);
        check.Row<KvMasterCharacterProfiles, KvMasterCharacter>(x => x.keyId);
        check.Row<KvMasterCharacterPositions, KvMasterCharacter>(x => x.keyId);
        check.Row<KvMasterCharacterLiveCostume, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterCharacterEmote, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterViewModeEmote, KvMasterCharacterEmote>(x => x.characterEmoteId);
        check.Row<KvMasterViewModeEmote, KvMasterViewModeEmoteSet>(x => x.emoteSetId);
        check.Row<KvMasterLiveCharacterVoice, KvMasterCharacter>(x => x.characterId);
        // An idol's row must stand at her id less one: ids begin at 1 and run on without gaps or
        // changes of order.
        check.Every<KvMasterCharacter>("the id after the one before her",
            idol => check.Data.RowsOf(typeof(KvMasterCharacter))[(int)idol.keyId - 1] == idol);
        check.Every<KvMasterCharacter>("one normal live costume", idol =>
            check.Data.Rows<KvMasterCharacterLiveCostume>().Count(x => x.characterId == idol.keyId && x.isNormal != 0) == 1);
        // The client builds these paths from the row and a sprite type, so no column names them.
        // The loop takes each number from CATCHCOPY up to, but without, MAX.
        foreach (var idol in check.Data.Rows<KvMasterCharacter>())
            for (var type = KvMasterCharacter.eSPRITE_TYPE.CATCHCOPY; type < KvMasterCharacter.eSPRITE_TYPE.MAX; type++)
                check.NeedPicture(idol, idol.GenerateSpriteAssetPath(type));
        foreach (var unit in check.Data.Rows<KvMasterUnit>())
            for (var type = KvMasterUnit.eSPRITE_TYPE.GROUP; type < KvMasterUnit.eSPRITE_TYPE.MAX; type++)
                check.NeedPicture(unit, unit.GenerateSpriteAssetPath(type));
        check.Pictures<KvMasterUnit>(x => [x.tutorialImagePath]);
        check.Pictures<KvMasterCharacterLiveCostume>(x => [x.thumbnailPath]);
    }
}
