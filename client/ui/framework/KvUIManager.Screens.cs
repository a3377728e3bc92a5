namespace Troupe.Client;

/// <content>Screen changes.</content>
public partial class KvUIManager
{
    public enum eSTATE { IDLE, FADE_IN, FADE_OUT, WAIT_FADEIN_STANDARD, WAIT_FADEIN_ENDLOADING, WAIT_FADEOUT }

    private string screenPathNow = "", screenPathPrev = "", screenPathCache = "";
    private KvScreen? currentScreen;
    private KvLoadingManager.eLOADTYPE currentScreenLoadType;
    private Color newScreenFadeColor;
    private bool isFadeEnd, isNowLoading, updateLoadingScreen = true, mbrIsLoadingEndFlag, isTitleWanted;

    /// <summary>The screen before had the menu: it is a place to stay in, not a song or a draw, which would begin again.</summary>
    private bool canReturnToPrev;

    public eSTATE thisState { get; private set; }

    public static void ReqScreen(KvScreenDef.eSCREENPATHTYPE eScreenPathType,
        KvLoadingManager.eLOADTYPE eLoadType = KvLoadingManager.eLOADTYPE.SCREEN_SHORT) =>
        ReqScreen(KvScreenDef.GetScreenPath(eScreenPathType), eLoadType);

    /// <summary>Asks for a screen by its template.</summary>
    public static void ReqScreen(string pScreenPath, KvLoadingManager.eLOADTYPE eLoadType = KvLoadingManager.eLOADTYPE.SCREEN_SHORT)
    {
        if (pScreenPath == KvScreenDef.GetScreenPath(KvScreenDef.eSCREENPATHTYPE.MY_PAGE))
            eLoadType = KvLoadingManager.eLOADTYPE.SCREEN;
        if (I is not { thisState: eSTATE.IDLE } ui) return;
        if (ui.currentScreen != null && !KvLoadingManager.IsProcessingLoading(KvLoadingManager.eLOADTYPE.SCREEN) &&
            Resources.Load<SceneObject>(pScreenPath) is null) TellNotOpenYet();
        else ui.SlideOutAndChange(pScreenPath, eLoadType);
    }

