namespace Troupe.Client;

/// <summary>A downloadable file: its path below the folder of its kind, whose first part names its table.</summary>
public class KvClientAssetInfo : KvMasterData
{
    public int id;
    public string name = "";

    /// <summary>Part of the file's name on the server.</summary>
    public string hash = "";

    public long filesize;

    public override string ToString() => $"[KvClientAssetInfo] id={id}, name={name}, hash={hash}, filesize={filesize}";
}
