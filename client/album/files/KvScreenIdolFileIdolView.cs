/*
 * Shows the chosen idol as a picture or as a chibi, and keeps the two in step although chibis load
 * in the background. SetIdol changes the idol and drops the old chibi, SetIdolChibiChara loads a
 * new one on demand, and ChangeIdolViewMode only switches what is visible. A finished load and a
 * change of mode both pass through PlaceChibiChara, which lets her settle before moving her into
 * view. currentCharaId and chibiChara decide whether a finished load is still wanted.
 */
namespace Troupe.Client;

/// <summary>The idol herself, as a picture or as a chibi, with her catch phrase and her line.</summary>
public class KvScreenIdolFileIdolView : Component
{
    public enum eIDOL_VIEW_MODE { IMAGE, CHIBICHARA, MAX }

    /// <summary>Until her first pose is there.</summary>
    private const int c_CHIBI_SETTLE_FRAMES = 3;

    [Set] public Image idolImage, idolShadowImage, catchCopyImage;

    /// <summary>Where a chibi stands while she is shown, and where she waits otherwise.</summary>
    [Set] public SceneObject chibiCharaParent, chibiCharaTempParent;
    [Set] public SceneObject catchCopy, idolSerif, show3dViewButtonGrayOut;
    [Set] public Text idolCommentText;
    [Set] public KvButtonFast playVoiceButton, changeChibiCharaAnimButton, show3dViewButton;

    /// <summary>In the order of the modes.</summary>
    [Set] public KvButtonFast[] changeIdolViewModeButtons = [];
    [Set] public eCHIBICHARA_ANIM[] chibiCharaAnimTypes = [];

    /// <summary>Brings in each idol that is chosen.</summary>
    [Set] public ClipPlayer entrance;

    /// <summary>
    /// MAX is no real mode: starting from it lets the first ChangeIdolViewMode through, which
    /// returns early when the mode is already set.
    /// </summary>
    private eIDOL_VIEW_MODE currentViewMode = eIDOL_VIEW_MODE.MAX;
    private Predicate<KvMasterCharacter> is3dViewModeAvailable = _ => false;
    private KvChibiChara? chibiChara;
    private int chibiCharaAnimIndex;
    private long currentCharaId;
    private bool isLoadingChibiChara;

    public void Initialize(eIDOL_VIEW_MODE eMode, KvScreenIdolFileIdolViewButtonActionPayload pPayload)
    {
        playVoiceButton.OnClickUp(pPayload.updateComment);
        changeIdolViewModeButtons[(int)eIDOL_VIEW_MODE.IMAGE].OnClickUp(pPayload.showIdolImage);
        changeIdolViewModeButtons[(int)eIDOL_VIEW_MODE.CHIBICHARA].OnClickUp(pPayload.showIdolChibiChara);
        changeChibiCharaAnimButton.OnClickUp(pPayload.chibiCharaAnimChange);
        show3dViewButton.OnClickUp(pPayload.show3dViewMode);
        is3dViewModeAvailable = pPayload.is3dViewModeAvailable;
        ChangeIdolViewMode(eMode);
        HideIodlSerif();
        HideIdolViewChangeButtons();
    }

    protected override void OnFrame()
    {
        if (chibiChara != null && chibiChara.Object.Active) chibiChara.MainUpdate();
    }

    public void ChangeIdolViewMode(eIDOL_VIEW_MODE eMode)
    {
        if (eMode == currentViewMode || eMode == eIDOL_VIEW_MODE.MAX) return;
        currentViewMode = eMode;
        idolImage.Object.Active = idolShadowImage.Object.Active = eMode == eIDOL_VIEW_MODE.IMAGE;
        changeIdolViewModeButtons.ToggleOnly((int)eMode);
        PlaceChibiChara();
    }

    /// <summary>The idol who is here already stays as she stands.</summary>
    public void SetIdol(KvMasterCharacter pIdol)
    {
        // Set before the early return, because the answer can change while the same idol stays, as
        // when her holdings are updated.
        show3dViewButton.Enabled = is3dViewModeAvailable(pIdol);
        show3dViewButtonGrayOut.Active = !show3dViewButton.Enabled;
        if (pIdol.keyId == currentCharaId) return;
        pIdol.GetSpriteStanding(idolImage.Expect(true) + idolShadowImage.Expect(true), false);
        pIdol.GetSpriteCatchCopy(catchCopyImage.Expect(true), false);
        UnloadChibiChara();
        currentCharaId = pIdol.keyId;
        // A load for the previous idol may still be running. Clearing the flag lets the new idol's
        // chibi be requested without waiting for it.
        isLoadingChibiChara = false;
        entrance.Rewind();
        entrance.Play();
    }

