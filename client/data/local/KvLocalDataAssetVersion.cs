namespace Troupe.Client;

/// <summary>Which version of a downloaded data set lies on this machine, and what opens it.</summary>
public sealed class KvLocalDataAssetVersion
{
    [Set] private uint version;
    [Set] private string baseUrl = "";
    [Set] private string password = "";

    public KvLocalDataAssetVersion() { }

    public KvLocalDataAssetVersion(uint version, string baseUrl, string password)
    {
        this.version = version;
        this.baseUrl = baseUrl;
        this.password = password;
    }

    public uint GetVersion() => version;

    public string GetBaseURL() => baseUrl;

    /// <summary>The set's own password, else that of the file cipher.</summary>
    public string GetPassword() => password.Length > 0 ? password : KvCrypt.GetPassword();

    public static void Write(string path, KvLocalDataAssetVersion version) =>
        Engine.Files.Write(path, KvCrypt.EncryptString(KvJson.Encode(version), KvLocalDataManager.c_P));

    /// <summary>Null when there is no such file. One that cannot be read throws.</summary>
    public static KvLocalDataAssetVersion? Load(string path)
    {
        if (!File.Exists(path)) return null;
        var version = new KvLocalDataAssetVersion();
        KvJson.Decode(KvCrypt.DecryptString(File.ReadAllBytes(path), KvLocalDataManager.c_P), version);
        return version;
    }
}
