/*
 * Runs one charge prompt at a time. Reset sets its times from a second of the song; then, each
 * frame, UpdateValues turns touches and song time into the charge, and UpdateUI plays sounds and
 * shows it. UpdateUI has to come second, as it reads the state UpdateValues leaves, rounds the
 * final value and marks the result as shown. The prompt ends when its time is over, the finger
 * lifts or the charge bursts, and stays ended until the next Reset.
 */
using Pexa.StyledText;

namespace Troupe.Client;

/// <summary>
/// The prompt that charges a performance: held anywhere on the screen, a number runs up to 100. Letting go fixes it, and
/// holding on too long bursts it. Before its first <see cref="Reset"/> it does nothing.
/// </summary>
public class ZrQte : Component
{
    public enum eQTE_ICON { NONE = -1, APPEAR, LOOP1, LOOP2, LOOP3, LOOP4, SUCCESS, BURST, MAX }

    /// <summary>
    /// Seconds: how long it appears, how long charging takes, by chance a little longer, and how long it stays open
    /// then.
    /// </summary>
    public float fAppearTimeRange = 0.27f, fTimeBase = 1.2f, fTimeCoef = 0.2f, fEndTimeRange = 0.3f;

    /// <summary>Seconds at full charge until it bursts.</summary>
    public float fBurstWait = 0.2f;
    public float fChargeMax = 100;
    public int sBurstedValue = 70, sQteLoop2Limit = 30, sQteLoop3Limit = 60;

    /// <summary>The part of the charge over the part of the time.</summary>
    public List<Vector2> pFuncParam = [];
    [Set] public SceneObject pIndicateText;

    /// <summary>By <see cref="eQTE_ICON"/>, and again for play without effects.</summary>
    public List<SceneObject> pQteIconList = [];
    [Set] public StyledText pCountUpText;
    [Set] public SceneObject pNumberFlashEff, pQteCounterSuccess, pQteCounterBurst;

    private KvAudioSource? m_pHoldLoopSE;
    private eQTE_ICON m_ePrevQteIcon = eQTE_ICON.NONE;
    /// <summary>
    /// A hold begin of 0 means that no finger has been taken yet, and a charge end of 0 that the
    /// charge has not been full yet.
    /// </summary>
    private float m_fStartTime, m_fTotalTime, m_fEndTime, m_fChargeTime, m_fValue, m_fHoldBeginTime, m_fChargeEndTime;
    private bool m_bShow, m_bHoldStopped, m_bBursted, m_bCounterShowTrgd, m_bResultTrgd, m_bHolding, isPrepared;
    private int m_sFingerID = -1;

    private bool IsOpen => m_fTotalTime > m_fStartTime + fAppearTimeRange && m_fTotalTime < m_fEndTime;

    private bool IsCharging => m_bHolding && IsOpen && m_fHoldBeginTime > 0 && !m_bHoldStopped && !m_bBursted;

    private bool HasEnded => m_fTotalTime > m_fEndTime || m_bHoldStopped || m_bBursted;

    private bool IsFull => (int)m_fValue == (int)fChargeMax;

    /// <summary>Gets ready for a second of the song.</summary>
    public void Reset(float fStartTime_)
    {
        m_fStartTime = fStartTime_;
        m_fChargeTime = fTimeBase + Loop.Random.NextSingle() * fTimeCoef;
        // For a start at 10 with the default times, the prompt opens after 10.27 and closes
        // between 11.77 and 11.97, depending on the chance part of the charge time.
        m_fEndTime = fStartTime_ + fAppearTimeRange + m_fChargeTime + fEndTimeRange;
        m_fValue = m_fTotalTime = m_fHoldBeginTime = m_fChargeEndTime = 0;
        m_bShow = m_bHoldStopped = m_bBursted = m_bCounterShowTrgd = m_bResultTrgd = m_bHolding = false;
        m_ePrevQteIcon = eQTE_ICON.NONE;
        m_sFingerID = -1;
        isPrepared = true;
        pIndicateText.Active = pCountUpText.Object.Active = false;
        foreach (var icon in pQteIconList) icon.Active = false;
        pNumberFlashEff.Active = pQteCounterSuccess.Active = pQteCounterBurst.Active = false;
    }

