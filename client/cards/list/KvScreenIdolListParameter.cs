namespace Troupe.Client;

/// <summary>How the idol list opens: to be looked at, or to choose the card for one slot of a deck.</summary>
public class KvScreenIdolListParameter
{
    public KvScreenIdolList.eSCREEN_MODE eScreenMode;
    public KvScreenDef.eSCREENPATHTYPE eBackScreen;
    public int sCardIndex = -1;
    public KvUserDecks.Category eDeckCategory;

    /// <summary>The caller's copy. The list itself only empties the slot of an idol who would otherwise be in it twice.</summary>
    public KvUserDeck? pCurrentUserDeck;

    /// <summary>Gets the chosen card; an empty one means that the slot is to be emptied.</summary>
    public Action<KvUserCard>? cbIdolDecided;

    /// <summary>Begins at the first card, not where the player left off.</summary>
    public bool bClearCached = true;

    public bool display10People;
}
