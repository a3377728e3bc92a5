namespace Troupe.Client;

/// <summary>The user-visible texts, by code.</summary>
public interface KvLocalizeService
{
    /// <summary>Null for an empty or unknown code.</summary>
    KvLocalizeMessage? GetMessage(string? pLocalizationCode);
}
