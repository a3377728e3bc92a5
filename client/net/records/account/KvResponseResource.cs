namespace Troupe.Client;

/// <summary>Answer to RESOURCE: where the three downloadable data sets live.</summary>
public class KvResponseResource
{
    public KvResponseResourceInfo masters = new();
    public KvResponseResourceInfo assets = new();
    public KvResponseResourceInfo assetBundles = new();
}

public class KvResponseResourceInfo
{
    public string baseUrl = "";
    public KvResponseResourceSummary summary = new();
}

public class KvResponseResourceSummary
{
    public string path = ""; // of the set's checksum list, below its base address
}

/// <summary>Answer to RESOURCEP: the password of the master files.</summary>
public class KvResponseResourcep
{
    public KvResponseResourcepInfo masters = new();
}

public class KvResponseResourcepInfo
{
    public string password = "";
}

/// <summary>Answer to ASSET_BASE_URL_GET: the base address of asset downloads.</summary>
public class KvResponseBaseAsset
{
    public string baseUrl = "";
}
