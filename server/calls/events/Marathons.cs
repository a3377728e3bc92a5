using Troupe.Client;
using Troupe.World.Events;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>
/// The rules that all calls of marathons and dramas on stage share: which event is on, how far the player has come in it, and what her
/// points earn. A world without their rows holds none.
/// </summary>
internal sealed class Marathons(GameData data, Stamina stamina, Dice dice, Staff staff)
{
    /// <summary>The one that is played or counted, and the one whose awards are held.</summary>
    public List<Holding> Accessible(long now) =>
        data.Rows<KvMasterMarathonLevel>().Any() ? [Holding.At(now), Holding.At(now).Previous] : [];

    /// <summary>The one that can be played; null while points are counted.</summary>
    public Holding? Running(long now) => Accessible(now).Find(holding => holding.StatusAt(now) == eEVENT_STATUS.OPEN);

    /// <summary>An event that can be looked at; refuses any other.</summary>
    public Holding Find(Visit visit, int id) =>
        Accessible(visit.Now).Find(holding => holding.Id == id) ?? throw Refusal.ToTitle("このイベントは終了しました。");

    /// <summary>An event that can be played; of one that is over the player is told, and led to its top.</summary>
    public Holding Running(Visit visit, int id) => Find(visit, id) is var holding && holding == Running(visit.Now)
        ? holding : throw Refusal.ToEventTop("イベントの開催期間が終了しました。");

    /// <summary>Her progress in an event; begins it if she has not been there yet.</summary>
    public EventProgress ProgressOf(Visit visit, Holding holding) =>
        Entered(visit.Player, holding) ?? (visit.Player.Events[holding.Id] = Begin(visit, holding));

    /// <summary>Null where she has not been.</summary>
    public static EventProgress? Entered(Player player, Holding holding) =>
        player.Events.GetValueOrDefault(holding.Id) is { } kept && kept.Round == holding.Round.Number ? kept : null;

    private EventProgress Begin(Visit visit, Holding holding)
    {
        // What she reached the last time is about to be forgotten.
        staff.Get<Rankings>().Collect(visit);
        staff.Get<Stories>().Shelve(visit.Player);
        return new() { Round = holding.Round.Number };
    }

    /// <summary>An episode that she has reached, by its points and by clearing the one before; refuses any other.</summary>
    public KvMasterMarathonQuest QuestOf(Visit visit, Holding holding, int questId)
    {
        var progress = ProgressOf(visit, holding);
        return data.Rows<KvMasterMarathonQuest>().Where(quest => quest.marathonId == holding.Id).OrderBy(quest => quest.priority)
            .Take(progress.ClearedQuests.Count + 1)
            .FirstOrDefault(quest => quest.keyId == questId && quest.requiringPoint <= progress.Points)
            ?? throw Refusal.ToEventTop("このエピソードはまだ解放されていません。");
    }

    public KvMasterMarathonLevel LevelOf(EventProgress progress) =>
        data.Rows<KvMasterMarathonLevel>().Where(row => row.exp <= progress.Exp).MaxBy(row => row.level)!;

    /// <summary>What the event's live offers at her level.</summary>
    public IEnumerable<int> SongsOf(Visit visit, Holding holding) => data.Rows<KvMasterMarathonRequiringSongs>()
        .Where(row => row.marathonId == holding.Id && row.level <= LevelOf(ProgressOf(visit, holding)).level).Select(row => row.songId);

    /// <summary>By how many percent a card raises her appeal or the points, as the client shows it.</summary>
    public int BonusOf(Holding holding, KvResponseCard card, MarathonSpecialType kind) => data.Rows<KvMasterMarathonSpecialCards>()
        .Where(row => row.marathonId == holding.Id && row.cardId == card.cardId && row.GetSpecialType() == kind)
        .Sum(special => special.additionalPercent + data.Rows<KvMasterMarathonSpecialCardLimitBreaking>()
            .Where(row => row.setId == special.setId && row.limitBreakingsCount == card.limitBreakingsCount)
            .Sum(row => row.additionalPercent));

