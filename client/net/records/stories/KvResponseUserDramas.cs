namespace Troupe.Client;

/// <summary>Answer to USER_DRAMAS: the dramas that the player has, and those of them not yet read.</summary>
public class KvResponseUserDramas
{
    public List<int> dramaIds = [];
    public List<int> newDramaIds = [];

    public bool CheckIsReleased(int sDramaId) => dramaIds.Contains(sDramaId);

    public bool CheckIsNewDrama(int sDramaId) => newDramaIds.Contains(sDramaId);

    /// <summary>For the produce screens a drama is also new while the player does not have it.</summary>
    public bool CheckIsNewProduceDrama(int sDramaId) => CheckIsNewDrama(sDramaId) || !CheckIsReleased(sDramaId);
}

/// <summary>Request of RELEASE_DRAMAS.</summary>
public class KvRequestReleaseDramas
{
    public List<int> dramaIds = [];
    public int itemId; // the item spent
}

public class KvResponseReleaseDramas
{
    public List<int> releasedDramaIds = [];
    public KvResponseItem user = new();
}

/// <summary>Answer to LOGIN_DRAMA_EVENTS: dramas to play at login, in order.</summary>
public class KvResponseLoginDramaEvents
{
    public List<int> dramaIds = [];
}

/// <summary>Answer to ITEM_DRAMA_EVENTS: dramas that items release.</summary>
public class KvResponseItemDramaEvents
{
    public List<KvItemDramaEvent> itemDramaEvents = [];
}
