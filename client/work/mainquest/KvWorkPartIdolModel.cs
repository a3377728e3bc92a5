namespace Troupe.Client;

/// <summary>An idol in a run of work.</summary>
public class KvWorkPartIdolModel
{
    public KvUserCard GetUserCard() => new();

    public KvMotivation GetMotivation() => new(0);
}
