namespace Troupe.Client;

/// <summary>Answer to BIRTHDAY_SUGOROKU_CURRENT: the running board game.</summary>
public class KvResponseBirthdaySugoroku
{
    public KvResponseBirthdaySugorokuUser user = new();
}

public class KvResponseBirthdaySugorokuUser
{
    public KvResponseBirthdaySugorokuInfo birthdaySugoroku = new();
    public KvResponseBirthdaySugorokuMemorial memorial = new();
}

public class KvResponseBirthdaySugorokuInfo
{
    public int id; // the player's own; the game's is in the next field
    public int birthdaySugorokuId;
    public long playableEndAt;
    public KvResponseBirthdaySugorokuMap[] maps = [];
    public KvResponseBirthdaySugorokuAttendantCharacter[] characters = [];
}

public class KvResponseBirthdaySugorokuMap
{
    public int id;
    public int mapId;
    public int lapsCount;
    public int point;
}

/// <summary>An idol who walks the board with the player.</summary>
public class KvResponseBirthdaySugorokuAttendantCharacter
{
    public int id;
    public int characterId;
    public bool inFever;
    public int feverPoint;
    public int lapsCount;
    public KvResponseBirthdaySugorokuAttendantCharacterState[]? maps; // left out when nothing has changed, like the rewards
    public KvResponseBirthdaySugorokuAttendantCharacterReward[]? rewards;
}

public class KvResponseBirthdaySugorokuAttendantCharacterState
{
    public int id;
    public int mapId;
    public int cellNumber;
}

public class KvResponseBirthdaySugorokuAttendantCharacterReward
{
    public int id;
    public int rewardId;
}

public class KvResponseBirthdaySugorokuMemorial
{
    public KvResponseBirthdaySugorokuCustomCard customCard = new();
}

public class KvResponseBirthdaySugorokuCustomCard
{
    public int id;
    public int customCardId;
    public long editableEndAt;
}
