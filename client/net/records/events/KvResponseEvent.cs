namespace Troupe.Client;

/// <summary>What every event as the server lists it has: its kind, times and pictures.</summary>
public abstract class KvResponseEvent
{
    public int id;
    public string type = ""; // "Marathon", "Marathon::DramaOnStage" or "BirthdaySugoroku"
    public long startAt;
    public long endAt; // of play; what was reached is then added up
    public long collectingEndAt; // from here on the rewards can be taken
    public long openCloseEndAt; // from here on the event is gone
    public string title = "";
    public string storyPath = "";
    public string episodeImagePath = "";
    public string topImagePath = "";
    public bool hasLinkToMission;
    public KvResponseEventBanner banner = new();

    public eEVENT_TYPE GetEventType() => KvDef.ConvertEventTypeFromString(type);

    /// <summary>The phase at a time in Unix seconds; closed before the start and after the end.</summary>
    protected internal KvDef.eEVENT_STATUS GetStatusAt(long now) =>
        now < startAt || now >= openCloseEndAt ? KvDef.eEVENT_STATUS.CLOSE
        : now < endAt ? KvDef.eEVENT_STATUS.OPEN
        : now < collectingEndAt ? KvDef.eEVENT_STATUS.AGGREGATING
        : KvDef.eEVENT_STATUS.ACCEPTING_REWARD;
}

public class KvResponseEventBanner
{
    public string imagePath = "";
    public string linkTo = "";
}

/// <summary>What marathon and cycle events share: pictures of their stages, and the tables that they are played by.</summary>
public abstract class KvResponseStageEvent : KvResponseEvent
{
    public string challengeImagePath = "";
    public string encoreImagePath = "";
    public string eventImagePath = "";
    public bool isRanking;
    public int characterWordSetId;
    public int focusCardLevelSetId;
    public int levelSetId;
    public int boostSetId;
    public int performanceCoefficientSetId;
}

/// <summary>A marathon event; the drama-on-stage event is one of them.</summary>
public class KvResponseMarathonData : KvResponseStageEvent;

public class KvResponseCycleData : KvResponseStageEvent
{
    public string partyLiveImagePath = "";
    public int autoLiveRouletteDifficultySetId;

    public KvDef.eEVENT_STATUS GetStatus() => GetStatusAt(KvAPIManager.GetServerTime());
}

/// <summary>Answer to MARATHONS.</summary>
public class KvResponseMarathons
{
    public List<KvResponseMarathonData> marathons = [];
}

/// <summary>Answer to CYCLES.</summary>
public class KvResponseCycles
{
    public List<KvResponseCycleData> cycles = [];
}
