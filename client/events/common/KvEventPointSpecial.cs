namespace Troupe.Client;

/// <summary>Stands in until the registry knows the running event.</summary>
public static class KvEventPointSpecial
{
    public static int GetInSessionEventPointSpecial(this KvEventContainer registry, KvUserCard card) => 0;
}
