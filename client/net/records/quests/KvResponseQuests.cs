/*
 * Models a quest that is played in weeks. Three requests start from a quest and a deck, send a
 * work with a card, or name only the player and the event. KvResponseQuests answers with the state
 * of the quest and the player's deck. The quest gathers works, rewards, songs, break time and
 * appeal time, and small methods tell from the numbers whether a part applies.
 */
namespace Troupe.Client;

/// <summary>An older way through a quest, week by week; no screen takes it.</summary>
public class KvRequestQuestsPost
{
    public uint user_id;
    public int questId;
    public ulong deckId;
    public int eventId;
}

public class KvRequestQuestsPatch
{
    public uint user_id;
    public long workId;
    public ulong userCardId;
    public int eventId;
}

public class KvRequestQuestsDelete
{
    public uint user_id;
    public int eventId;
}

public class KvResponseQuests : KvResponseBase
{
    public KvResponseQuestsQuest quest = new();
    public KvResponseQuestsUser user = new();
}

public class KvResponseQuestsQuest
{
    public long id;
    public string name = "";
    public int ap;
    public int ticketsCount;
    public int weeksCount;
    public int remainWeeksCount;
    public List<KvResponseQuestsReward> rewards = [];
    public List<KvResponseQuestsReward> rewardsBefore = [];
    public List<KvResponseQuestsWork> works = [];
    /// <summary>
    /// A fresh object with no works stands here until a result is set, so readers test the list and
    /// not for null.
    /// </summary>
    public KvResponseQuestsPrevResult prevResult = new();
    public KvResponseQuestsBreaktime breaktime = new();
    public KvResponseQuestsWorksResult worksResult = new();
    /// <summary>
    /// Shares its type with the area list, so these songs have a place for the jacket picture too.
    /// </summary>
    public List<KvResponseAreasRequiringSong> requiringSongs = [];
    public KvResponseQuestsAppealTime appealTime = new();
    public KvResponseMarathonGuerrillaStage guerrillaStage = new();

    /// <summary>
    /// True while no week has been used: 12 of 12 left gives true, 11 of 12 false. The test against
    /// zero keeps an unfilled quest, where both counts are 0, from passing as one in its first
    /// week.
    /// </summary>
    public bool IsFirstWeek() => weeksCount != 0 && weeksCount == remainWeeksCount;
}

public class KvResponseQuestsReward
{
    public string categoryTitle = "";
    public List<KvResponseQuestsGotItem> gotItems = [];
}

public class KvResponseQuestsGotItem
{
    public int itemId;
    public string itemType = "";
    public int quantity;
}

public class KvResponseQuestsWork
{
    public int id;
    public int workType;
    public string name = "";
    public List<KvResponseQuestsUserCard> userCards = [];
}

public class KvResponseQuestsUserCard
{
    public ulong id;
    public uint userId;
    public int cardId;
    public int exp;
    public int level;
    public int limiBreakingsCount;
    public long createdAt;
    public float motivation;
    public float motivationBefore;
    public bool closingPartyEventExists;
    public int feeling;
    public int result;
    public List<KvResponseQuestsGotItem> gotItems = [];
    public int hopeWorkType;
}

public class KvResponseQuestsPrevResult
{
    public List<KvResponseQuestsWork> works = [];
}

public class KvResponseQuestsWorksResult
{
    public List<KvResponseQuestsCard> userCards = [];
}

public class KvResponseQuestsCard
{
    public ulong id;
    public uint userId;
    public int cardId;
    public int exp;
    public int level;
    public float motivation;
    public int limitBreakingsCount;
    public long createdAt;
    public KvResponseQuestsAbilityBonus abilityBonus = new();
}

public class KvResponseQuestsAbilityBonus
{
    public float vocalPercent;
    public float dancePercent;
    public float visualPercent;
}

public class KvResponseQuestsUser
{
    public KvResponseQuestsDeck deck = new();
}

public class KvResponseQuestsDeck
{
    public ulong id;
    public uint userId;
    public int num;
    public string name = "";
    public List<KvResponseQuestsCard> cards = [];
}

public class KvResponseQuestsBreaktime
{
    public int characterDramaId = -1;
    public List<KvResponseQuestsOption> options = [];

    /// <summary>
    /// Neither the initial -1 nor 0 counts as a drama, so a quest without a break time gives false.
    /// </summary>
    public bool GetIsBreaktimeExist() => characterDramaId > 0;
}

public class KvResponseQuestsOption
{
    public int num;
    public string text = "";
}

public class KvResponseQuestsAppealTime
{
    public int additionalPercent;
    public long endAt;
    public bool isExtended;
    public int durationSeconds;

    /// <summary>
    /// Needs both a bonus and an end time; an untouched object has 0 in both and gives false.
    /// </summary>
    public bool IsUpdate() => additionalPercent != 0 && endAt != 0;

    /// <summary>
    /// Integer division drops the rest: 90 seconds give 1 minute, and 59 give 0.
    /// </summary>
    public int GetDurationMinutes() => durationSeconds / 60;
}
