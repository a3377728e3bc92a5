/*
 * Asks the server on creation whether the player already has a token, and words the first panel
 * accordingly. The create button then requests a token, and the reply fills the second panel,
 * which takes the place of the first. Both replies can arrive after the player has left, so each
 * checks that the screen still exists before it touches it.
 */
namespace Troupe.Client;

/// <summary>Has the server issue the token by which the account is linked with an outside platform: one for each visit.</summary>
public class KvScreenPlekoToken : Component
{
    [Set] public SceneObject menuParent, createTokenMenu, createSuccessMenu;
    [Set] public Text createTokenTitleText, createTokenDescriptionText, createTokenButtonText;
    [Set] public Text generatedTokenTitleText, generatedTokenDescriptionText, userIdText, tokenText;
    [Set] public KvButtonFast createTokenButton, openAnnounceDialogButton, backMydeskButton;

    /// <summary>How the first panel leaves and the second comes.</summary>
    [Set] public KvAnimPlayer createMenuAnim, successMenuAnim;

    /// <summary>
    /// Loading ends only after the reply has set the texts, so the panel does not appear with its
    /// wording still missing.
    /// </summary>
    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(() =>
        KvAPIManager.ReqAPI<KvResponseHasPlekoTokens>(KvAPIDef.eAPITYPE.PLEKO_TOKENS_GET, response =>
        {
            if (IsDestroyed) return;
            ShowTexts(response.hasToken);
            KvLoadingManager.EndLoading();
        }));

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0,
            0.3f);
        KvUIScreenTitle.Load(menuParent, KvLocalizeCode.c_PLEKO_TOKEN__TITLE, GoHome, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        backMydeskButton.OnClickUp(GoHome);
        createTokenButton.OnClickUp(RequestCreatePlekoToken);

        // A missing constant gives an empty id, and the announcement button is then hidden, as
        // there would be no page to open.
        string announcement = Constant("android_token_announcement_id");
        openAnnounceDialogButton.Object.Active = announcement.Length > 0;
        openAnnounceDialogButton.OnClickUp(() =>
        {
            KvDialogAnnouncements.SetInputParameter($"{KvDialogAnnouncements.c_ANNOUNCEMENT_URL}/{announcement}?disable_back_button=true");
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ANNOUNCEMENTS);
        });
    }

    /// <summary>
    /// Only the first panel depends on hasToken; the second reads the same for a new token and a
    /// renewed one.
    /// </summary>
    private void ShowTexts(bool hasToken)
    {
        createTokenTitleText.Content = Constant(hasToken ? "regenerate_token_title" : "generate_token_title");
        createTokenDescriptionText.Content = Constant(hasToken ? "regenerate_token_text" : "generate_token_text");
        createTokenButtonText.Content = KvLocalizeManager.Format(
            hasToken ? KvLocalizeCode.c_PLEKO_TOKEN__RECREATE_BUTTON : KvLocalizeCode.c_PLEKO_TOKEN__NEW_CREATE_BUTTON);
        generatedTokenTitleText.Content = Constant("generated_token_title");
        generatedTokenDescriptionText.Content = Constant("generated_token_text");
    }

    private void RequestCreatePlekoToken()
    {
        // Hidden before the request goes out, so a second tap cannot ask for another token.
        // Nothing in this class shows it again, which keeps it to one token for each visit.
        createTokenButton.Object.Active = false;
        // The panel is switched off only when its animation has ended; doing so earlier would cut
        // the animation short.
        createMenuAnim.SetOnEndTween(0, () => createTokenMenu.Active = false);
        createMenuAnim.PlayAll();
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponsePlekoTokens>(KvAPIDef.eAPITYPE.PLEKO_TOKENS_PUT, response =>
        {
            // Comes before the check below because the loading display was raised outside this
            // screen and must go even if the screen is gone.
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            if (IsDestroyed) return;
            userIdText.Content = $"{KvDef.GetUserID()}";
            tokenText.Content = response.token;
            createSuccessMenu.Active = true;
            successMenuAnim.PlayAll();
        });
    }

    private static string Constant(string key) => KvMasterManager.GetMasterDataConst().GetValueOrDefault(key)?.value ?? "";

    private static void GoHome() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
}
