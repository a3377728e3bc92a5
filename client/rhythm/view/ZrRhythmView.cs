/*
 * Switches the parts of the screen on and off and passes calls on to the card panel and the
 * prompt. ZrRhythmViewPresenter decides when: it calls in here as the song moves from groove to
 * performance to result. The Switch methods change whole roots, while notices, cut-ins and result
 * displays are turned on one by one. No method here sets a timer, so whatever is turned on needs a
 * later call, such as HideNotice, HideQTE or Reset, to turn it off.
 */
using Pexa.StyledText;

namespace Troupe.Client;

/// <summary>The switchboard of the screen: what is shown in each phase of a song.</summary>
public class ZrRhythmView : Component
{
    [Set] public SceneObject pBG;
    [Set] public ZrRhythmView_ShowRank pShowRank;
    [Set] public Text pSupportCount;
    [Set] public SceneObject pPauseButton, pPauseButtonMvMode;

    /// <summary>Carries the clip of the countdown before a paused song goes on.</summary>
    [Set] public SceneObject pResumeCountDownAnim;
    [Set] public ZlLyricsTextSet pLyricsTextSet;
    [Set] public SceneObject pIntroObjRoot;

    /// <summary>By <see cref="ZrRhythmViewPresenter.eGROOVE_FB_TYPE"/>.</summary>
    public List<SceneObject> pScoreFbCutin = [];
    /// <summary>
    /// Runs parallel to pScoreFbCutin: ShowScoreFb uses one index for both, so the two lists must
    /// keep the same order.
    /// </summary>
    public List<StyledText> pScoreFbCutinValueText = [];
    [Set] public ZrSelectCard pSelectCard;
    public List<ClipPlayer> pGrooveNoticeList = [];
    [Set] public SceneObject pPerformanceStartCutin;
    [Set] public SceneObject pCutinSoloPerformance2D, pCutinSpPerformance2D, pCutinKizunaPerformace2D;
    public List<Sprite> pElementFrameList = [], pRarityIconList = [];
    [Set] public ZrQte pQteObj;
    [Set] public SceneObject pGrooveUiRoot, pPerformUiRoot, pResultUiRoot;
    [Set] public SceneObject pPerfectCombo, pFullCombo, pLiveSuccess, pLessonClear;

    /// <summary>Shown over the beginning of the song, between two of its seconds.</summary>
    public SceneObject? pIntroObj { get; internal set; }

    public float fIntroStartTime { get; internal set; }

    public float fIntroEndTime { get; internal set; }

    public void SwitchMVUI(bool isMvMode, bool showLyrics)
    {
        pPauseButton.Active = !isMvMode;
        pPauseButtonMvMode.Active = isMvMode;
        pLyricsTextSet.Object.Active = showLyrics;
    }

    /// <summary>
    /// Also clears the score cut-ins, which SwitchPerformanceUI leaves as they are, so one shown at
    /// the end of a groove is off when the next groove begins.
    /// </summary>
    public void SwitchRhythmNotesUI()
    {
        pGrooveUiRoot.Active = true;
        pPerformUiRoot.Active = false;
        foreach (var cutin in pScoreFbCutin) cutin.Active = false;
    }

    public void SwitchPerformanceUI()
    {
        pGrooveUiRoot.Active = false;
        pPerformUiRoot.Active = true;
    }

    /// <summary>
    /// Hides the displays under the result as well, so a combo shown when the notes ran out gives
    /// way before ShowLiveSuccess is called.
    /// </summary>
    public void SwitchResultUI()
    {
        pResultUiRoot.Active = true;
        HideResults();
    }

    private void HideResults() => pLiveSuccess.Active = pLessonClear.Active = pPerfectCombo.Active = pFullCombo.Active = false;

    /// <summary>Before a song, or a part of it, is played anew. The given cards cannot be picked.</summary>
    public void Reset(List<int>? prevSelectedCardIdList)
    {
        HideResults();
        pResultUiRoot.Active = false;
        pSelectCard.Reset(prevSelectedCardIdList);
        pSelectCard.Object.Active = false;
    }