    /// <summary>A button or a banner leads to a place that this client does not have: the player stays and is told.</summary>
    private static void TellNotOpenYet()
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_OUTWORK__PREPARATION, KvLocalizeCode.c_COMMON__NOT_OPEN_YET);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    /// <summary>The way out of an error, which is not dropped: while a change runs, the title comes after it.</summary>
    public static void ReqTitle()
    {
        if (I is not { } ui) return;
        string title = KvScreenDef.GetScreenPath(KvScreenDef.eSCREENPATHTYPE.TITLE);
        bool isBusy = !ui.InternalIsIdle() || ui.IsWaiting();
        ui.isTitleWanted = isBusy && ui.screenPathCache != title;
        if (!isBusy) ReqScreen(title);
    }

    public static void ReqScreenPrev()
    {
        if (I is { screenPathPrev.Length: > 0 }) ReqScreen(I.screenPathPrev);
    }

    /// <summary>Leaves a screen that cannot be loaded: for the one before, else for home, and from there for the title.</summary>
    public void InternalRetreat()
    {
        string home = KvScreenDef.GetScreenPath(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        if (screenPathNow == home && !canReturnToPrev) KvDef.ResetAndReqTitle();
        else ReqScreen(canReturnToPrev ? screenPathPrev : home);
    }

    private void SlideOutAndChange(string pScreenPath, KvLoadingManager.eLOADTYPE eLoadType)
    {
        if (GetCurrentScreenStartAnim() is { isPlaying: true } slideIn) slideIn.ResetAll();
        var slideOut = GetCurrentScreenEndAnim();
        if (slideOut == null || IsDialogExistOnScreen())
        {
            Internal_ReqScreen(pScreenPath, eLoadType);
            return;
        }
        if (slideOut.isPlaying || IsWaiting()) return;
        EnableTopBarrier(true);
        mbrRemainingTime = endAnimDelay;
        mbrActionForWait = () => Internal_ReqScreen(pScreenPath, eLoadType);
        slideOut.SetOnEndAll(null);
        slideOut.PlayAll();
    }

    private void Internal_ReqScreen(string pScreenPath, KvLoadingManager.eLOADTYPE eLoadType)
    {
        EnableTopBarrier(false);
        if (KvLoadingManager.IsProcessingLoading(KvLoadingManager.eLOADTYPE.SCREEN))
        {
            // The next screen loads under the display that is up already, without another fade.
            KvLoadingManager.I!.InternalEndLoading(
                currentScreenLoadType, KvLoadingManager.LoadingEndMode.DestroyNextObject, false);
            isNowLoading = updateLoadingScreen = false;
            thisState = eSTATE.WAIT_FADEIN_STANDARD;
        }
        else thisState = eSTATE.FADE_IN;
        mbrIsEnableBackKey = false;
        CloseAllDialogs(true);
        screenPathCache = pScreenPath;
        currentScreenLoadType = eLoadType;
    }

    /// <summary>The new screen's loading process has ended: it is shown behind another fade.</summary>
    public void InternalReqScreenEmpty()
    {
        if (thisState == eSTATE.IDLE) thisState = eSTATE.FADE_IN;
        else mbrIsLoadingEndFlag = true;
    }

    /// <summary>The first screen that starts after a change is the current one.</summary>
    public void InternalRegisterCurrentScreen(KvScreen pScreen)
    {
        if (currentScreen != null) return;
        currentScreen = pScreen;
        currentScreenName = pScreen.Object.Name;
    }

    /// <summary>Takes over a changed duration or colour of the fades.</summary>
    public void UpdateFadeAnimSetting()
    {
        var color = isNowLoading && newScreenFadeColor.A > 0 ? newScreenFadeColor : fadeColor;
        foreach (var key in new[] { animFadeIn.animKeys[0], animFadeOut.animKeys[0] })
        {
            key.animDuration = fadeDuration * 0.5f;
            key.tweenFrom = new Vector4(color.R, color.G, color.B, 0);
            key.tweenTo = key.tweenFrom with { W = 1 };
        }
    }

    private void UpdateState()
    {
        switch (thisState)
        {
            case eSTATE.IDLE when mbrIsLoadingEndFlag:
                mbrIsLoadingEndFlag = false;
                thisState = eSTATE.FADE_IN;
                break;
            case eSTATE.IDLE when isTitleWanted:
                ReqTitle();
                break;
            case eSTATE.FADE_IN:
                fadeRoot.Active = true;
                Fade(animFadeIn);
                thisState = isNowLoading ? eSTATE.WAIT_FADEIN_ENDLOADING : eSTATE.WAIT_FADEIN_STANDARD;
                break;
            case eSTATE.WAIT_FADEIN_STANDARD when isFadeEnd:
                BeginNewScreen();
                break;
            case eSTATE.WAIT_FADEIN_ENDLOADING when isFadeEnd:
                KvLoadingManager.I!.InternalEndLoading(
                    currentScreenLoadType, KvLoadingManager.LoadingEndMode.ActivateNextObject, true);
                isNowLoading = false;
                thisState = eSTATE.FADE_OUT;
                break;
            case eSTATE.FADE_OUT:
                Fade(animFadeOut);
                thisState = eSTATE.WAIT_FADEOUT;
                break;
            case eSTATE.WAIT_FADEOUT when isFadeEnd:
                fadeRoot.Active = false;
                UpdateFadeAnimSetting();
                mbrIsEnableBackKey = true;
                thisState = eSTATE.IDLE;
                break;
        }
    }

    private void Fade(KvAnimPlayer player)
    {
        player.ResetAll();
        player.PlayAll();
        isFadeEnd = false;
    }

    private void BeginNewScreen()
    {
        thisState = updateLoadingScreen ? eSTATE.FADE_OUT : eSTATE.WAIT_FADEOUT;
        if (ChangeScreen() is { } screen)
        {
            newScreenFadeColor = screen.Get<KvScreen>()?.fadeColor ?? Color.Clear;
            isNowLoading = KvLoadingManager.I!.InternalBeginLoading(currentScreenLoadType, screen, updateLoadingScreen);
        }
        updateLoadingScreen = true;
    }

    /// <summary>Null when there is no such screen: the old one then stays, or the title comes where there is none.</summary>
    private SceneObject? ChangeScreen()
    {
        if (Resources.Load<SceneObject>(screenPathCache) is not { } template)
        {
            string title = KvScreenDef.GetScreenPath(KvScreenDef.eSCREENPATHTYPE.TITLE);
            if (currentScreen == null && screenPathCache != title)
            {
                screenPathCache = title;
                return ChangeScreen();
            }
            KvLoadingManager.HideAllLoading();
            GetCurrentScreenEndAnim()?.ResetAll();
            return null;
        }
        nextScreenName = template.Name;
        DestroyCurrentScreen();
        var screen = template.Copy(objUIRoot);
        screen.Name = KvDef.FixCloneName(screen.Name);
        screenPathPrev = screenPathPrev.Length == 0 ? KvScreenDef.GetScreenPath(initialScreenPath) : screenPathNow;
        screenPathNow = screenPathCache;
        return screen;
    }

    // The fade covers the picture: the moment to tidy up.
    private void DestroyCurrentScreen()
    {
        canReturnToPrev = currentScreen != null && currentScreen.Object.GetAllBelow<KvGlobalMenu>().Any();
        if (currentScreen == null) return;
        prevScreenName = currentScreen.Object.Name;
        DestroyNow(currentScreen.Object);
        currentScreen = null;
        Resources.Store.ForgetUnusedTemplates();
        Memory.Tidy();
    }
}
