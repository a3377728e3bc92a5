/*
 * Bodies of the master data and asset checks. An answer gives file names apart from the base
 * address they share, and assets keep separate addresses and lists for audio.
 */
namespace Troupe.Client;

/// <summary>Request of CHECK_MASTER.</summary>
public class KvRequestMaster
{
    public uint user_id;
    /// <summary>
    /// -1 until set, which keeps it distinct from a version 0.
    /// </summary>
    public int clientVersion = -1;
}

public class KvResponseMaster
{
    public int version = -1;
    public string baseUrl = "";
    public List<string> masterFileName = [];
}

/// <summary>Request of CHECK_ASSETBUNDLE.</summary>
public class KvRequestAssets
{
    public List<string> assets = [];
}

public class KvRequestAssetsInCode
{
    public int screenCode;
}

public class KvResponseAssets
{
    public string baseUrl = "";
    public List<string> assets = [];
    public string baseUrlAudio = "";
    public List<string> assetsAudio = [];
}
