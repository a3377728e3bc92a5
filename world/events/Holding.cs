using Troupe.Client;

namespace Troupe.World.Events;

/// <summary>One time that an event is held. Times are Unix seconds, each the first second that is no longer in its phase.</summary>
public sealed record Holding(Marathon Event, Round Round)
{
    public int Id => Event.Id;

    public long StartAt => Round.Start;

    /// <summary>Of play.</summary>
    public long EndAt => Round.End - Calendar.Counting;

    public long CountedAt => Round.End;

    /// <summary>Of its awards.</summary>
    public long CloseAt => Round.End + Calendar.Week;

    public Holding Previous => Of(Calendar.Events[Round.Number - 1]);

    public static Holding Of(Round ofEvents) => new(ofEvents.Pick(MarathonProgramme.All), ofEvents);

    /// <summary>The one that is being played or counted.</summary>
    public static Holding At(long time) => Of(Calendar.Events.At(time));

    /// <summary>The latest of each event, the newest first.</summary>
    public static IEnumerable<Holding> Latest(long time) =>
        MarathonProgramme.All.Select((_, back) => Of(Calendar.Events[Calendar.Events.At(time).Number - back]));

    public KvDef.eEVENT_STATUS StatusAt(long time) => Calendar.StatusOf(Round, time);

    /// <summary>To its top, as banners and news write it.</summary>
    public string Link => Tables.HomeMaker.LinkTo(
        Event.IsDrama ? KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP : KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP) + $"?id={Id}";
}
