/*
 * Carries one dice roll of the birthday board game, from the request to its outcome. The answer
 * has two halves: the result tells what happened on the way, cell by cell, and the user holds the
 * player's state afterwards. Map and character reuse the types of the answer that describes the
 * running game.
 */
namespace Troupe.Client;

/// <summary>Request of BIRTHDAY_SUGOROKU_ROLL_DICE.</summary>
public class KvRequestBirthdaySugorokuRollDice
{
    public int characterId;
    public int birthdaySugorokuMapId;
    public bool autoMode;
}

public class KvResponseBirthdaySugorokuRollDice
{
    public KvResponseBirthdaySugorokuRollDiceResult result = new();
    public KvResponseBirthdaySugorokuRollDiceUser user = new();
}

public class KvResponseBirthdaySugorokuRollDiceResult
{
    public bool inFever;
    public int dice;
    public KvResponseBirthdaySugorokuRollDiceCell[] cells = []; // in the order in which they are walked
    public int eventPoint;
    public KvResponseBirthdaySugorokuRollDiceRewardItem[] eventPointRewards = [];
    public int userExp;
}

/// <summary>
/// One cell can have several effects, so the list has to be gone through; it is empty until filled.
/// </summary>
public class KvResponseBirthdaySugorokuRollDiceCell
{
    public int number;
    /// <summary>
    /// Never null from construction; an unfilled lap has a count of 0 and a reward with quantity 0.
    /// </summary>
    public KvResponseBirthdaySugorokuRollDiceLap lap = new();
    public KvResponseBirthdaySugorokuRollDiceCellEffect[] effects = [];
}

public class KvResponseBirthdaySugorokuRollDiceLap
{
    public int lapsCount;
    public KvResponseBirthdaySugorokuRollDiceRewardItem reward = new();
}

/// <summary>
/// Shared by laps, cell effects and event points, so a change here reaches all three. The item is
/// named by id and type together.
/// </summary>
public class KvResponseBirthdaySugorokuRollDiceRewardItem
{
    public int itemId;
    public string itemType = "";
    public int quantity;
    public int level;
}

public class KvResponseBirthdaySugorokuRollDiceCellEffect
{
    public string type = ""; // one of the texts below
    /// <summary>
    /// Starts at 1, the neutral value for a factor: 50 points times 1 stay 50, where a start of 0
    /// would wipe them out.
    /// </summary>
    public int eventPointCoefficient = 1;
    public int characterTrustExp;
    public int eventPoint;
    public int recoverAp;
    public KvResponseBirthdaySugorokuRollDiceRewardItem reward = new();
    /// <summary>
    /// These texts are matched against type as a whole, prefix included, so "None" alone would not
    /// match.
    /// </summary>
    public const string EffectTypeNone = "BirthdaySugoroku::Cell::Effect::None";
    public const string EffectTypeChance = "BirthdaySugoroku::Cell::Effect::Chance";
    public const string EffectTypeShop = "BirthdaySugoroku::Cell::Effect::Shop";
    public const string EffectTypeIdolSolo = "BirthdaySugoroku::Cell::Effect::IdolSolo";
    public const string EffectTypeIdolPair = "BirthdaySugoroku::Cell::Effect::IdolPair";
    public const string EffectTypeDorrow = "BirthdaySugoroku::Cell::Effect::Dorrow";
    public const string EffectTypePassion = "BirthdaySugoroku::Cell::Effect::Passion";
    public const string EffectTypeReward = "BirthdaySugoroku::Cell::Effect::Reward";
}

/// <summary>The player after a roll.</summary>
public class KvResponseBirthdaySugorokuRollDiceUser : KvResponseStatusPoints
{
    public int id;
    public int exp;
    public int level;
    public KvResponseBirthdaySugorokuRollDiceInfo birthdaySugoroku = new();
    public KvResponseSongInfo[] releasedSongs = [];
}

/// <summary>
/// Holds one map and one character, where the running game has arrays of both. The character's maps
/// and rewards may be null, so test them before looping.
/// </summary>
public class KvResponseBirthdaySugorokuRollDiceInfo
{
    public int id;
    public int birthdaySugorokuId;
    public bool playable;
    public KvResponseBirthdaySugorokuMap map = new();
    public KvResponseBirthdaySugorokuAttendantCharacter character = new();
}
