/*
 * Describes the current and the last event with their time limits. The two records differ in their
 * closing times, and both keep the event type as text, which KvDef converts anew on each call of
 * GetEventType.
 */
namespace Troupe.Client;

/// <summary>Answer to EVENTS_OPEN: the current and the last event.</summary>
public class KvResponseEventsOpen
{
    public KvResponseEventCurrent current = new();
    public KvResponseEventLast last = new();
}

public class KvResponseEventCurrent
{
    public int id;
    public string type = "";
    public long openAt;
    public long playableEndAt;
    public long collectingEndAt;
    public long closeAt;

    public eEVENT_TYPE GetEventType() => KvDef.ConvertEventTypeFromString(type);
}

public class KvResponseEventLast
{
    public int id;
    public string type = "";
    public long openAt;
    public long playableEndAt;
    public long endAt;

    public eEVENT_TYPE GetEventType() => KvDef.ConvertEventTypeFromString(type);
}
