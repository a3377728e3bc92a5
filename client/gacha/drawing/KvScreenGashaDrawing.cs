/*
 * Runs the show as a state machine. OnFrame starts the step that animState names and sets a
 * waiting state; when the effect ends, its callback names the next step, mostly through GoTo.
 * Title and search come first, ZoomIn leads to the contents or straight to the cards, and
 * CbCardEnded loops until the last card is done; then the end effect runs and the result screen is
 * requested. Taps enter through CbSkipEffect, which passes them to the running effect. The effect
 * setters must have run before OnStarted, which already uses two of the effects.
 */
namespace Troupe.Client;

/// <summary>
/// Makes one draw while it loads, and shows it: the title, the search until a tap, a hint of the rarity, then card after card. A tap
/// hurries what runs; between the cards of a great draw, all the rest can be skipped.
/// </summary>
public partial class KvScreenGashaDrawing : Component
{
    /// <summary>
    /// A name without WAIT is work that OnFrame takes up once; the states ending in _WAIT also
    /// accept a tap. Plain WAIT accepts none, so the zoom and the end effect cannot be hurried.
    /// </summary>
    public enum eANIM_STATE
    {
        WAIT, TITLE, SEARCH_WAIT, CONTENTS, CONTENTS_WAIT, ZOOMIN_CARD, ZOOMIN_CARD_WAIT, OPEN_CARD, OPEN_CARD_WAIT, END_EFFECT, END
    }

    /// <summary>What is to be drawn; the confirmation sets them.</summary>
    [OfPlayer] public static int s_gashaID, s_gashaCourse, s_gashaCurrencyID;

    [OfPlayer] public static bool s_isPlatinumEffect;

    /// <summary>In the tutorial the draw has been made before; the next screen uses it up.</summary>
    [OfPlayer] public static KvResponseSelectFirstIdol? s_tutorialScoutResult;

    [Set] public KvScreen thisScreen;
    [Set] public KvButtonFast buttonToNext, buttonToSkip;
    [Set] public SceneObject touchEffectObject;
    [Set] public KvGashaDrawingTemplateBuilder gashaEffectBuilder;

    private KvResponseGashaDraw gashaResult = new();
    private KvScreenGashaTitleEffect titleEffect = null!;
    private KvScreenGashaZoomInIdleEffect zoomInEffect = null!;
    /// <summary>
    /// Stays null when no contents effect is set; the cards then open one after the other without
    /// being picked from a comic.
    /// </summary>
    private KvScreenGashaShowContentsEffect? contentsEffect;
    private KvScreenGashaOpenCardEffect openCardEffect = null!;
    private KvClipAnimation endEffect = null!;
    private int cardIndex;

    /// <summary>The result has been asked for; whatever effect still ends has no say any more.</summary>
    private bool mbrIsLeaving;

    public static KvScreenGashaDrawing? I { get; private set; }

    public eANIM_STATE animState { get; private set; }

    private bool isSingleGasha => gashaResult.gashaItems.Length == 1 || KvTutorialManager.IsInTutorial();

    /// <summary>The draw gets the great show.</summary>
    public bool IsStoneGasha() => KvTutorialManager.IsInTutorial() || s_isPlatinumEffect;

    public void SetTitleEffectController(KvScreenGashaTitleEffect pEffect) => titleEffect = pEffect;

    public void SetZoomInEffectController(KvScreenGashaZoomInIdleEffect pEffect) => zoomInEffect = pEffect;

    public void SetContentsEffectController(KvScreenGashaShowContentsEffect pEffect) => contentsEffect = pEffect;

    public void SetOpenCardEffectController(KvScreenGashaOpenCardEffect pEffect) => openCardEffect = pEffect;

    public void SetEndEffectController(KvClipAnimation pEffect) => endEffect = pEffect;

    public void CbSkipEffect()
    {
        switch (animState)
        {
            case eANIM_STATE.SEARCH_WAIT: ZoomIn(); break;
            case eANIM_STATE.CONTENTS_WAIT or eANIM_STATE.ZOOMIN_CARD_WAIT: contentsEffect!.SkipCurrentAnimation(); break;
            case eANIM_STATE.OPEN_CARD_WAIT: openCardEffect.SkipCardEffect(); break;
        }
    }

    public void CbSkipAllEffect()
    {
        // GoTo has to come before the flag, since it does nothing once mbrIsLeaving is set. The
        // flag also makes a second press harmless, so the result screen is not requested again.
        GoTo(eANIM_STATE.END);
        mbrIsLeaving = true;
    }

