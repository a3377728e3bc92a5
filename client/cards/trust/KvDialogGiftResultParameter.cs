namespace Troupe.Client;

/// <summary>What a gift has done to an idol's trust.</summary>
public sealed record KvDialogGiftResultParameter(int BeforeTrustLevel, int AfterTrustLevel, KvUserCharacter UserCharacter);
