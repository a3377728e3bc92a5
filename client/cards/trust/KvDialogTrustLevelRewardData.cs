namespace Troupe.Client;

/// <summary>A level of trust: whether the idol has reached it, and what it releases.</summary>
public sealed record KvDialogTrustLevelRewardData(bool IsCleared, KvMasterCharacterTrustEvent TrustEvent);
