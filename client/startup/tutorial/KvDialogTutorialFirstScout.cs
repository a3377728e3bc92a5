/*
 * Receives a character id through a static handover before the dialog opens, shows that idol's
 * name and icon, and on OK asks the server to make her the first idol. The reply supplies the card
 * id and the new tutorial state, then feeds the drawing screen that follows. Both other buttons
 * just close the dialog.
 */
namespace Troupe.Client;

/// <summary>Asks whether this is to be the player's first idol, and scouts her.</summary>
public class KvDialogTutorialFirstScout : Component
{
    private static readonly KvHandover<int> s_characterId = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text idolNameText;
    [Set] public KvButtonFast closeButton, okButton, cancelButton;
    [Set] public SceneObject idolIconParent;

    private int characterId;

    public static void SetFirstScoutCharacterId(int characterId) => s_characterId.Leave(characterId);

    /// <summary>
    /// Taken on creation because OnStarted already needs the id to look up the idol.
    /// </summary>
    protected override void OnCreated() => characterId = s_characterId.Take();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        okButton.OnClickUp(CbAcceptIdolSelection);
        foreach (var button in (ReadOnlySpan<KvButtonFast>)[closeButton, cancelButton, okButton]) button.SetEnabled(true);

        var idol = KvMasterManager.GetMasterData<KvMasterCharacter>()[characterId];
        idolNameText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__BRA) + idol.name
            + KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__CKET) + KvLocalizeManager.Format(KvLocalizeCode.c_TUTORIAL__DO_SCOUT);
        KvCharaIcon.LoadAsync(idolIconParent, idol, null);
    }

    public void CbAcceptIdolSelection()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // Stored before the request, so that GetFirstScoutIdolCardId can still find the card by
        // its character while no card id has been saved.
        KvTutorialManager.SetFirstScoutIdolCharacterId(characterId);
        KvAPIManager.ReqAPI<KvResponseSelectFirstIdol>(KvAPIDef.eAPITYPE.TUTORIAL_SELECT_FIRST_IDOL, response =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Relies on the reply holding at least one card, and takes the first as the scouted
            // one.
            KvTutorialManager.SetFirstScoutIdolCardId(response.user.cards[0].cardId);
            KvTutorialManager.I!.UpdateTutorialStatue(response.isTutee, response.status);
            // Handed over before the screen is requested, so the result is in place when the
            // drawing begins.
            KvScreenGashaDrawing.s_tutorialScoutResult = response;
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA_DRAWING, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        }, new KvRequestSelectFirstIdol { characterId = characterId, status = (int)KvTutorialManager.eTUTORIAL.IDOL_SELECT });
    }
}
