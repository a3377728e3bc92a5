/*
 * Reads the decks of one category once, at creation. UpdateDeckData then picks the deck that
 * GetCurrentUserDeck returns and CanStartLive checks.
 */
namespace Troupe.Client;

/// <summary>The panel of decks before a live.</summary>
public class KvUnitInformation : Component
{
    private KvUserDeck[] decks = [];
    private int index;

    public static KvUnitInformation CreateInstance(SceneObject pParent, KvUnitInformationInputParam pParam)
    {
        var panel = new SceneObject("UnitInformation", pParent).Add<KvUnitInformation>();
        panel.decks = KvUserData.GetUserDecks().GetClonedDecks(pParam.deckCategory);
        return panel;
    }

    public void UpdateDeckData(int sIndex) => index = sIndex;

    /// <summary>
    /// Needs an index within the decks: UpdateDeckData stores it unchecked, and with no decks even
    /// 0 throws here.
    /// </summary>
    public KvUserDeck GetCurrentUserDeck() => decks[index];

    public bool CanStartLive() => !GetCurrentUserDeck().IsNotSetEssentialCards();

    public void ResetDeckChanges() { }

    public void SetDoCheckSwipe(bool bChecks) { }
}
