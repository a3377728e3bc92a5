/*
 * Holds plain data for the voice drama and voice book calls, with no logic of its own. Lists,
 * strings and nested objects start out empty instead of null, so a freshly made answer can be read
 * without null checks.
 */
namespace Troupe.Client;

/// <summary>Answer to VOICE_DRAMAS_GET.</summary>
public class KvResponseVoiceDramas
{
    public List<KvResponseVoiceDrama> voiceDramas = [];
}

public class KvResponseVoiceDrama
{
    public int id;
    public string thumbnailImagePath = "";
    public int priority;
    public bool isNew;
    public long startAt;
    public long endAt;
}

/// <summary>Request of VOICE_DRAMA_SHOW.</summary>
public class KvRequestVoiceDrama
{
    public int voiceDramaId;
}

public class KvResponseVoiceDramaDetail
{
    public int id;
    public string description = "";
    public string actors = "";
    public string topImagePath = "";
    public string fileName = ""; // the voice file to play
    public long startAt;
    public long endAt;
}

/// <summary>Answer to VOICE_BOOK_ITEMS.</summary>
public class KvResponseVoiceBookItems
{
    public KvResponseVoiceBookItemIds voiceBookItems = new();
}

/// <summary>
/// The ids sit one level down, so a reader goes through voiceBookItems.ids.
/// </summary>
public class KvResponseVoiceBookItemIds
{
    public int[] ids = [];
}
