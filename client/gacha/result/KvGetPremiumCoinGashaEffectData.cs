namespace Troupe.Client;

/// <summary>The premium coins that the player held before a draw and after it.</summary>
public record KvGetPremiumCoinGashaEffectData(KvMasterItems masterItem, int quantityFrom, int quantityTo)
{
    /// <summary>Their label slides in only once.</summary>
    public bool playedAnimation { get; set; }
}