    /// <summary>From 1 to 100.</summary>
    public float GetValue() => Math.Clamp(m_fValue, 1, 100);

    /// <summary>
    /// Set by ShowResult, after _CallSE has rounded the value or put in the burst value, so from
    /// then on GetValue gives the final number.
    /// </summary>
    public bool IsValueFix() => m_bResultTrgd;

    /// <summary>Takes this frame's touches.</summary>
    public void UpdateValues(List<ZrTapInputData> pNowInputList)
    {
        if (!isPrepared) return;
        // A frame without touches counts as letting go.
        bool begins = false, ends = pNowInputList.Count == 0;
        int finger = -1;
        m_bHolding = false;
        foreach (var tap in pNowInputList)
        {
            bool touches = tap.eTapInputType is >= ZrDef.eTAP_INPUT_TYPE.BEGIN and <= ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_RIGHT;
            // Any touch will do, also a finger that was down before the prompt opened. Of several,
            // the last in the list is taken.
            if (touches && m_fHoldBeginTime <= 0)
            {
                begins = true;
                finger = tap.sFingerID;
            }
            // From here on only the finger already taken matters; others neither hold nor end the
            // charge.
            if (tap.sFingerID != m_sFingerID) continue;
            m_bHolding |= touches && tap.eTapInputType != ZrDef.eTAP_INPUT_TYPE.BEGIN;
            ends |= ZrDef.IsTapEnd(tap.eTapInputType);
        }
        m_fTotalTime = ZethRhythmManager.I!.pTheModel.NowSeconds;
        m_bShow = IsOpen;
        // The finger counts from the next frame on.
        if (m_bShow && begins)
        {
            m_fHoldBeginTime = m_fTotalTime;
            m_sFingerID = finger;
        }
        if (m_fHoldBeginTime > 0 && ends) m_bHoldStopped = true;
        if (!IsCharging) return;
        // Computed from the time since the hold began and not added up by frame, so the frame rate
        // does not change it. Held for 0.6 of 1.2 seconds, it asks the curve for 0.5.
        m_fValue = Math.Clamp(fChargeMax * _ChargeFunction01((m_fTotalTime - m_fHoldBeginTime) / m_fChargeTime), 0, fChargeMax);
        // Only the first full moment is kept, as the burst is timed from it: full at 11.5, it
        // bursts at 11.7. If the prompt closes before that, the charge stays full and succeeds.
        if (m_fChargeEndTime == 0 && m_fValue >= fChargeMax) m_fChargeEndTime = m_fTotalTime;
        if (m_fChargeEndTime > 0 && m_fTotalTime >= m_fChargeEndTime + fBurstWait) m_bBursted = true;
    }

    /// <summary>
    /// Draws straight lines between points sorted by rising X. With (0.5, 0.2) and (1, 1), 0.75
    /// gives 0.2 + 0.25 * 0.8 / 0.5 = 0.6. A time outside the points, or an empty list, gives 1, a
    /// full charge.
    /// </summary>
    internal float _ChargeFunction01(float fT)
    {
        for (int i = 0; i + 1 < pFuncParam.Count; i++)
        {
            Vector2 a = pFuncParam[i], b = pFuncParam[i + 1];
            if (a.X <= fT && fT <= b.X) return a.Y + (fT - a.X) * (b.Y - a.Y) / (b.X - a.X);
        }
        return 1;
    }

    /// <summary>Plays the sounds and then shows the charge.</summary>
    public void UpdateUI()
    {
        if (!isPrepared) return;
        _CallSE();
        _UpdateUI();
    }

