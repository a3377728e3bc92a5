/*
 * Wires the story's buttons, shows and hides its window, opens its dialogs and answers the back
 * key. The story calls InitializeGui before it starts; that moves the window to the front canvas
 * and sets isGuiReady, after which OnFrame keeps rootUI active unless isUiHidden is set. Buttons
 * set ignoreInputOnThisFrame so that OnFrame does not pass the same release on to the story.
 * Dialogs go through ReqDialog, which pauses the story, and that pause also stops the buttons set
 * up by Wire.
 */
using Kv;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <content>Skip, auto, log and hide; the back key. Nothing here acts while a choice or a dialog holds the story.</content>
public partial class KvScreenCharageki
{
    private const float c_TAP_EFFECT_SCALE = 0.65f;

    [Set] public SceneObject rootUI, menuTray, autoPlayUI;
    [Set] public Image imgFadeEffect, imgAutoBtn, imgAutoIcon, imgExpansionIcon;
    [Set] public KvButtonFast btnExpansionUI, btnHideUI, btnShowUI, btnSkip, btnLog, btnLogOnly, btnAuto, btnStopAutoPlay;
    [Set] public Text textAutoBtn;
    [Set] public KvTextLocalization localizerAutoBtn;
    [Set] public Sprite spriteBtnOn, spriteBtnOff, spriteAutoOn, spriteAutoOff, nonClickButtonSprite, clickedButtonSprite;
    public KvScreenCharagekiUIAnimPlayers animPlayers = new(), animPlayersWithoutSkip = new();

    /// <summary>What stays on the front canvas when the player hides the window.</summary>
    public List<string> objNamesAlwaysDisplaing = [];

    public List<SceneObject> objInvisibleInTuotrial = [];
    /// <summary>
    /// Takes the place of the interval given in StartCharageki (5) once auto play is switched.
    /// </summary>
    public float autoTapInterval = 2.5f;

    private bool isGuiReady, isUiExpanded, isUiHidden;

    /// <summary>
    /// Looked up at each use and may be null, which ShowUI treats as having no children.
    /// </summary>
    private static SceneObject? FrontCanvas => KvDef.CharagekiGetCanvasObject(CommonDef.eBASEID.SECOND);

    private KvScreenCharagekiUIAnimPlayers MenuAnims => input.disableSkipButton ? animPlayersWithoutSkip : animPlayers;

    private void InitializeGui()
    {
        if (KvTutorialManager.IsInTutorial()) objInvisibleInTuotrial.ForEach(hidden => hidden.Active = false);
        Wire(btnSkip, RequestSkip);
        Wire(btnAuto, () =>
        {
            SetCharagekiAutoPlay(!CharagekiManager.IsAutoTapEnabled());
            // btnAuto is enabled only while the menu is unfolded, so this folds it.
            ToggleButtonList();
        });
        Wire(btnStopAutoPlay, () => SetCharagekiAutoPlay(false));
        Wire(btnLog, OpenLog);
        Wire(btnLogOnly, OpenLog);
        Wire(btnExpansionUI, ToggleButtonList);
        Wire(btnHideUI, () => ShowUI(false));
        btnShowUI.OnClickUp(() => ShowUI(true));
        // The &= can only switch off, so a button already hidden for the tutorial stays hidden.
        btnSkip.Object.Active &= !input.disableSkipButton;
        btnAuto.Object.Active &= !input.disableAutoButton;
        btnLogOnly.Object.Active = input.isLogOnlyMenu;
        btnExpansionUI.Object.Active = !input.isLogOnlyMenu;
        // Runs after either motion: the tray stays after unfolding and goes after folding, not
        // before the motion has been seen.
        MenuAnims.SetOnEndAll(() => menuTray.Active = isUiExpanded);
        SetButtonEnable(false);

        // The fade lies over the scene and under the window, the menu and the dialogs.
        foreach (var moved in (SceneObject[])[imgFadeEffect.Object, rootUI, btnShowUI.Object]) moved.SetParent(FrontCanvas);
        // Must follow the moves, since the place counts among the children of the new parent.
        imgFadeEffect.Object.PlaceFirst();
        imgFadeEffect.Object.Active = isGuiReady = true;
        CharagekiManager.OverwriteFadeImage(imgFadeEffect);
    }

    /// <summary>
    /// The mark is set on press and again on release because OnFrame clears it every frame. The
    /// action runs on release, and also when there is no machine at all, as only a pause holds it
    /// back.
    /// </summary>
    private void Wire(KvButtonFast button, Action action)
    {
        button.OnClickDown(() => ignoreInputOnThisFrame = true);
        button.OnClickUp(() =>
        {
            ignoreInputOnThisFrame = true;
            if (Machine is not { Pause: true }) action();
        });
    }