    protected override void OnStarted()
    {
        // A result without cards passes over the whole show and goes to the result screen.
        animState = gashaResult.gashaItems.Length > 0 ? eANIM_STATE.TITLE : eANIM_STATE.END;
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0026_GASHA_DRAW,
            true, 0, 0.3f);
        buttonToNext.OnClickUp(CbSkipEffect);
        buttonToNext.SetEnabled(true);
        buttonToSkip.OnClickUp(CbSkipAllEffect);
        buttonToSkip.Object.Active = false;
        zoomInEffect.SetGashaBackgroundSprite();
        thisScreen.OnBackKeyPressed(() => { });
        openCardEffect.SetIsStoneGasha(IsStoneGasha());
    }

    protected override void OnFrame()
    {
        switch (animState)
        {
            case eANIM_STATE.TITLE:
                // The waiting state is set before the effect starts, here and in the cases below,
                // because a callback may run at once: a skipped title calls ShowSearchAnimations
                // inside this call, and a later write would overwrite its SEARCH_WAIT.
                animState = eANIM_STATE.WAIT;
                titleEffect.StartTitleAnimation(ShowSearchAnimations, KvTutorialManager.IsInTutorial());
                break;
            case eANIM_STATE.CONTENTS:
                animState = eANIM_STATE.CONTENTS_WAIT;
                buttonToSkip.Object.Active = true;
                contentsEffect!.InitializeObject(gashaResult.gashaItems);
                contentsEffect.StartContentsObject(() => GoTo(eANIM_STATE.ZOOMIN_CARD));
                break;
            case eANIM_STATE.ZOOMIN_CARD:
                animState = eANIM_STATE.ZOOMIN_CARD_WAIT;
                // Shown before the call, as a card beyond the last panel calls back at once and
                // hides the button again.
                buttonToSkip.Object.Active = true;
                contentsEffect!.ShowNextCardPickEffect(() =>
                {
                    buttonToSkip.Object.Active = false;
                    GoTo(eANIM_STATE.OPEN_CARD);
                });
                break;
            case eANIM_STATE.OPEN_CARD:
                OpenCardEffect();
                break;
            case eANIM_STATE.END_EFFECT:
                animState = eANIM_STATE.WAIT;
                endEffect.Object.Active = true;
                endEffect.Play(() => GoTo(eANIM_STATE.END));
                break;
            // While the UI is busy the state stays END, and the test is repeated in the next
            // frame.
            case eANIM_STATE.END when KvUIManager.I!.InternalIsIdle():
                animState = eANIM_STATE.WAIT;
                mbrIsLeaving = true;
                s_isUnsettled = false;
                KvScreenGashaResult.SetInputParam(s_gashaID, gashaResult);
                KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA_RESULT);
                break;
        }
    }

    private void GoTo(eANIM_STATE eState)
    {
        if (!mbrIsLeaving) animState = eState;
    }

    private void ShowSearchAnimations()
    {
        animState = eANIM_STATE.SEARCH_WAIT;
        touchEffectObject.Active = true;
        titleEffect.StartIdolSearchAnimation(() => GoTo(eANIM_STATE.WAIT));
        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.ANIM_GASHA_002, bIsLoop: true);
    }

    private void ZoomIn()
    {
        touchEffectObject.Active = false;
        KvUIAudioPlayer.StopSe(0);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        // Its callback sets WAIT, so it has to precede the zoom, whose callback names the next
        // step. Further taps then find no SEARCH_WAIT to act on.
        titleEffect.FinishIdolSearchAnimation();
        zoomInEffect.StartZoomInAnimation(() => GoTo(contentsEffect is null ? eANIM_STATE.OPEN_CARD : eANIM_STATE.CONTENTS),
            (KvDef.eRARITY)gashaResult.effectType);
    }

    private void OpenCardEffect()
    {
        contentsEffect?.Hide();
        animState = eANIM_STATE.OPEN_CARD_WAIT;
        openCardEffect.ShowCardEffect(gashaResult.gashaItems[cardIndex], CbCardEnded, cardIndex == gashaResult.gashaItems.Length - 1);
        // Outside the great show a plain N or R card drops its silhouette at once. For an R card
        // the queue still holds gashaCharaR, which becomes the playing clip and is started in the
        // next frame. SR, SSR and reversal cards ignore this call and run in full.
        if (!IsStoneGasha()) openCardEffect.SkipCardEffect();
    }

    private void CbCardEnded()
    {
        // With ten cards, the end of index 9 makes cardIndex 10 and leads to the end effect, with
        // the contents still hidden. After an earlier card they are shown again for the next pick.
        if (++cardIndex == gashaResult.gashaItems.Length) GoTo(eANIM_STATE.END_EFFECT);
        else
        {
            contentsEffect?.Show();
            GoTo(contentsEffect is null ? eANIM_STATE.OPEN_CARD : eANIM_STATE.ZOOMIN_CARD);
        }
    }
}
