/*
 * Builds the rows by which events are played. Shared yields once what all events have in common,
 * such as levels, boosts, coefficients and lines, under SharedSet. Of then yields for each event
 * its episodes, works, focus cards, bonus cards, songs and rules, with quests and bonus cards
 * referring to the shared set. Quest and its helper Points derive an episode's costs and pay from
 * its place, counted from 0. Examine checks the finished tables for links that the building code
 * does not ensure by itself.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Tables;
using static Troupe.Client.KvDef;
using static Troupe.World.Events.MarathonProgramme;

namespace Troupe.World.Events;

/// <summary>How the events are played: episodes, tasks, stages, cards in the limelight and cards with a bonus.</summary>
internal sealed class MarathonRows : IRows
{
    private const int HighestLevel = 20, LevelsOfAFocusCard = 3, LevelsOfASong = 2, Weeks = 4;

    /// <summary>In the first episode; the starter cards reach it after a good run.</summary>
    private const int ScoreOfRankA = 25_000;

    /// <summary>
    /// Indexed by an episode's place, so an event with a fifth episode would throw in Quest. The
    /// length also sets how many focus card numbers OfStage spreads over the levels.
    /// </summary>
    private static readonly int[] PointsForEpisodes = [0, 500, 2000, 5000];

    private static readonly eEVENT_STAGE_TYPE[] Stages =
        [eEVENT_STAGE_TYPE.CHALLENGE_STAGE, eEVENT_STAGE_TYPE.ENCORE_STAGE, eEVENT_STAGE_TYPE.EVENT_STAGE];

    private static readonly (string Picture, string Text)[] Rules =
    [
        ("marathon", "プロデュースでポイントをためると、ごほうびと次の話がひらきます。\n期間限定スカウトの子がいると、ポイントがふえます。"),
    ];

    public IEnumerable<KvMasterData> All() => [.. Shared(), .. MarathonProgramme.All.SelectMany(Of)];

    private static IEnumerable<KvMasterData> Shared()
    {
        yield return new KvMasterMarathonQuestMotivation
        {
            keyId = SharedSet, basePoint = 12, onMatchedSpecialFeeling = 36, onMatchedGoodFeeling = 26, onMatchedOnly = 16,
            onUnmatchedSpecialFeeling = 8, onUnmatchedGoodFeeling = 4, onSolo = 0, onDuet = 4, onTrio = 7, onQuartet = 10, onQuintet = 13,
            requireForMiracle = 50, requireForPerfect = 38, requireForGreat = 24, requireForGood = 16, upgradeProbPercent = 20,
        };
        yield return new KvMasterMarathonAppealItem { id = 1, itemId = Megaphone, additionalPercent = 50, durationSeconds = 600 };
        // Level 1 needs 0, level 2 100, level 3 300 and level 20 19,000; going from level n to the
        // next adds 100 times n.
        for (int level = 1; level <= HighestLevel; level++)
            yield return new KvMasterMarathonLevel { keyId = level, setId = SharedSet, level = level, exp = 50 * level * (level - 1) };
        foreach (var row in Stages.SelectMany(OfStage)) yield return row;
        // One to four breaks give 10 to 40 percent. No row is written for a card without breaks.
        for (int breaks = 1; breaks <= 4; breaks++)
            yield return new KvMasterMarathonSpecialCardLimitBreaking
            {
                setId = SharedSet, limitBreakingsCount = breaks, additionalPercent = 10 * breaks,
            };
        // Two rows for each idol: type 1 when the stage is cleared, 0 when it is missed. These
        // lines mark their breaks with a bar, not with the slash of the event tables.
        foreach (var idol in Roster.Idols)
            foreach (bool isClear in (bool[])[false, true])
                yield return new KvMasterMarathonCharacterWords
                {
                    setId = SharedSet, characterId = idol.Id, wordType = isClear ? 1 : 0,
                    words = Lines.One(isClear ? "won" : "missed", idol).Replace('|', '\n'),
                };
    }

    /// <summary>
    /// Boosts are left out for EVENT_STAGE, so only the other two stages offer a choice of AP. Two
    /// AP give 1, or 0.5 each; ten give 6, or 0.6 each.
    /// </summary>
    private static IEnumerable<KvMasterData> OfStage(eEVENT_STAGE_TYPE stage)
    {
        // Spending more at once is a little cheaper.
        if (stage != eEVENT_STAGE_TYPE.EVENT_STAGE)
            foreach (var (ap, coefficient) in ((int, float)[])[(2, 1), (4, 2.1f), (6, 3.3f), (8, 4.6f), (10, 6)])
                yield return new KvMasterMarathonBoosts { setId = SharedSet, targetType = (int)stage, ap = ap, coefficient = coefficient };
        // The coefficient is built on the enum's own number, so renumbering Rarity changes the
        // balance. A card of rarity value 2 gets 2, and 2.25 when changed.
        foreach (var rarity in Enum.GetValues<Rarity>())
            foreach (int changed in (int[])[0, 1])
                yield return new KvMasterMarathonPerformanceCoefficients
                {
                    setId = SharedSet, targetType = (int)stage, rarity = (int)rarity, isChanged = changed,
                    coefficient = 1 + 0.5f * (int)rarity + 0.25f * changed,
                };
        // The ranges join without gap or overlap: card 1 serves levels 0 to 3, card 2 serves 4 to
        // 6, card 3 serves 7 to 9, and the last from 10 without end.
        for (int number = 1; number <= PointsForEpisodes.Length; number++)
            yield return new KvMasterMarathonFocusCardLevel
            {
                setId = SharedSet, targetType = (int)stage, focusCardNumber = number,
                startLevel = number == 1 ? 0 : (number - 1) * LevelsOfAFocusCard + 1,
                endLevel = number == PointsForEpisodes.Length ? int.MaxValue : number * LevelsOfAFocusCard,
            };
    }

    private static IEnumerable<KvMasterData> Of(Marathon marathon)
    {
        int id = marathon.Id;
        // Points multiplies before it divides whole numbers: a base of 300 gives 300 * 5 / 4 = 375
        // in a marathon's first episode and 750 in a drama's, and 825 and 1650 in the fourth.
        // Ranks A, S and SS of the first episode need 25,000, 50,000 and 75,000.
        foreach (var (step, name) in marathon.Episodes.Index()) yield return Quest(marathon, step, name);
        // The group is the event's id, which Quest names as its workGroupId. Equal weights favour
        // none of the works.
        foreach (var (type, (name, _)) in marathon.Works.Index())
        {
            int work = marathon.WorkId(type);
            yield return new KvMasterMarathonQuestWork
            {
                keyId = work, workGroupId = id, workType = type, name = name, weight = 10,
                imagePath = Pictures.Work(work, "l"), imageMPath = Pictures.Work(work, "m"), imageSPath = Pictures.Work(work, "s"),
                imageThumbnailPath = Pictures.Work(work, "thumbnail"),
            };
        }
        foreach (var (i, focus) in marathon.Focus.Index())
        {
            // Event 101 gets rows from 1011 to 1020, so ten cards fit before 1021, the first row
            // of event 102.
            int row = id * 10 + i + 1;
            yield return new KvMasterMarathonFocusCard
            {
                keyId = row, marathonId = id, number = i + 1, cardId = focus.Card.Id, isChanged = focus.IsChanged ? 1 : 0,
            };
            yield return new KvMasterMarathonFocusCardWords { focusCardId = row, wordType = 0, words = focus.OnFailure };
            yield return new KvMasterMarathonFocusCardWords { focusCardId = row, wordType = 1, words = focus.OnClear };
        }
        // Award cards raise appeal only; the stars of the gacha get a second row below, which
        // raises event points as well.
        foreach (var card in marathon.Gacha.Stars.Concat(marathon.Awards.Select(award => award.Card)))
            yield return Special(card, "Appeal", card.Rarity switch { Rarity.SSR => 100, Rarity.SR => 50, _ => 30 });
        foreach (var card in marathon.Gacha.Stars) yield return Special(card, "EventPoint", card.Rarity == Rarity.SSR ? 30 : 10);
        // The first two songs come out below 1 and are lifted to level 1; those after them open at
        // 2, 4, 6 and so on.
        foreach (var (i, song) in marathon.Songs.Index())
            yield return new KvMasterMarathonRequiringSongs
            {
                marathonId = id, songId = song, level = Math.Max(1, (i - 1) * LevelsOfASong),
            };
        foreach (var (picture, text) in Rules)
            yield return new KvMasterDescriptions
            {
                eventType = KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_TOP), eventId = id,
                imagePath = Pictures.Rule(picture), description = text,
            };

        KvMasterMarathonSpecialCards Special(Card card, string kind, int percent) => new()
        {
            marathonId = id, cardId = card.Id, type = "Marathon::SpecialCard::" + kind, setId = SharedSet, additionalPercent = percent,
        };
    }

    /// <param name="step">From 0. Later episodes cost more, ask for more, and pay better for their stamina.</param>
    private static KvMasterMarathonQuest Quest(Marathon marathon, int step, string name) => new()
    {
        keyId = marathon.QuestId(step + 1), marathonId = marathon.Id, priority = step + 1, name = name, focusCardNumber = step + 1,
        requiringPoint = PointsForEpisodes[step], ap = 16 + 4 * step, weeksCount = Weeks, workGroupId = marathon.Id,
        motivationId = SharedSet, challengeProbPercent = 35, eventProbPercent = marathon.IsDrama ? 0 : 100,
        acquireFriendshipExp = 40 + 10 * step, acquireTrustExp = 50 + 10 * step, acquireUserExp = 60 + 20 * step,
        acquireCardExp = 80 + 30 * step, acquireFansCount = 150 + 50 * step, acquireMarathonExp = 40 + 20 * step,
        rankAMinScore = ScoreOfRankA * (2 + step) / 2, rankSMinScore = ScoreOfRankA * (2 + step),
        rankSsMinScore = ScoreOfRankA * (3 + 2 * step),
        acquireBasePoint = Points(marathon, step, 300), acquireRankBBasePoint = Points(marathon, step, 300),
        acquireRankABasePoint = Points(marathon, step, 360), acquireRankSBasePoint = Points(marathon, step, 430),
        acquireRankSsBasePoint = Points(marathon, step, 500),
        specialFeelingProbPercent = 45, goodFeelingProbPercent = 35, rewardDropProbPercent = 40,
        miracleWorkRewardTableId = 4, perfectWorkRewardTableId = 3, greatWorkRewardTableId = 2, goodWorkRewardTableId = 1,
    };

    /// <summary>A drama has no live after its stage, which therefore pays for both.</summary>
    private static int Points(Marathon marathon, int step, int ofFirstEpisode) => ofFirstEpisode * (5 + 2 * step) / (marathon.IsDrama ? 2 : 4);

    public void Examine(Check check)
    {
        static bool ComesRound(KvMasterMarathonQuest quest) => Find(quest.marathonId) is not null;
        // The sorted kinds must equal the whole range from 0, so a missing kind fails just as a
        // doubled one does. Quests whose event Find does not know pass unexamined.
        check.Every<KvMasterMarathonQuest>("four tasks of kinds 0 to 3", quest => !ComesRound(quest) || check.Data
            .Rows<KvMasterMarathonQuestWork>().Where(x => x.workGroupId == quest.workGroupId).Select(x => x.workType).Order()
            .SequenceEqual(Enumerable.Range(0, WordRows.WorkTypes)));
        // Unlike the check above, this one spares no quest. It ties the episodes to the focus
        // cards: four episodes need cards numbered 1 to 4.
        check.Every<KvMasterMarathonQuest>("its focus card", quest =>
            check.Data.Rows<KvMasterMarathonFocusCard>().Any(x => (x.marathonId, x.number) == (quest.marathonId, quest.focusCardNumber)));
        check.Row<KvMasterMarathonFocusCard, KvMasterCard>(x => x.cardId);
        check.Row<KvMasterMarathonRequiringSongs, KvMasterSong>(x => x.songId);
        check.Row<KvMasterMarathonAppealItem, KvMasterItems>(x => x.itemId);
        check.Pictures<KvMasterMarathonQuestWork>(x => [x.imagePath, x.imageMPath, x.imageSPath, x.imageThumbnailPath]);
    }
}
