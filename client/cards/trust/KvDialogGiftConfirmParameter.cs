namespace Troupe.Client;

/// <summary>Which gift is meant for whom, and who carries it out.</summary>
public sealed record KvDialogGiftConfirmParameter(KvUserItem SelectItem, KvUserCharacter TargetCharacter,
    IGiftDialogProcesser GiftDialogProcesser);