    public void SetIdolComment(string pText) => idolCommentText.Content = pText;

    public void ShowCatchCopy() => catchCopy.Active = true;

    public void HideCatchCopy() => catchCopy.Active = false;

    public void ShowIdolSerif() => idolSerif.Active = true;

    public void HideIodlSerif() => idolSerif.Active = false;

    public void EnalbePlayVoiceButton() => playVoiceButton.Enabled = true;

    public void DisablePlayVoiceButton() => playVoiceButton.Enabled = false;

    public void ShowIdolViewChangeButtons() => SetViewChangeButtonsActive(true);

    public void HideIdolViewChangeButtons() => SetViewChangeButtonsActive(false);

    private void SetViewChangeButtonsActive(bool bActive)
    {
        foreach (var button in changeIdolViewModeButtons) button.Object.Active = bActive;
        show3dViewButton.Object.Active = bActive;
    }

    // ---- the chibi ---------------------------------------------------------------------------------------

    public void SetIdolChibiChara(KvMasterCharacter pIdol)
    {
        if (chibiChara != null || isLoadingChibiChara) return;
        isLoadingChibiChara = true;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvChibiChara.Load(chibiCharaTempParent, pIdol, loaded =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // A late chibi is destroyed if another idol is here or a chibi already stands. Going
            // from A to B and back to A can start two loads for A: the first to finish is kept,
            // and the second finds chibiChara set. The flag is left as it is here, since it may
            // belong to a newer request.
            if (pIdol.keyId != currentCharaId || chibiChara != null)
            {
                Destroy(loaded.Object);
                return;
            }
            chibiChara = loaded;
            isLoadingChibiChara = false;
            PlaceChibiChara();
        }, bShadow: true, bBirthday: true);
    }

    public void UnloadChibiChara()
    {
        changeChibiCharaAnimButton.Object.Active = false;
        if (chibiChara != null) Destroy(chibiChara.Object);
        chibiChara = null;
    }

    public void PlayDefaultChibiCharaAnim() => PlayChibiCharaAnim(0);

    public void PlayNextChibiCharaAnim() => PlayChibiCharaAnim(chibiCharaAnimIndex + 1);

    public void PlayChibiCharaAnim(int sIndex)
    {
        if (chibiChara == null) return;
        // The index wraps: with four animations, the one after index 3 is 4 % 4 = 0.
        chibiCharaAnimIndex = sIndex % chibiCharaAnimTypes.Length;
        chibiChara.Stop(true);
        // The animation starts a frame after the stop and the index is read only then, so quick
        // presses play the latest choice.
        WhileChibiShows(1, chibi => chibi.Play(chibiCharaAnimTypes[chibiCharaAnimIndex]));
    }

    private void PlaceChibiChara()
    {
        changeChibiCharaAnimButton.Object.Active = false;
        if (chibiChara == null) return;
        // She waits at the temporary place, active only in chibi mode, while the default animation
        // starts a frame later. After three frames she moves into view and the button appears. In
        // picture mode she is inactive, so both waits end without effect and the button stays
        // hidden.
        chibiChara.Object.SetParent(chibiCharaTempParent);
        chibiChara.Object.Active = currentViewMode == eIDOL_VIEW_MODE.CHIBICHARA;
        PlayDefaultChibiCharaAnim();
        WhileChibiShows(c_CHIBI_SETTLE_FRAMES, chibi =>
        {
            changeChibiCharaAnimButton.Object.Active = true;
            chibi.Object.SetParent(chibiCharaParent);
        });
    }

    /// <summary>
    /// The field is read after the wait, so a chibi unloaded or hidden meanwhile is left alone, and
    /// a replacement is the one acted on.
    /// </summary>
    private void WhileChibiShows(int sFrames, Action<KvChibiChara> cbThen) => KvWait.WaitFrame(sFrames, () =>
    {
        if (chibiChara != null && chibiChara.Object.Active) cbThen(chibiChara);
    });
}
