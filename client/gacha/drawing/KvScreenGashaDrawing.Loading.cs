/*
 * Starts the draw when the screen is created and loads what its show needs behind the loading
 * screen. OnCreated either takes the tutorial's ready result or sends the request, whose answer
 * reaches CbRecieved; both ways end in LoadAndCacheSpriteAndVoice, which needs gashaResult to be
 * set. CbLoadingScreen meanwhile polls the template builder and isFinishLoadingResoruce, and ends
 * the loading when both are done and the UI is idle. The static s_isUnsettled outlives the screen,
 * so that a draw that broke off can still be settled later.
 */
namespace Troupe.Client;

/// <content>The draw itself, and all that its show needs.</content>
public partial class KvScreenGashaDrawing
{
    private const string c_STONE_GASHA_BG_PATH = "Gasha/Backgrounds/stone.png",
        c_STONE_GASHA_ZOOM_BG_PATH = "Gasha/Backgrounds/stone_zoom.png",
        c_NORMAL_GASHA_BG_PATH = "Gasha/Backgrounds/normal.png", c_NORMAL_GASHA_ZOOM_BG_PATH = "Gasha/Backgrounds/normal_zoom.png";

    /// <summary>A price has been taken off the player's tables, and the result screen has not been handed what came of it.</summary>
    [OfPlayer] private static bool s_isUnsettled;

    private List<int> newCharacterIds = [];
    private List<KvMasterCharacter> getCharacters = [];
    private bool isFinishLoadingResoruce;

    /// <summary>After a draw that was refused or given up, fetches the tables that it touched or may have changed.</summary>
    public static void SettleBrokenOffDraw()
    {
        if (!s_isUnsettled) return;
        KvUserData.RequestAPI(KvDef.eUSERTABLE.COMMON, null);
        KvUserData.RequestAPI(KvDef.eUSERTABLE.ITEM, null);
        KvUserData.RequestAPI(KvDef.eUSERTABLE.CARD, null);
        // Only this last callback clears the flag, so until it runs a further call asks for all
        // four tables again.
        KvUserData.RequestAPI(KvDef.eUSERTABLE.CHARACTER, () => s_isUnsettled = false);
    }

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(CbLoadingScreen, callOnlyOnce: false);
        if (KvTutorialManager.IsInTutorial())
        {
            (gashaResult, s_tutorialScoutResult) = (s_tutorialScoutResult!, null);
            LoadAndCacheSpriteAndVoice();
            return;
        }
        // Set before anything is sent, so that a refusal, or leaving before the answer, still
        // leaves the mark for SettleBrokenOffDraw.
        s_isUnsettled = true;
        var request = new KvRequestGashaDraw
        {
            user_id = KvDef.GetUserID(), gashaID = s_gashaID, courseID = s_gashaCourse, currencyID = s_gashaCurrencyID,
        };
        KvAPIManager.ReqAPI<KvResponseChangeServer>(KvAPIDef.eAPITYPE.CHECK_CHANGE_SERVER, _ =>
            KvAPIManager.ReqAPI<KvResponseGashaDraw>(KvAPIDef.eAPITYPE.GASHA_DRAW, CbRecieved, request, CbOnError));
    }

    /// <summary>
    /// Without a result getCharacters and newCharacterIds are still empty, and nothing is unloaded.
    /// The audio player may be gone before this screen, hence the test before voices and sound are
    /// touched.
    /// </summary>
    protected override void OnDestroyed()
    {
        I = null;
        foreach (var character in getCharacters) character.UnloadAllSprites(false);
        if (KvUIAudioPlayer.I == null) return;
        newCharacterIds.ForEach(KvUIAudioPlayer.UnloadSystemVoice);
        // An error took the player away from the search, whose sound has no end.
        if (animState == eANIM_STATE.SEARCH_WAIT) KvUIAudioPlayer.StopSe(0);
    }

    /// <summary>
    /// Handles only errors that ask for a forced reload and returns false for all others. The OK
    /// button leads back to the gacha screen, and the back key is given an empty handler so that it
    /// does not bypass the button. s_isUnsettled stays true.
    /// </summary>
    private static bool CbOnError(KvAPIError error)
    {
        if (error.action != KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN) return false;
        KvLoadingManager.InternalPause();
        KvDialogErrorMessageWindow.SetTexts(error.message);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__OK_BUTTON,
            () => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA));
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, bUpdateLoadingScreen: false);
        return true;
    }

    private void CbLoadingScreen()
    {
        gashaEffectBuilder.UpdateState();
        if (isFinishLoadingResoruce && gashaEffectBuilder.IsDone() && KvUIManager.I!.InternalIsIdle()) KvLoadingManager.EndLoading();
    }

    private void CbRecieved(KvResponseGashaDraw response)
    {
        // The answer can arrive after the screen was destroyed; loading then would fetch sprites
        // that OnDestroyed can no longer unload.
        if (IsDestroyed) return;
        gashaResult = response;
        if (response.gashaItems.Any(item => item.isNewCharacter)) KvDef.UpdateIdolMemoryNewBatch();
        LoadAndCacheSpriteAndVoice();
    }

    private void LoadAndCacheSpriteAndVoice()
    {
        gashaEffectBuilder.Build(IsStoneGasha(), isSingleGasha);
        var loads = new KvLoadCounter(this, counter =>
        {
            KvLoadingManager.SetProgress(counter.Progress, 1);
            isFinishLoadingResoruce = counter.IsDone;
        });
        var items = gashaResult.gashaItems;
        var cards = items.Select(CardOf).Distinct().ToList();
        getCharacters = [.. cards.Select(card => card.GetMasterCharacter()).Distinct()];
        newCharacterIds = [.. items.Where(item => item.isNewCharacter).Select(item => CardOf(item).characterId).Distinct()];
        foreach (var character in getCharacters) character.DownloadAllSprites(loads.Add());
        foreach (int id in newCharacterIds) KvUIAudioPlayer.RequestSystemVoice(id, loads.Add(), Object.Name);
        // The conditions of this loop and the next are those by which InitializeUI of
        // KvScreenGashaOpenCardUI asks for sign and serif. If they drift apart, a card may ask for
        // a picture that was not loaded ahead.
        foreach (var rare in cards.Where(card => card.HasFullSprite()).DistinctBy(card => card.characterId))
            rare.GetMasterCharacter().GetSpriteSign(loads.Add<Sprite?>(), false);
        foreach (var item in items.Where(item => item.effectType > 0))
            CardOf(item).GetMasterCharacter().GetSpriteReversalSerif(loads.Add<Sprite?>(), false);
        foreach (var card in cards) card.GetDefaultCostume()!.DownloadAllSprites(loads.Add());
        // The callback reads by position: in either list the plain background has to stay first
        // and the zoomed one second.
        KvSpriteManager.RequestSprites(
            IsStoneGasha() ? [c_STONE_GASHA_BG_PATH, c_STONE_GASHA_ZOOM_BG_PATH] : [c_NORMAL_GASHA_BG_PATH, c_NORMAL_GASHA_ZOOM_BG_PATH],
            loads.Add<List<Sprite?>>(sprites =>
            {
                KvScreenGashaCommonUI.I?.SetEffectBackground(sprites[0]);
                KvScreenGashaCommonUI.I?.SetEffectZoomInBackgroud(sprites[1]);
            }), Object.Name);
        // Comes after the last Add; a new load belongs above it.
        loads.Seal();

        static KvMasterCard CardOf(KvResponseGashaDrawItem item) => KvDef.GetMasterCardByCardID(item.cardId);
    }
}
