namespace Troupe.Client;

/// <summary>What a run of work was started with.</summary>
public class KvWorkPartInputParam
{
    public KvUserDeck FindUserDeck() => new();
}
