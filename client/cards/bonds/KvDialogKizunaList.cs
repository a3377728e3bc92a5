namespace Troupe.Client;

/// <summary>The bonds of one idol.</summary>
public class KvDialogKizunaList : Component
{
    private static int s_sCharacterID;
    private static KvUserDeck? s_pUserDeck;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public SceneObject kizunaListParent;

    private KvKizunaList? kizunaList;
    private bool isPopUpEnd;

    /// <param name="pUserDeck">Marks the partners who are in it.</param>
    public static void SetInputParam(int sCharacterID, KvUserDeck? pUserDeck) => (s_sCharacterID, s_pUserDeck) = (sCharacterID, pUserDeck);

    public static void Open(int sCharacterID, KvUserDeck? pUserDeck)
    {
        SetInputParam(sCharacterID, pUserDeck);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_KIZUNA_LIST);
    }

    protected override void OnStarted()
    {
        kizunaList = KvKizunaList.Instantiate(kizunaListParent, s_sCharacterID, s_pUserDeck);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopUpEnd(() =>
        {
            kizunaList.ResetScrollPosition();
            isPopUpEnd = true;
        });
    }

    protected override void OnFrame()
    {
        // The list would drift while the dialog grows.
        if (!isPopUpEnd) kizunaList?.ResetScrollPosition();
    }

    protected override void OnDestroyed() => SetInputParam(0, null);
}
