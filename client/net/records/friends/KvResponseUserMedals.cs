namespace Troupe.Client;

/// <summary>Answer to GET_USER_MEDAL.</summary>
public class KvResponseUserMedals
{
    public int[] configuredMedalIds = []; // shown on the profile
    public KvResponseMedal[] medals = [];

    public bool ContainsKey(int medalId) => medals.Any(medal => medal.id == medalId);
}

public class KvResponseMedal
{
    public int id;
    public int num; // how many times it was earned
}

/// <summary>Request of SET_USER_MEDAL.</summary>
public class KvRequestSetUserMedals
{
    public int[] medalIds = [];
}

public class KvResponseSetUserMedal;