    private void ToggleButtonList()
    {
        // isUiExpanded still names the motion started last, so presses are ignored until that has
        // finished.
        if (MenuAnims.GetUIAnimPlayer(isUiExpanded).isPlaying) return;
        isUiExpanded = !isUiExpanded;
        menuTray.Active = true;
        var motion = MenuAnims.GetUIAnimPlayer(isUiExpanded);
        motion.ResetAll();
        motion.PlayAll();
        imgExpansionIcon.Sprite = isUiExpanded ? clickedButtonSprite : nonClickButtonSprite;
        SetButtonEnable(isUiExpanded);
    }

    /// <summary>
    /// The buttons for expansion, log only and stopping auto play are left out and keep working
    /// while the menu is folded.
    /// </summary>
    private void SetButtonEnable(bool bIsEnable) => btnLog.Enabled = btnAuto.Enabled = btnSkip.Enabled = btnHideUI.Enabled = bIsEnable;

    private void SetCharagekiAutoPlay(bool isEnable)
    {
        CharagekiManager.SetAutoTapSettings(isEnable, autoTapInterval);
        (imgAutoBtn.Sprite, imgAutoIcon.Sprite) = isEnable ? (spriteBtnOn, spriteAutoOn) : (spriteBtnOff, spriteAutoOff);
        localizerAutoBtn.SetCode(isEnable ? KvLocalizeCode.c_CHARAGEKI__AUTO_STOP : KvLocalizeCode.c_CHARAGEKI__AUTO_START);
        // Swapping twice restores the colours, so it may happen only on a real change: two calls
        // with true swap once. The test reads autoPlayUI.Active and must therefore precede the
        // next assignment.
        if (autoPlayUI.Active != isEnable) (textAutoBtn.Color, textAutoBtn.OutlineColor) = (textAutoBtn.OutlineColor, textAutoBtn.Color);
        autoPlayUI.Active = isEnable;
    }

    private void ShowUI(bool bShow)
    {
        // Without this OnFrame would switch rootUI on again.
        isUiHidden = !bShow;
        ignoreInputOnThisFrame = true;
        foreach (var child in FrontCanvas?.Children ?? []) child.Active = bShow || objNamesAlwaysDisplaing.Contains(child.Name);
        // Must follow the loop, which treats btnShowUI like the other children of the canvas and
        // would hide the one button that brings the window back.
        btnShowUI.Object.Active = !bShow;
        // Hiding the window leaves auto play running; showing it again ends it.
        if (bShow && autoPlayUI.Active) SetCharagekiAutoPlay(false);
    }

    /// <summary>
    /// The last argument tells the log whether a sheet is loaded; GetAcbData gives null for an
    /// empty one too.
    /// </summary>
    private void OpenLog()
    {
        KvDialogCharagekiLogBase.SetParameter(CbCharagekiOnPlayAudio, CbCharagekiOnStopAudio, name => audioData.GetAcbData(name) != null);
        ReqDialog(input.isFullScreenLog ? "Dialog/DialogCharagekiFullScreenLog" : "Dialog/DialogCharagekiBackLog");
    }

    private void RequestSkip()
    {
        // Players who came from a shelf need no hint that stories can be read again there, and the tutorial's story stands on none.
        KvScreenCharagekiSkipDialog.SetInputParam(KvTutorialManager.IsInTutorial() || input.fromScreen
            is eSCREENPATHTYPE.STORY_FILE or eSCREENPATHTYPE.EVENT_STORY_EPISODE_SELECT or eSCREENPATHTYPE.SPECIAL_STORY_SELECT);
        ReqDialog("Dialog/DialogCharagekiConfirmSkip");
    }

    private void CbOnBackKey()
    {
        if (CharagekiManager.I is null) return;
        // Each press closes only the newest dialog. This test comes before the pause test because
        // an open dialog normally pauses the story too, and the key would then do nothing.
        if (openedDialogs is [.., var top]) top.CloseDialog();
        else if (Machine is { Pause: true }) return;
        else if (KvTutorialManager.IsInTutorial()) ReqDialog("Dialog/DialogCharagekiQuitGame");
        else if (!input.disableSkipButton) RequestSkip();
    }

    /// <summary>
    /// Calls itself for the children because layer and sorting layer are set object by object.
    /// StartCharageki subscribes it and ReleaseAssets takes it off again.
    /// </summary>
    private static void InitTapEffectForCharageki(SceneObject effect)
    {
        effect.Layer = Layer.Of(CommonDef.layerName);
        effect.Scale *= c_TAP_EFFECT_SCALE;
        effect.Get<Canvas>()?.SortingLayer = CommonDef.GetSortingLayerName(CommonDef.eSORTID.FRONT);
        foreach (var child in effect.Children) InitTapEffectForCharageki(child);
    }
}
