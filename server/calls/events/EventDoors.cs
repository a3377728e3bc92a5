using Troupe.Client;
using Troupe.World.Events;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>The ways into marathons and dramas on stage: lists, banners, the opening show, the top and the awards.</summary>
internal sealed class EventDoors(Marathons marathons, EventRuns runs, Rankings rankings, DailyShow show, Staff staff) : IAttraction
{
    /// <summary>How many of the best cards the opening show deals out.</summary>
    private const int Pickups = 3;

    [Serves(MARATHONS)]
    public KvResponseMarathons List(Visit visit) => new() { marathons = marathons.Accessible(visit.Now).ConvertAll(Marathons.Describe) };

    [Serves(EVENTS_OPEN)]
    public KvResponseEventsOpen Open(Visit visit)
    {
        if (marathons.Accessible(visit.Now) is not [var held, var past]) return new();
        var now = Marathons.Describe(held);
        var last = Marathons.Describe(past);
        var other = Marathons.Entered(visit.Player, past) is { Points: > 0, HasAttendedAwards: false } ? null
            : staff.All<IAttraction>().Select(attraction => attraction.SideDoor(visit)).FirstOrDefault(door => door is not null);
        return new()
        {
            current = new()
            {
                id = now.id, type = now.type, openAt = now.startAt, playableEndAt = now.endAt, collectingEndAt = now.collectingEndAt,
                closeAt = now.openCloseEndAt,
            },
            last = other
                ?? new() { id = last.id, type = last.type, openAt = last.startAt, playableEndAt = last.endAt, endAt = last.openCloseEndAt },
        };
    }

    /// <summary>The awards are advertised to those who took part, until they have seen them.</summary>
    public IEnumerable<KvResponseMyDeskBanner> Banners(Visit visit) => marathons.Accessible(visit.Now)
        .Where(holding => visit.Now < holding.CountedAt
            || Marathons.Entered(visit.Player, holding) is { Points: > 0, HasAttendedAwards: false })
        .Select(holding => new KvResponseMyDeskBanner { imagePath = holding.Event.Picture("home"), linkTo = holding.Link });

    /// <summary>Named by its round, so that the client shows it again when the event comes round.</summary>
    [Serves(MARATHON_PROMOTIONS)]
    public KvResponseMarathonPromotions Promotions(Visit visit)
    {
        if (show.Today(visit) != Greeting.Event || marathons.Running(visit.Now) is not { Event: var held } holding) return new();
        var awards = held.BestAwards(int.MaxValue);
        var cards = awards.Select((award, i) => new KvResponseEventPromotionCard
        {
            id = award.Card.Id, priority = i, isPickup = i >= awards.Length - Pickups, labelImagePath = MarathonProgramme.RewardLabel,
        });
        return new()
        {
            marathonPromotions =
            [
                new()
                {
                    id = holding.Round.Number, logoImagePath = held.Picture("logo"), backgroundImagePath = held.Picture("ep_bg"),
                    summaryImagePath = held.Picture("summary"), appealImagePath = held.Picture("appeal"), cards = [.. cards],
                },
            ],
        };
    }

    /// <summary>The rules, which all events share, explain themselves at her first visit while one can be played.</summary>
    [Serves(MARATHON_ENTRY)]
    public KvResponseMarathonDetail Enter(Visit visit, KvRequestMarathonGeneric request)
    {
        var holding = marathons.Find(visit, request.marathonId);
        // A run that was refused for the event's end leads here.
        runs.Settle(visit);
        visit.Player.GoTo(holding.Link, visit.Now);
        bool knowsRules = visit.Player.Events.Values.Any(progress => progress.HasReadRules);
        var detail = marathons.Detail(visit, holding);
        var progress = marathons.ProgressOf(visit, holding);
        bool isOpen = holding.StatusAt(visit.Now) == eEVENT_STATUS.OPEN;
        detail.user.marathon.isRuleExplanation = !knowsRules && isOpen;
        progress.HasReadRules |= isOpen;
        progress.HasAttendedAwards |= progress.HasBegunAwards;
        return detail;
    }

    [Serves(MARATHON_DETAIL)]
    public KvResponseMarathonDetail Detail(Visit visit, KvRequestMarathonGeneric request) =>
        marathons.Detail(visit, marathons.Find(visit, request.marathonId));

    [Serves(MARATHON_AWARDS)]
    public KvResponseMarathonAwards Awards(Visit visit, KvRequestMarathonGeneric request)
    {
        var holding = marathons.Find(visit, request.marathonId);
        if (visit.Now < holding.CountedAt) throw Refusal.ToEventTop("結果発表はまだはじまっていません。");
        var progress = marathons.ProgressOf(visit, holding);
        // Asked for again, they were cut short the last time, though her way back to the event's top has counted them as seen.
        progress.HasBegunAwards = true;
        progress.HasAttendedAwards = false;
        rankings.Collect(visit);
        var awards = holding.Event.BestAwards(progress.Points).Select((award, i) => new KvResponseEventAward
        {
            cardId = award.Card.Id, requiringPoint = award.Points, words = award.Words, wordsType = i % 2, priority = i,
        });
        return new() { marathon = new() { awards = [.. awards] } };
    }
}
