namespace Troupe.Client;

/// <summary>Answer to GASHA_GASHA_LIST.</summary>
public class KvResponseGashaList
{
    public KvResponseGashaListItem[] gashas = [];
    public KvResponseGashaUserData user = new();
}

/// <summary>The player's balances, as far as the gachas take them.</summary>
public class KvResponseGashaUserData
{
    public KvResponseGashaUserDataPoint[] points = [];
    public KvResponseGashaUserDataItem[] items = [];
}

public class KvResponseGashaUserDataPoint
{
    public int pointId;
    public int quantity;
}

public class KvResponseGashaUserDataItem
{
    public int itemId;
    public int quantity;
}

public class KvResponseGashaImage
{
    public string imagePath = "";
}
