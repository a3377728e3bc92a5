namespace Troupe.Client;

/// <summary>The memorials that the player has looked at, as they are kept on this machine.</summary>
public class KvMemorialCardDataStore
{
    public int[] viewedMemorialCardIds = [];
}
