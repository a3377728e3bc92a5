namespace Troupe.Client;

/// <summary>The table of texts as a service.</summary>
public class KvLocalizeServiceWithManager : KvLocalizeService
{
    public KvLocalizeMessage? GetMessage(string? pLocalizationCode) => KvLocalizeManager.GetMessage(pLocalizationCode);
}