    private void _CallSE()
    {
        // The loop is stopped by the first UpdateUI after charging ends, so UpdateUI has to go on
        // being called.
        if (!IsCharging) StopLoop();
        else if (m_pHoldLoopSE == null) m_pHoldLoopSE = ZrRhythmViewPresenter.PlaySE("ui_live_charging_loop", true);
        if (!HasEnded) return;
        // Rounding up comes before IsFull is read, so letting go at 99.2 counts as 100. A prompt
        // that nobody held ends with 1.
        m_fValue = MathF.Ceiling(Math.Clamp(m_fValue, 1, fChargeMax));
        // ShowResult sets this flag later in the same UpdateUI, so the closing sound plays once.
        if (m_bResultTrgd) return;
        // Put in before IsFull is asked, so that a burst, though it was full, gets the lesser
        // sound and the BURST icon.
        if (m_bBursted) m_fValue = sBurstedValue;
        ZrRhythmViewPresenter.PlaySE(IsFull ? "ui_live_charge_100" : "ui_live_charge_end");
    }

    private void StopLoop()
    {
        if (m_pHoldLoopSE == null) return;
        KvAudioManager.StopSe(m_pHoldLoopSE, 0);
        Destroy(m_pHoldLoopSE.Object);
        m_pHoldLoopSE = null;
    }

    private void _UpdateUI()
    {
        ZrDef.GoSetActive(pIndicateText, m_bShow);
        pCountUpText.SetCharNonAlloc((int)m_fValue);
        if (HasEnded)
        {
            if (!m_bResultTrgd) ShowResult();
            // Needed because m_bShow may still be true when the finger lifts early. Any end below
            // full shows the BURST icon, also a plain release.
            ZrDef.GoSetActive(pIndicateText, false);
            _UpdateQteIcon(IsFull ? eQTE_ICON.SUCCESS : eQTE_ICON.BURST);
            return;
        }
        if (m_fTotalTime < m_fStartTime) _UpdateQteIcon(eQTE_ICON.NONE);
        else if (m_fTotalTime < m_fStartTime + fAppearTimeRange) _UpdateQteIcon(eQTE_ICON.APPEAR);
        else
        {
            if (!m_bCounterShowTrgd) pCountUpText.Object.Active = m_bCounterShowTrgd = true;
            int value = (int)m_fValue;
            // With the default limits 0 shows LOOP1, 1 to 30 LOOP2, 31 to 60 LOOP3 and more LOOP4.
            _UpdateQteIcon(value < 1 ? eQTE_ICON.LOOP1 : value <= sQteLoop2Limit ? eQTE_ICON.LOOP2
                : value <= sQteLoop3Limit ? eQTE_ICON.LOOP3 : eQTE_ICON.LOOP4);
        }
    }

    /// <summary>
    /// A full or burst charge swaps the number for its own counter object; a release between keeps
    /// the number and plays its closing clip.
    /// </summary>
    private void ShowResult()
    {
        m_bResultTrgd = true;
        if (IsFull || m_bBursted)
        {
            pCountUpText.Object.Active = false;
            (IsFull ? pQteCounterSuccess : pQteCounterBurst).Active = true;
            return;
        }
        pCountUpText.Object.Get<ClipPlayer>()?.Play("qte_countup_text_end");
        pNumberFlashEff.Active = true;
    }

    private void _UpdateQteIcon(eQTE_ICON eIcon)
    {
        if (eIcon == m_ePrevQteIcon) return;
        // The list holds two sets of MAX, that is 7, icons: SUCCESS is at 5 with effects and at 12
        // without. The old icon is looked up with the present flag too, so the flag must not
        // change while one shows.
        int first = ZethRhythmManager.GetRhythmEffectFlag() ? 0 : (int)eQTE_ICON.MAX;
        if (m_ePrevQteIcon >= 0) pQteIconList[first + (int)m_ePrevQteIcon].Active = false;
        if (eIcon >= 0) pQteIconList[first + (int)eIcon].Active = true;
        m_ePrevQteIcon = eIcon;
    }
}
