using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Troupe.Client;

/// <summary>
/// What client, server and world must agree on, and what a machine may want otherwise. The program fills
/// <see cref="I"/> from its settings file and its options before the game starts; nothing changes it later.
/// </summary>
public sealed class KvBuildSettings
{
    /// <summary>The settings of this run.</summary>
    public static KvBuildSettings I { get; set; } = new();

    /// <summary>Base address of the game server; ends with a slash.</summary>
    public string ServerUrl { get; set; } = "https://localhost:7443/";

    /// <summary>Certificates, as PEM, that the servers' certificates must lead to; empty for those of the machine.</summary>
    public string CertificateFile { get; set; } = "";

    /// <summary>Modulus of the server's key-exchange key: hexadecimal, blanks, colons and line ends are ignored.</summary>
    public string KeyExchangeModulus { get; set; } = "";

    /// <summary>Public exponent of the same key, hexadecimal.</summary>
    public string KeyExchangeExponent { get; set; } = "010001";

    /// <summary>What the server expects from this build, 16 letters and digits.</summary>
    public string ClientVersionSecret { get; set; } = "r7Kq2XvN9sLd4WzT";

    /// <summary>The version that requests name.</summary>
    public string ApplicationVersion { get; set; } = "1.0.0";

    public string ApplicationBuild { get; set; } = "1";

    /// <summary>Where the player is, as the server is told: country and currency codes.</summary>
    public string Country { get; set; } = "JP";

    public string Currency { get; set; } = "JPY";

    /// <summary>The local store signs its receipts with it, and the server checks them.</summary>
    public string StoreKey { get; set; } = "Vn5Rb2Xq8Jd4Kt7Mw3Zc9Hy6Pf1Ls0Ge";

    /// <summary>Salt of the file cipher, 8 bytes in hexadecimal.</summary>
    public string FileSalt { get; set; } = "9e1f7b30c65d2a84";

    /// <summary>Password of downloaded files while the server has named none.</summary>
    public string FilePassword { get; set; } = "Tb8eWq3Lm+Zc6YhNr2Ks9Vd5Gx4Jp7Ua";

    /// <summary>Password of the local store.</summary>
    public string LocalDataPassword { get; set; } = "Hk4Tz9Qm2Wv7Rc5Yn8Bx3Lp6Jd1Fs0Ge_Ua4Ni7Ow2Mt5Vbq";

    /// <summary>The time server that the service-close check asks.</summary>
    public string NtpHost { get; set; } = "127.0.0.1";

    public int NtpPort { get; set; } = 123;

    /// <summary>From this instant on the service counts as closed.</summary>
    public DateTime ServiceCloseAt { get; set; } = new(2099, 12, 31, 15, 0, 0, DateTimeKind.Utc);

    /// <summary>Takes over the members that a settings file names, as JSON; the others keep their values.</summary>
    /// <exception cref="FormatException">The file is no JSON or names something unknown.</exception>
    public void Load(string path)
    {
        string json = File.ReadAllText(path);
        try { Fill(json); }
        catch (JsonException e) { throw new FormatException($"{path}: {e.Message}", e); }
    }

    /// <summary>Takes over one value by name, as an option of the program gives it.</summary>
    public void Set(string name, string value) => Fill(new JObject { [name] = value }.ToString());

    private void Fill(string json) => JsonConvert.PopulateObject(json, this, new JsonSerializerSettings
    {
        MissingMemberHandling = MissingMemberHandling.Error,
        DateTimeZoneHandling = DateTimeZoneHandling.Utc,
        TypeNameHandling = TypeNameHandling.None,
    });
}
