namespace Troupe.Client;

/// <summary>Copies of a card from before and after its rise.</summary>
public sealed record KvScreenZorviWayRarityUpParam(KvUserCard pBeforeUserCard, KvUserCard pAfterUserCard);
