namespace Troupe.Client;

/// <summary>Whether headphones are plugged in. The desktop does not tell, so that they never are.</summary>
internal static class KvHeadset
{
    public static bool IsConnected { get; set; }
}
