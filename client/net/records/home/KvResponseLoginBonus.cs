/*
 * Carries the player's state and the bonuses granted at login, plus the stamp card that
 * KvResponseLoginBonuses nests. These are plain fields that start as empty objects, lists or
 * strings.
 */
namespace Troupe.Client;

/// <summary>Answer to LOGIN_BONUS: the bonuses granted today.</summary>
public class KvResponseLoginBonus
{
    public KvResponseLoginBonusUser user = new();
    public List<KvResponseLoginBonuses> loginBonuses = [];

    /// <summary>
    /// A short log text: only the player's name and the number of bonuses, not their contents.
    /// </summary>
    public override string ToString() => $"user: {user.name}\nloginBonuses: {loginBonuses.Count}";
}

public class KvResponseLoginBonusUser
{
    public string name = "";
    public int level;
    public int exp;
    public int ap;
    public int apMax;
    public int apRestSec;
    public int lp;
    public int lpMax;
    public int lpRestSec;
    public long lastLoginedAt;
    public int stone;
    public int money;
    public int producePoint;
}

public class KvResponseLoginBonusStampCard
{
    public int number;
    public int cellsCountPerCard;
    public int cellsCountPerLine = 5;
    public int currentStampNumber = 1; // counted from 1
    public List<KvResponseLoginBonusItem> items = []; // one for each cell
}
