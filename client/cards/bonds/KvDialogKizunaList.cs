/*
 * Lists one idol's bonds in a dialog. Open leaves the idol and an optional deck in a static
 * handover, OnCreated takes them, and OnStarted builds the list from them. Until the pop-up has
 * ended, the list is held at its starting position in every frame.
 */
namespace Troupe.Client;

/// <summary>The bonds of one idol.</summary>
public class KvDialogKizunaList : Component
{
    private static readonly KvHandover<(int CharacterId, KvUserDeck? Deck)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public SceneObject kizunaListParent;

    private int characterId;
    private KvUserDeck? deck;
    private KvKizunaList? kizunaList;
    /// <summary>
    /// Ends the resets in OnFrame; without it the player could not scroll.
    /// </summary>
    private bool isPopUpEnd;

    /// <param name="pUserDeck">Marks the partners who are in it.</param>
    public static void SetInputParam(int sCharacterID, KvUserDeck? pUserDeck) => s_input.Leave((sCharacterID, pUserDeck));

    public static void Open(int sCharacterID, KvUserDeck? pUserDeck)
    {
        SetInputParam(sCharacterID, pUserDeck);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_KIZUNA_LIST);
    }

    protected override void OnCreated() => (characterId, deck) = s_input.Take();

    protected override void OnStarted()
    {
        kizunaList = KvKizunaList.Instantiate(kizunaListParent, characterId, deck);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopUpEnd(() =>
        {
            // One last reset at the final size, since OnFrame stops doing it once the flag is set.
            kizunaList.ResetScrollPosition();
            isPopUpEnd = true;
        });
    }

    protected override void OnFrame()
    {
        // The list would drift while the dialog grows.
        if (!isPopUpEnd) kizunaList?.ResetScrollPosition();
    }
}
