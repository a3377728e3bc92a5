namespace Troupe.Client;

/// <summary>A card of the choice before a performance.</summary>
public class ZrUiCard : Component
{
    public enum eANIMATION_TYPE { ANIM_APPEAR, ANIM_IDLE, ANIM_END, ANIM_SEL_START }

    private const int c_sMotivationBase = 100;
    private const float c_fMotivationMax = 100;

    [Set] public Text pCharaNameText;
    [Set] public Image pCardImage, pCardElementFrame, pCardRarityIcon;

    /// <summary>Shown instead of the number when the idol is at her best.</summary>
    [Set] public SceneObject pMotivation200;
    [Set] public Text pMotivationText;

    /// <summary>Tell the bonded pair, and who has a special performance, from the others.</summary>
    [Set] public SceneObject pKizunaMark, pSpecialMark;
    [Set] public KvButtonFast pCardButton;
    [Set] public StatePlayer pPfCardAnimator;

    public bool bSelected { get; internal set; }

    /// <summary>The idol has performed already.</summary>
    public bool bDisabled { get; private set; }

    public bool bSpecialPfm { get; private set; }

    /// <summary>The place in the bonded pair, or -1.</summary>
    public int sKizunaIndex { get; private set; } = -1;

    public void Setup(ZethRhythmCardParam pCardParam, bool bDisable_, bool bFirst)
    {
        Show(pCardImage, pCardParam.pCardSpriteLarge);
        pCharaNameText.Content = pCardParam.pCharaName;
        if (ZrRhythmViewPresenter.I is { } presenter)
        {
            Show(pCardElementFrame, presenter.GetElementFrameList().ElementAtOrDefault(pCardParam.sFrameImageIndex));
            Show(pCardRarityIcon, presenter.GetRarityIconList().ElementAtOrDefault(pCardParam.sRarityImageIndex));
        }
        bool counts = ZethRhythmManager.I?.pTheModel.eLiveType is null or ZrDef.eLIVE_TYPE.STANDARD or ZrDef.eLIVE_TYPE.CYCLE_EVENT;
        bool isFull = pCardParam.fMotivation >= c_fMotivationMax;
        pMotivation200.Active = counts && isFull;
        pMotivationText.Object.Active = counts && !isFull;
        pMotivationText.Content = $"{(int)pCardParam.fMotivation + c_sMotivationBase}%";
        bSelected = false;
        bDisabled = bDisable_;
        sKizunaIndex = bFirst ? pCardParam.sKizunaIndex : -1;
        bSpecialPfm = !bFirst && pCardParam.bHasSpPfm;
        pKizunaMark.Active = sKizunaIndex >= 0;
        pSpecialMark.Active = bSpecialPfm;
        SetButtonEnable(!bDisable_);
    }

    private static void Show(Image pImage, Sprite? pSprite)
    {
        pImage.Sprite = pSprite;
        pImage.Enabled = pSprite is not null;
    }

    public void SetButtonEnable(bool bFlag) => pCardButton.Object.Active = bFlag;

    /// <summary>Plays the state for what happens to the card; the second partner of a pair leaves in a way of her own.</summary>
    public void KickAnim(eANIMATION_TYPE eAnmType, bool bKizunaSecond)
    {
        string state = StateFor(eAnmType, bKizunaSecond);
        if (!ZethRhythmManager.GetRhythmEffectFlag()) state += "_simple";
        pPfCardAnimator.Play(state);
    }

    private string StateFor(eANIMATION_TYPE eType, bool bKizunaSecond)
    {
        string kind = sKizunaIndex >= 0 ? "kizuna_" : bSpecialPfm ? "sp_" : "", picked = bSelected ? "selected_" : "";
        if (eType == eANIMATION_TYPE.ANIM_SEL_START) return $"pf_card_{kind}selected_start_anm";
        if (bDisabled)
        {
            kind = "disabled_";
            picked = "";
        }
        return eType switch
        {
            eANIMATION_TYPE.ANIM_APPEAR => $"pf_card_{kind}appear_anm",
            eANIMATION_TYPE.ANIM_IDLE => $"pf_card_{kind}{picked}idle_anm",
            _ => $"pf_card_{kind}{picked}end{(bKizunaSecond && kind == "kizuna_" && bSelected ? "2" : "")}_anm",
        };
    }
}
