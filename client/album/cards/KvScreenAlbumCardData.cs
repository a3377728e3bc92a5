namespace Troupe.Client;

/// <summary>One version of a card in the album.</summary>
/// <param name="createAt">When the player got the card, in whichever version; 0 for one that she lacks.</param>
public record KvScreenAlbumCardData(KvMasterCard master, long createAt, bool isChanged, bool isObtained);
