/*
 * Describes what idols have given in a birthday board game, as nested data: the user holds one
 * game, the game its characters, and each character its rewards. At the levels below the user, id
 * stands beside a second id that names the game, character or reward.
 */
namespace Troupe.Client;

/// <summary>Answer to BIRTHDAY_SUGOROKU_CHARACTER_REWARDS: what the idols have given.</summary>
public class KvResponseBirthdayCharacterRewards
{
    public KvResponseBirthdayCharacterRewardsUser user = new();
}

public class KvResponseBirthdayCharacterRewardsUser
{
    public KvResponseBirthdayCharacterRewardsBirthdaySugoroku birthdaySugoroku = new();
}

public class KvResponseBirthdayCharacterRewardsBirthdaySugoroku
{
    public int id;
    public int birthdaySugorokuId;
    public KvResponseBirthdayCharacterRewardsCharacter[] characters = [];
}

public class KvResponseBirthdayCharacterRewardsCharacter
{
    public int id;
    public int characterId;
    public KvResponseBirthdayCharacterRewardsRewardData[] rewards = [];
}

public class KvResponseBirthdayCharacterRewardsRewardData
{
    public int id;
    public int rewardId;
}