    /// <summary>Adds points and the event's experience, and sends every reward that they reach to the present box.</summary>
    public Gain AddPoints(Visit visit, Holding holding, int points, int exp = 0)
    {
        var progress = ProgressOf(visit, holding);
        int before = progress.Points;
        progress.Points += points;
        progress.Exp = Math.Min(progress.Exp + exp, data.Rows<KvMasterMarathonLevel>().Max(row => row.exp));
        string message = $"「{holding.Event.Title}」のポイント報酬です。";

        var gain = new Gain(Reached(holding, before, progress.Points), []);
        foreach (var step in gain.Rewards)
            foreach (var reward in data.Rows<KvMasterMarathonPointRewards>().Where(row => row.pointId == step.pointId))
                visit.Player.Send(reward.itemType, reward.itemId, reward.quantity, message, visit.Now, reward.level);

        var repeating = data.Rows<KvMasterMarathonIteratingPoints>().First(row => row.marathonId == holding.Id);
        int due = (progress.Points - Ladder(holding).Max(row => row.requiringPoint)) / repeating.iteratingPoint;
        var lots = data.Rows<KvMasterMarathonIteratingPointsRewards>().Where(row => row.pointId == repeating.keyId)
            .SelectMany(row => Enumerable.Repeat(row, row.weight)).ToList();
        while (progress.Repeats.Count < due)
        {
            var drawn = lots[(int)(dice.Roll() * lots.Count)];
            visit.Player.Send(drawn.itemType, drawn.itemId, drawn.quantity, message, visit.Now, drawn.level);
            progress.Repeats.Add(new() { pointId = drawn.pointId, rewardId = (int)drawn.keyId });
            gain.Repeats.Add(progress.Repeats[^1]);
        }
        return gain;
    }

    /// <summary>Writes her stamina and all her state in the event into a record, with the share of each <see cref="IEventPart"/>.</summary>
    /// <param name="gain">A result lists only the rewards that it has reached; without one, all that she has received are listed.</param>
    public T Show<T>(Visit visit, Holding holding, T user, Gain? gain = null) where T : KvResponseMarathonUserData
    {
        user.marathon = Show(visit, holding, gain);
        return stamina.Show(visit.Player, visit.Now, user);
    }

    /// <inheritdoc cref="Show{T}"/>
    public KvResponseMarathonUserDataDetail Show(Visit visit, Holding holding, Gain? gain = null)
    {
        var progress = ProgressOf(visit, holding);
        var detail = new KvResponseMarathonUserDataDetail
        {
            userId = visit.Player.Id, marathonId = holding.Id, totalPoint = progress.Points, exp = progress.Exp,
            level = LevelOf(progress).level, ranking = Rivals.RankOf(progress.Points, holding, visit.Now),
            clearedQuestIds = [.. progress.ClearedQuests], pointRewards = gain?.Rewards ?? Reached(holding, 0, progress.Points),
            iteratingPointRewards = gain?.Repeats ?? [.. progress.Repeats],
            isAppearingLive = progress.LiveLevelId != EventProgress.NoLive, eventLive = new() { levelId = progress.LiveLevelId },
        };
        foreach (var part in staff.All<IEventPart>()) part.Show(visit, holding, detail);
        return detail;
    }

    public KvResponseMarathonDetail Detail(Visit visit, Holding holding) =>
        new() { marathon = Describe(holding), user = Show(visit, holding, new KvResponseMarathonUserData()) };

    /// <summary>The event as lists name it.</summary>
    public static KvResponseMarathonData Describe(Holding holding)
    {
        const int Set = MarathonProgramme.SharedSet;
        var held = holding.Event;
        return new()
        {
            id = held.Id, type = held.IsDrama ? EventTypeMarathonDramaOnStage : "Marathon", title = held.Title,
            startAt = holding.StartAt, endAt = holding.EndAt, collectingEndAt = holding.CountedAt, openCloseEndAt = holding.CloseAt,
            storyPath = held.Picture("door"), episodeImagePath = held.Picture("ep_bg"), topImagePath = held.Picture("top"),
            challengeImagePath = held.Picture("challenge"), encoreImagePath = held.Picture("encore"),
            eventImagePath = held.Picture("stage"),
            banner = new() { imagePath = held.Picture("banner"), linkTo = holding.Link }, isRanking = true, hasLinkToMission = true,
            characterWordSetId = Set, focusCardLevelSetId = Set, levelSetId = Set, boostSetId = Set, performanceCoefficientSetId = Set,
        };
    }

    private IEnumerable<KvMasterMarathonPoints> Ladder(Holding holding) =>
        data.Rows<KvMasterMarathonPoints>().Where(row => row.marathonId == holding.Id);

    private List<KvResponseEventPointReward> Reached(Holding holding, int from, int to) =>
    [
        .. Ladder(holding).Where(row => from < row.requiringPoint && row.requiringPoint <= to)
            .Select(row => new KvResponseEventPointReward { pointId = (int)row.keyId }),
    ];
}
