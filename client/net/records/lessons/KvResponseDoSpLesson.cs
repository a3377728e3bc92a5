/*
 * Request and answer for a special lesson, with a tutorial variant of both. The request names the
 * card, the stones, the cell and the lesson type; the answer brings back the card, the player's
 * stones and belongings, the rewards and the supporters. The tutorial answer extends the normal
 * one, so code that takes KvResponseDoSpLesson can show either.
 */
namespace Troupe.Client;

/// <summary>Request of DO_SP_LESSON.</summary>
public class KvRequestDoSpLesson
{
    public uint user_id;
    public ulong userCardId;
    public int stone;
    public int cell_id; // of the schedule book
    public string type = ""; // "vocal", "dance" or "visual"
}

public class KvResponseDoSpLesson
{
    public KvResponseCard card = new();
    public KvResponseSpLessonUser user = new();
    public List<KvResponseSpLessonRewards> rewards = [];
    public List<KvResponseSpLessonSupporters> supporters = [];
}

public class KvResponseSpLessonUser
{
    public int stones;
    public int stoneFree;
    public int stonePaid;
    public List<KvResponseItemSub> items = [];
    public List<KvResponseSongInfo> releasedSongs = [];
    public List<KvResponseCharacter> characters = [];
}

public class KvResponseSpLessonRewards
{
    public int itemId;
    public string itemType = "";
    public int level;
    public int quantity;
}

public class KvResponseSpLessonSupporters
{
    public int id;
    public int characterId;
}

/// <summary>Request of TUTORIAL_SP_LESSON_FIRST and TUTORIAL_SP_LESSON_SECOND.</summary>
public class KvRequestTutorialDoSpLesson
{
    public int status; // the step after the current one
    public ulong userCardId;
}

/// <summary>
/// Adds only the tutorial state; a field added to the base class appears in this answer too.
/// </summary>
public class KvResponseTutorialDoSpLesson : KvResponseDoSpLesson
{
    public bool isTutee;
    public int status;
}
