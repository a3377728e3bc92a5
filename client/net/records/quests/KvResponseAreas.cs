/*
 * Describes the areas of one chapter as the server lists them. Each area holds its quests, and
 * each quest its missions and the songs it requires, so a screen can walk the tree from
 * KvResponseAreas down. Pictures start as null and are kept beside the data they belong to.
 */
namespace Troupe.Client;

/// <summary>Request of AREAS.</summary>
public class KvRequestAreas
{
    public uint user_id;
    public int chapterId;
}

public class KvResponseAreas
{
    public List<KvResponseAreasArea> areas = [];
    public KvResponseAreasUser user = new();
}

public class KvResponseAreasArea
{
    public int id;
    public string name = "";
    public string imageUrl = "";
    public int questsCount;
    public int clearedQuestsCount;
    public int questMissionsCount;
    public int completedQuestMissionsCount;
    public List<KvResponseAreasQuest> quests = [];
    public Sprite? sprite;
}

public class KvResponseAreasQuest
{
    public int id;
    public string name = "";
    public int ap;
    public int ticketsCount;
    public bool isCleared;
    /// <summary>
    /// Starts as true, so a quest stays enabled unless something sets this to false.
    /// </summary>
    public bool isEnabled = true;
    public int remainWeeksCount;
    public List<KvResponseAreasMission> missions = [];
    public List<KvResponseAreasRequiringSong> requiringSongs = [];

    /// <summary>
    /// Builds a new list on each call, in the order of requiringSongs; without songs it is empty,
    /// not null.
    /// </summary>
    public List<int> SelectRequiringSongIds() => requiringSongs.ConvertAll(song => song.id);
}

public class KvResponseAreasMission
{
    public int num;
    public string title = "";
    public string description = "";
    public int itemId;
    public string itemType = "";
    public int level;
    public int quantity;
    public bool isCompleted;
}

public class KvResponseAreasUser
{
    public KvResponseAreasItem item = new();
}

public class KvResponseAreasItem
{
    public long itemId;
    public int quantity;
}

public class KvResponseAreasRequiringSong
{
    public int id;
    public Sprite? jacketImage;
}
