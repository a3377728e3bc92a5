/*
 * Turns the roster's songs into rows of the master tables. All walks the roster, and for each song
 * RowsOf makes one SongPlan, from which both the section times and the note counts and levels of
 * the charts are taken. Difficulty derives the score borders from those note counts, and Mission
 * adds a reward for rank S. Rows that belong to no single song follow: stages, the wristlight and
 * the seasonal music of the home desk. Examine compares the rows with each other, so an id that is
 * changed in one place has to change wherever it is referred to.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Dances;
using Troupe.World.Music;
using Troupe.World.Stages;

namespace Troupe.World.Tables;

/// <summary>Songs with their difficulties, how they are staged, and the home desk's music. A live has the id of its song.</summary>
internal sealed class SongRows : IRows
{
    /// <summary>
    /// Difficulties is also the length of Borders, SecondsOfFlight and Names, which are indexed by
    /// difficulty from 0. A fourth difficulty needs an entry in each of them and shifts the ids
    /// that DifficultyOf gives.
    /// </summary>
    private const int Difficulties = 3, PointsOfAPerfect = 300, Stages = 3;

    /// <summary>What the two performances give a first deck even if no note is hit. Each border lies that much higher.</summary>
    private const int PointsOfPerformances = 5000;

    /// <summary>
    /// The borders of B, A, S and SS, in perfect notes of an ordinary deck for each note. A first deck with a guest earns B everywhere
    /// when it is played well, and A on REGULAR when nothing is missed. S and SS of the harder charts are for decks that have grown: one is
    /// worth two such after the first day, five after three weeks and up to eight later on.
    /// </summary>
    private static readonly double[][] Borders = [[0.45, 0.95, 1.15, 2.4], [0.7, 1.7, 3.3, 5], [1, 2.4, 4.8, 7.2]];

    /// <summary>How long notes are seen to fly, whatever the tempo: the eye learns one speed for each difficulty.</summary>
    private static readonly double[] SecondsOfFlight = [1.7, 1.4, 1.1];

    /// <summary>Seconds in which the note on the band's last stroke is judged.</summary>
    private const double LastNote = 0.5;

    /// <summary>
    /// Indexed by difficulty like Borders, and shown to players in the titles of the missions.
    /// </summary>
    private static readonly string[] Names = ["DEBUT", "REGULAR", "PRO"];

    /// <summary>
    /// The home desk has music of its own by the sea in summer, at tea in autumn, in the theatre in winter. Months may run on
    /// into the next year.
    /// </summary>
    private static readonly (int Music, int Begin, int End)[] Seasons = [(3, 7, 9), (2, 10, 12), (1, 12, 15)];

    /// <summary>
    /// Gives each song a block of three ids, with the difficulty counted from 0: song 1 has 1 to 3,
    /// and song 18 on PRO has 17 * 3 + 2 + 1 = 54. A difficulty above 2 would run into the next
    /// song's block.
    /// </summary>
    public static int DifficultyOf(int song, int difficulty) => (song - 1) * Difficulties + difficulty + 1;

    /// <summary>
    /// The desk music is written out for the years 2020 to 2099, three rows a year. A season's last
    /// month is exclusive, since its end is one less than the value of that month: autumn (10 to
    /// 12) stops just before winter (12 to 15) begins, so the two do not overlap.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        .. Roster.Songs.SelectMany(RowsOf),
        .. Enumerable.Range(1, Stages).Select(x => new KvMasterLiveStage
        {
            assetPath = $"Live/Stage/stage{x:00}_{x}", asset2dPath = $"LiveVer2D/Stage/stage{x:00}",
        }),
        new KvMasterLiveAccessory { keyId = 1, songId = Wristlight.Song, assetPath = Wristlight.Path },
        .. Roster.Idols.Select(idol => new KvMasterLiveCharacterAccessory
        {
            liveAccessoryId = 1, characterId = idol.Id, boneName = Wristlight.BoneOf(idol),
        }),
        .. Enumerable.Range(2020, 80).SelectMany(year => Seasons.Select(x => new KvMasterMyDeskMusic
        {
            cueId = x.Music, startAt = Eras.Month(year, x.Begin), endAt = Eras.Month(year, x.End) - 1,
        })),
    ];

    /// <summary>
    /// The song's own id serves as key of its song, timing, live and stage decoration rows, which
    /// is how they find each other.
    /// </summary>
    private static IEnumerable<KvMasterData> RowsOf(Song song)
    {
        // One plan serves the timing row and the three charts, so that sections and note counts
        // come from the same reckoning.
        var plan = new SongPlan(song);
        int id = song.Id;
        // A song whose UnitId is below 1 is put into series 1, because Examine looks the series up
        // among the units.
        yield return new KvMasterSong
        {
            keyId = id, artist = song.Artist, title = song.Title, description = song.Description,
            additionalDescription = $"うた：{string.Join("、", song.Singers.Select(idol => idol.Name))}", priority = id, isDisplayable = 1,
            jacketImagePath = Pictures.Jacket(id), rewardImagePath = Pictures.SongThumbnail(id),
            backgroundImagePath = Pictures.SongBackground(id), autoLiveBackgroundImagePath = Pictures.SongBackground(id),
            seriesId = Math.Max(song.UnitId, 1), releaseConditionText = SongReleases.Describe(id),
        };
        // Only the song's singers are listed here, while the motions further down are made for the
        // whole roster.
        foreach (var singer in song.Singers) yield return new KvMasterSongCharacters { songId = id, characterId = singer.Id };
        // The end of the third groove is moved on by LastNote; without it the section would close
        // at the moment of the last stroke, before that note is judged.
        yield return new KvMasterSongTiming
        {
            keyId = id, ttGroove1StartSecond = (float)plan.Groove1, ttPerformance1StartSecond = (float)plan.Performance1,
            ttGroove2StartSecond = (float)plan.Groove2, ttPerformance2StartSecond = (float)plan.Performance2,
            ttGroove3StartSecond = (float)plan.Groove3, ttGroove3EndSecond = (float)(plan.Groove3End + LastNote),
        };
        for (int difficulty = 0; difficulty < Difficulties; difficulty++) yield return Difficulty(plan, difficulty);
        for (int difficulty = 0; difficulty < Difficulties; difficulty++) yield return Mission(song, difficulty);

        // The ten positions are a permutation of 0 to 9: the first five use 0 to 4 and the others
        // 5 to 9. Keep each number once, or two dancers share a place. A song without a unit has
        // no light colour of its own.
        yield return new KvMasterLive
        {
            keyId = id, songId = id, stageDecoId = id, assetPath = $"Live/Data/song{id:000}", asset2dPath = $"LiveVer2D/Data/song{id:000}",
            characterPosition1 = 3, characterPosition2 = 1, characterPosition3 = 0, characterPosition4 = 2, characterPosition5 = 4,
            characterPosition6 = 8, characterPosition7 = 6, characterPosition8 = 5, characterPosition9 = 7, characterPosition10 = 9,
            onstageCharacterCount = song.Dancers, isUsingSongSignlight = song.Unit is null ? 0 : 1,
            signlightColor = song.Unit is { } unit ? "#" + unit.Main.ToRgba() : "",
        };
        // Its key must equal the stageDecoId of the live above, which is the song's id.
        yield return new KvMasterLiveStageDeco
        {
            keyId = id, assetPath = $"Live/StageDeco/deco{id:000}", asset2dPath = $"LiveVer2D/StageDeco/deco{id:000}",
        };
        // Runs over the whole roster and not just the singers, so that whoever is cast has a face
        // and a motion for each place.
        foreach (var idol in Roster.Idols)
        {
            yield return new KvMasterLiveCharacterEx
            {
                liveId = id, characterId = idol.Id, assetPath = $"Live/DataEx/song{id:000}_face",
            };
            // The asset names depend on song and place alone: idols in the same place share one
            // motion. A song with five dancers gives five rows for each idol.
            for (int place = 0; place < song.Dancers; place++)
                yield return new KvMasterSongCharacterMotion
                {
                    songId = id, characterId = idol.Id, position = place, danceMotionAssetName = $"song{id:000}_chmot_{place}",
                    facialAssetName = $"song{id:000}_face_{place}",
                };
        }
        // Index counts line-ups from 0 but the groups in the table begin at 1. The names of the
        // motions depend on the place and not on the group, so line-ups of one song share their
        // files. A song without a unit yields nothing here.
        foreach (var (group, lineUp) in song.Unit is null ? [] : UnitDance.LineUpsOf(song.Unit).Index())
            foreach (var (place, idol) in lineUp)
                yield return new KvMasterSongCharacterSpecialMotion
                {
                    songId = id, characterId = idol.Id, position = place, groupId = group + 1,
                    danceMotionAssetName = $"song{id:000}_chmot_unit{place}", facialAssetName = $"song{id:000}_face_unit{place}",
                };
    }

    /// <summary>
    /// Makes the row of one chart. The judging windows narrow with the difficulty, the perfect one
    /// from 48 to 44 and 40, while the rewards grow.
    /// </summary>
    private static KvMasterSongDifficulty Difficulty(SongPlan plan, int difficulty)
    {
        int id = DifficultyOf(plan.Song.Id, difficulty), notes = plan.Notes[difficulty];
        // Each border is the points of the performances plus a share of the points of a chart hit
        // perfectly. With 333 notes on DEBUT, B is 5000 + 333 * 300 * 0.45 = 49,955, cut to
        // 49,500, and SS is 244,760, cut to 244,500.
        int[] borders = [.. Borders[difficulty].Select(x => Round(PointsOfPerformances + notes * PointsOfAPerfect * x))];
        // The line grows with the tempo, which keeps the flight time equal: at a tempo of 120,
        // DEBUT has 1.7 * 120 / 60 = 3.4 and PRO 2.2. Outside fever, a perfect note in a short
        // chart counts for more: 100 notes give 260 / 100, rounded to 3 points, and from 174 notes
        // on it is 1. Max keeps it from rounding to 0 in charts of 520 notes or more.
        return new()
        {
            keyId = id, id = id, songId = plan.Song.Id, difficulty = difficulty, level = plan.Levels[difficulty], notesCount = notes,
            rankBMinScore = borders[0], rankAMinScore = borders[1], rankSMinScore = borders[2], rankSsMinScore = borders[3],
            traceLineLength = (float)(SecondsOfFlight[difficulty] * plan.Song.Tempo / 60),
            judgeOk = 150 - 10 * difficulty, judgeGood = 115 - 10 * difficulty, judgeGreat = 80 - 8 * difficulty,
            judgePerfect = 48 - 4 * difficulty, judgeMultTap = 100 - 20 * difficulty,
            feverPointLostOutFever = -4, feverPointOkOutFever = -2, feverPointGoodOutFever = 0, feverPointGreatOutFever = 1,
            feverPointPerfectOutFever = Math.Max(1, (int)Math.Round(260.0 / notes)),
            feverPointLostInFever = -8, feverPointOkInFever = -4, feverPointGoodInFever = -1,
            feverPointGreatInFever = 1, feverPointPerfectInFever = 1,
            acquireUserExp = 40 + 30 * difficulty, acquireCardExp = 60 + 40 * difficulty,
            acquireFansCount = 100 + 100 * difficulty, acquireProducePoint = 300 + 200 * difficulty,
        };
    }

    /// <summary>
    /// Shares its id with the chart it belongs to, so there is one mission for each. The reward is
    /// 10, 20 or 30 coins by difficulty.
    /// </summary>
    private static KvMasterSongDifficultyMission Mission(Song song, int difficulty) => new()
    {
        id = DifficultyOf(song.Id, difficulty), song_difficulty_id = DifficultyOf(song.Id, difficulty),
        type = "Song::Difficulty::Mission::Rank", num = 1,
        title = $"{Names[difficulty]}でSランク", description = $"「{song.Title}」の{Names[difficulty]}でSランクをとる", conditions = """{"rank":"S"}""",
        item_type = "Item", item_id = (int)KvDef.eITEM_TYPE.TRADE_COIN, level = 1, quantity = 10 * (difficulty + 1),
    };

    /// <summary>
    /// Cuts down to a multiple of 500 and never up, so a border is at most the reckoned score.
    /// </summary>
    private static int Round(double score) => (int)(score / 500) * 500;

    /// <summary>
    /// Reads the rows back from check.Data, so it sees what All gave and not the plans.
    /// </summary>
    public void Examine(Check check)
    {
        check.Row<KvMasterLiveCharacterEx, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterLiveCharacterEx, KvMasterLive>(x => x.liveId);
        check.Row<KvMasterSong, KvMasterUnit>(x => x.seriesId);
        check.Row<KvMasterSong, KvMasterSongTiming>(x => x.keyId);
        check.Row<KvMasterSong, KvMasterLive>(x => x.keyId);
        check.Row<KvMasterSongCharacters, KvMasterSong>(x => x.songId);
        check.Row<KvMasterSongCharacters, KvMasterCharacter>(x => x.characterId);
        check.Row<KvMasterSongCharacterMotion, KvMasterSong>(x => x.songId);
        check.Row<KvMasterSongCharacterSpecialMotion, KvMasterSong>(x => x.songId);
        check.Row<KvMasterSongDifficulty, KvMasterSong>(x => x.songId);
        check.Row<KvMasterSongDifficultyMission, KvMasterSongDifficulty>(x => x.song_difficulty_id);
        check.Thing<KvMasterSongDifficultyMission>(x => x.item_type, x => x.item_id);
        check.Row<KvMasterLiveAccessory, KvMasterSong>(x => x.songId);
        check.Row<KvMasterLiveCharacterAccessory, KvMasterLiveAccessory>(x => x.liveAccessoryId);
        check.Row<KvMasterLive, KvMasterSong>(x => x.songId);
        check.Row<KvMasterLive, KvMasterLiveStageDeco>(x => x.stageDecoId);
        // The 3 is written out here; it has to follow when Difficulties changes.
        check.Every<KvMasterSong>("three difficulties", song => check.Data.Rows<KvMasterSongDifficulty>().Count(x => x.songId == song.keyId) == 3);
        // A performance lasts until the next groove begins. The first needs at least 16.4 seconds
        // and the second 13.8, so a change to the song plans that shortens these gaps is reported
        // here.
        check.Every<KvMasterSongTiming>("time for both performances", x =>
            x.ttGroove2StartSecond - x.ttPerformance1StartSecond >= 16.4 && x.ttGroove3StartSecond - x.ttPerformance2StartSecond >= 13.8);
        check.Pictures<KvMasterSong>(x => [x.jacketImagePath, x.rewardImagePath, x.backgroundImagePath, x.autoLiveBackgroundImagePath]);
    }
}
