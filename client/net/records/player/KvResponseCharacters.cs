namespace Troupe.Client;

/// <summary>Answer to GET_CHARACTERS.</summary>
public class KvResponseCharacters
{
    public List<KvResponseCharacter> characters = [];
}

/// <summary>One idol of the player, with her trust level and experience.</summary>
public class KvResponseCharacter
{
    public ulong id;
    public uint userId;
    public int characterId; // in the master data
    public int level;
    public int exp;
    public int fansCount;
    public KvResponseCharacterLiveCostume[] liveCostumes = [];
}

public class KvResponseCharacterLiveCostume
{
    public ulong id;
    public int characterLiveCostumeId;
}

/// <summary>Answer to CHARACTER_FRIENDSHIP_GET_ALL: the bonds between idols.</summary>
public class KvResponseCharacterFriendship
{
    public List<KvResponseCharacterFriendshipDetail> userCharacterFriendships = [];
}

public class KvResponseCharacterFriendshipDetail
{
    public ulong id;
    public uint userId;
    public int characterFriendshipId; // the pair, in the master data
    public int level;
    public int exp;
}

/// <summary>Request of CHARACTER_FRIENDSHIP_GET.</summary>
public class KvRequestCharacterFriendship
{
    public uint user_id;
    public int character_id;
}
