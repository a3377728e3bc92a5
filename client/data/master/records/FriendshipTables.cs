namespace Troupe.Client;

/// <summary>Two idols between whom a bond can grow.</summary>
public class KvMasterCharacterFriendships : KvMasterData
{
    private const string c_KIZUNA_TEXT_FILE_PATH_FORMAT = "images/kizuna/kiz_text_ch{0:D3}ch{1:D3}_001_00.png";

    public int character1Id, character2Id, maxLevel;
    public string catchphrase = "";

    /// <summary>Not 0: in a live the second idol stands first.</summary>
    public int isReversed;

    public int[] GetKizunaCharacterIdsInLive() => IsReversed() ? [character2Id, character1Id] : [character1Id, character2Id];

    /// <summary>0 or 1; -1 for an idol of another pair.</summary>
    public int GetKizunaIndexInLive(int sCharacterId) => Array.IndexOf(GetKizunaCharacterIdsInLive(), sCharacterId);

    public bool IsReversed() => isReversed != 0;

    public string GetKizunaMessageSpritePath()
    {
        int[] ids = GetKizunaCharacterIdsInLive();
        return string.Format(c_KIZUNA_TEXT_FILE_PATH_FORMAT, ids[0], ids[1]);
    }
}

/// <summary>Something that opens at a level of a bond.</summary>
public class KvMasterCharacterFriendshipEvents : KvMasterData
{
    public int id, characterFriendshipId, level;
    public string name = "", type = "";
}

/// <summary>A level of all bonds.</summary>
public class KvMasterCharacterFriendshipLevels : KvMasterLevelBase
{
    public int id;
}

/// <summary>How much a bond helps in a live, by level.</summary>
public class KvMasterCharacterFriendshipPerformanceCoefficient : KvMasterData
{
    public int level;
    public float coefficient;
}

/// <summary>The same table as <see cref="KvMasterCharacterFriendshipPerformanceCoefficient"/>, read by the live.</summary>
public class KvMasterFriendShipPerformanceCoefficient : KvMasterData
{
    public int level = 1;
    public float coefficient;
}

/// <summary>The live's own picture of a pair's words.</summary>
public class KvMasterLiveCharacterFriendship : KvMasterData
{
    public int characterFriendshipId;
    public string textImagePath = "";
}

/// <summary>The scene that a bond of a level plays in a live.</summary>
public class KvMasterLiveCharacterFriendshipLevel : KvMasterData
{
    public int level;
    public string assetPath = "";
}

/// <summary>A level of the trust between an idol and the producer.</summary>
public class KvMasterCharacterTrustLevel : KvMasterLevelBase, IComparable<KvMasterCharacterTrustLevel>
{
    public int CompareTo(KvMasterCharacterTrustLevel? other) => level.CompareTo(other?.level ?? int.MinValue);
}

/// <summary>Something that opens at a level of an idol's trust.</summary>
public class KvMasterCharacterTrustEvent : KvMasterData
{
    public enum EventType { Unknown, Drama, Voice }

    public int characterId, level;
    public string type = "", message = "";

    public EventType Type => type switch
    {
        "Character::Trust::Event::Drama" => EventType.Drama,
        "Character::Trust::Event::Voice" => EventType.Voice,
        _ => EventType.Unknown,
    };
}
