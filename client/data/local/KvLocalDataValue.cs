namespace Troupe.Client;

/// <summary>A stored value as text, with the place of its type in the store's list.</summary>
public sealed class KvLocalDataValue
{
    public int type;
    public string str = "";
}