    // ---- grooves -------------------------------------------------------------------------------------------

    public void ShowNotice(int index)
    {
        var notice = pGrooveNoticeList[index];
        notice.Object.Active = true;
        // Rewound before it plays, so a notice that has been shown before starts from its
        // beginning again.
        notice.Rewind();
        notice.Play();
    }

    public void HideNotice()
    {
        foreach (var notice in pGrooveNoticeList) notice.Object.Active = false;
    }

    public void ShowScoreFb(int index, int score)
    {
        pScoreFbCutin[index].Active = true;
        pScoreFbCutinValueText[index].SetCharNonAlloc(score, "pts");
    }

    // ---- performances --------------------------------------------------------------------------------------

    public void ShowPerformanceStartCutin() => pPerformanceStartCutin.Active = true;

    public void HidePerformanceStartCutin() => pPerformanceStartCutin.Active = false;

    /// <summary>
    /// Fills the panel while it is out of sight; ShowSelectCard turns on both the panel and its
    /// selection root, which are turned off here.
    /// </summary>
    public void SetUpSelectCard(List<ZethRhythmCardParam> cardParamList, bool firstPerformance)
    {
        pSelectCard.Setup(cardParamList, firstPerformance);
        pSelectCard.HidePfInfo();
        pSelectCard.Object.Active = false;
        pSelectCard.pSelectUiRoot.Active = false;
    }

    public void ShowSelectCard()
    {
        pSelectCard.Object.Active = true;
        pSelectCard.pSelectUiRoot.Active = true;
        pSelectCard.StartAnimation();
    }

    /// <summary>
    /// Only the selection root goes off. The panel's object stays active, since the same panel
    /// shows the info of the performance that follows.
    /// </summary>
    public void HideSelectCard() => ZrDef.GoSetActive(pSelectCard.pSelectUiRoot, false);

    /// <summary>
    /// The indices into the card list for one pick: one entry for a solo, two for a bonded pair.
    /// </summary>
    public List<int> GetSelectCardIds(int index) => pSelectCard.pSelectedCardId[index];

    /// <summary>
    /// Values come first, so that the display drawn in this frame already reflects its touches.
    /// </summary>
    public void UpdateQTE(List<ZrTapInputData> touches)
    {
        pQteObj.UpdateValues(touches);
        pQteObj.UpdateUI();
    }

    /// <summary>Seconds of the song.</summary>
    public void ShowQTE(float startTime)
    {
        // Reset comes before the prompt is shown, so it appears with its own start time and not
        // that of the pick before.
        pQteObj.Reset(startTime);
        pQteObj.Object.Active = true;
    }

    public void HideQTE()
    {
        // The info of the performance leaves together with the prompt, so one call ends the whole
        // display of a pick.
        pSelectCard.HidePfInfo();
        pQteObj.Object.Active = false;
    }

    public float GetQTEValue() => pQteObj.GetValue();

    public bool IsQTEValueFix() => pQteObj.IsValueFix();

    public void Show2DPerformanceCutin(bool hasSpPerformance) =>
        (hasSpPerformance ? pCutinSpPerformance2D : pCutinSoloPerformance2D).Active = true;

    public void ShowKizunaPerformanceCutin() => pCutinKizunaPerformace2D.Active = true;

    public void ShowPerformanceInfo(ZethRhythmCardParam cardParam, float qteValue) => pSelectCard.ShowPfInfo(cardParam, qteValue);

    public void ShowKizunaPerformanceInfo(ZethRhythmCardParam cardParamA, ZethRhythmCardParam cardParamB, float qteValue) =>
        pSelectCard.ShowPfInfoKizuna(cardParamA, cardParamB, qteValue);

    public void AddKizunaSkillValue(ZethRhythmCardParam cardParamA, ZethRhythmCardParam cardParamB, float qteValue) =>
        pSelectCard.AddKizunaSkillValue(cardParamA, cardParamB, qteValue);

    public void ShowLiveSuccess() => pLiveSuccess.Active = true;
}
