/*
 * Lists the chapters with their progress, counted in quests and in missions, and one item of the
 * player with its quantity. The clear rates are fields of their own and are not worked out here
 * from the counts.
 */
namespace Troupe.Client;

/// <summary>Answer to CHAPTERS.</summary>
public class KvResponseChapters
{
    public List<KvResponseChapter> chapters = [];
    public KvResponseChapters_user user = new();
}

public class KvResponseChapter
{
    public int id;
    public string name = "";
    public string imageUrl = "";
    public string logoUrl = "";
    public int questsCount;
    public int clearedQuestsCount;
    public int questMissionsCount;
    public int completedQuestMissionsCount;
    public int questsClearRate;
    public int questMissionsClearRate;
    public Sprite? logoSprite;
    public Sprite? chapterSprite;
}

public class KvResponseChapters_user
{
    public KvResponseChapters_item item = new();
}

public class KvResponseChapters_item
{
    public ulong itemId;
    public uint quantity;
}
