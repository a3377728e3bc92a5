namespace Troupe.Client;

/// <summary>A local file with the parts of its name; the ending has its point.</summary>
public class KvAssetByte
{
    public string filename = "", fileExt = "";
    public byte[] data = [];
}
