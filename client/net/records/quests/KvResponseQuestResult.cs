/*
 * Holds the outcome of a quest in two branches under KvResponseQuestResult. The result branch
 * leads through the user to the cards, each with its level, experience, motivation and bonus per
 * attribute. The quest branch describes the quest itself and the songs it requires. Each nested
 * object and list starts out empty instead of null, so a fresh instance can be walked to its ends.
 */
namespace Troupe.Client;

/// <summary>Answer to WORK_CANCEL, as the initial loading sends it.</summary>
public class KvResponseQuestResult
{
    public KvResponseQuestResult_result result = new();
    public KvResponseQuestResult_quest quest = new();
}

public class KvResponseQuestResult_result
{
    public KvResponseQuestResult_user user = new();
}

public class KvResponseQuestResult_user
{
    public List<KvResponseQuestResult_card> cards = [];
}

public class KvResponseQuestResult_card
{
    public ulong id;
    public ulong userId;
    public ulong cardId;
    public uint exp;
    public uint level;
    public uint limitBreakingsCount;
    public uint createdAt;
    public float motivation;
    public bool closingPartyEventExists;
    public KvResponseQuestResult_motivationBonusPercent motivationBonusPercent = new();
}

public class KvResponseQuestResult_motivationBonusPercent
{
    public float vocal;
    public float dance;
    public float visual;
}

public class KvResponseQuestResult_quest
{
    public ulong id;
    public string name = "";
    public uint ap;
    public uint ticketsCount;
    public uint weeksCount;
    public List<KvResponseQuestResult_requireSong> requireSongs = [];
}

public class KvResponseQuestResult_requireSong
{
    public string title = "";
    public string jacketImagePath = "";
}
