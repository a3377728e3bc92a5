/*
 * Draws two whole percentages, the current one and the one a gain would lead to, and picks a clip
 * by mode and fullness. CountUp either jumps or sets up a counter; MainUpdate moves that counter
 * on and copies its value into the current motivation, which UpdateUI draws. No count advances by
 * itself, so the owner has to keep calling MainUpdate. Play reads the mode, the duration and both
 * values, so these must be set before it.
 */
namespace Troupe.Client;

/// <summary>
/// A motivation as a heart that fills. The owner loads it, calls <see cref="Initialize"/>, gives it its values and <see cref="SetUp"/>,
/// then <see cref="Play"/>, and <see cref="MainUpdate"/> in each frame until <see cref="IsEnd"/>.
/// </summary>
public class KvMotivationGauge : Component
{
    /// <summary>At rest; offering a gain; taking the gain; counting up from nothing.</summary>
    public enum eMODE { NORMAL, LOOP, ACQUIRE, ENDING }

    /// <summary>A pair for each mode, the second for a full gauge.</summary>
    public enum eANIMATION { NORMAL, NORMAL_MAX, SELECT, SELECT_MAX, RESULT, RESULT_MAX, PERFORMANCE, PERFORMANCE_MAX }

    private const string c_PERCENT = "<size=18>%</size>", c_PLUS = "<size=18>+</size>";

    [Set] public SceneObject canvas;
    [Set] public Image imageGaugeCurrent, imageGaugeIncrease, imageGaugeIncreaseBG, imageGaugeMaxEffMask;
    [Set] public Text textCurrentPer, textIncreasePer;
    [Set] public KvAnimationAudioEvent audioEvent;
    [Set] public ClipPlayer clipPlayer;

    private KvFromToValue? mbrFromToValue;
    private int mbrCurrentMotivation, mbrFeatureMotivation;
    private eMODE mbrMode;
    private bool mbrDoesChangePlus = true;
    private string mbrClipName = GetAnimName(eANIMATION.NORMAL);
    private float mbrDuration;

    public static KvMotivationGauge Load(SceneObject? pParent) =>
        KvDef.LoadObjectTemplate<KvMotivationGauge>("Prefab/MotivationGauge", pParent)!;

    /// <summary>
    /// NORMAL gives "work_motivation_icon", NORMAL_MAX "work_motivation_icon_max" and SELECT_MAX
    /// "work_motivation_icon_select_max", so renaming an enum member changes which clip is looked
    /// for.
    /// </summary>
    public static string GetAnimName(eANIMATION eAnimation) =>
        "work_motivation_icon" + $"_{eAnimation}".Replace("_NORMAL", "").ToLowerInvariant();

    public void Initialize()
    {
        SetAnimClip(eANIMATION.NORMAL);
        CountUp(mbrCurrentMotivation, 0);
    }

    public void SetUp(eMODE eMode, float fCountUpDuration)
    {
        mbrMode = eMode;
        mbrDuration = fCountUpDuration;
        audioEvent.Enabled = true;
        Stop();
        UpdateUI(true);
    }

    public void SetCurrentMotivation(KvMotivation pMotivation) => CountUp(pMotivation, 0);

    /// <summary>Shows a value as it is, also beyond full.</summary>
    public void SetCurrentMotivation(int sMotivation) => CountUp(sMotivation, 0);

    /// <summary>What a gain would lead to.</summary>
    public void SetFeatureMotivation(KvMotivation pMotivation) => SetFutureMotivation(pMotivation.Get(true));

    /// <inheritdoc cref="SetFeatureMotivation"/>
    public void SetFutureMotivation(int sMotivation)
    {
        mbrFeatureMotivation = sMotivation;
        UpdateUI(true);
    }

    public void CountUp(KvMotivation pMotivation, float fDuration) => CountUp(pMotivation.Get(true), fDuration);

    /// <param name="fDuration">0 jumps there.</param>
    public void CountUp(int sNewMotivation, float fDuration)
    {
        // A count starts from the value shown now, even if it replaces a running one. A duration
        // of 0 drops the counter, which also ends a running count, and the value is set at once
        // below.
        mbrFromToValue = fDuration == 0 ? null : new() { sFrom = mbrCurrentMotivation, sTo = sNewMotivation, fDuration = fDuration };
        mbrFromToValue?.Reset();
        if (mbrFromToValue is not null) return;
        mbrCurrentMotivation = sNewMotivation;
        UpdateUI(true);
    }

    public void MainUpdate()
    {
        if (IsEnd()) return;
        mbrFromToValue!.Progress();
        FollowCounter();
    }

    /// <summary>
    /// A missing counter counts as ended, since null != false is true. That is why MainUpdate and
    /// Skip can use mbrFromToValue without a null test after this check.
    /// </summary>
    public bool IsEnd() => mbrFromToValue?.IsEnd() != false;

    public void Skip()
    {
        if (IsEnd()) return;
        mbrFromToValue!.GotoTail();
        FollowCounter();
    }

    public void Play()
    {
        // Worked out before the ENDING branch sets the current value to zero. ACQUIRE looks only
        // at the value it will reach, LOOP at either value, the other modes at the current one.
        bool isFull = mbrMode != eMODE.ACQUIRE && IsCurrentMax() || mbrMode is eMODE.LOOP or eMODE.ACQUIRE && IsFeatureMax();
        // Relies on the order of both enums: LOOP is 1, so a full gauge gives 2 * 1 + 1 = 3, which
        // is SELECT_MAX.
        SetAnimClip((eANIMATION)(2 * (int)mbrMode + (isFull ? 1 : 0)));
        if (mbrMode == eMODE.ACQUIRE)
        {
            // The gain stays to be read while it is counted in.
            mbrDoesChangePlus = false;
            CountUp(mbrFeatureMotivation, mbrDuration);
        }
        else if (mbrMode == eMODE.ENDING)
        {
            // Kept first, because the jump to zero overwrites it; the count then climbs from zero
            // back to it.
            int reached = mbrCurrentMotivation;
            SetCurrentMotivation(KvMotivation.c_ZERO);
            CountUp(reached, mbrDuration);
        }
        PlayClip(mbrClipName);
    }

    /// <summary>Stands still, without the gain.</summary>
    public void Stop()
    {
        // Leaves mbrClipName alone, so Show can still play the chosen clip, and does not end a
        // running count.
        PlayClip(GetAnimName(eANIMATION.NORMAL));
        clipPlayer.Stop();
    }

    public void Hide() => canvas.Active = false;

    public void Show(bool bPlay)
    {
        canvas.Active = true;
        if (bPlay) PlayClip(mbrClipName);
    }

    public void SetSound(bool bOn) => audioEvent.SetSound(bOn);

    public bool IsCurrentMax() => mbrCurrentMotivation >= KvMotivation.c_MAX_VALUE;

    public bool IsFeatureMax() => mbrFeatureMotivation >= KvMotivation.c_MAX_VALUE;

    public void SetAnimClip(eANIMATION eAnimation) => mbrClipName = GetAnimName(eAnimation);

    private void PlayClip(string name)
    {
        clipPlayer.Rewind(name);
        clipPlayer.Play(name);
    }

    private void FollowCounter()
    {
        // Redraws only when the whole number has changed, not in each frame.
        if (mbrFromToValue!.sNow == mbrCurrentMotivation) return;
        mbrCurrentMotivation = mbrFromToValue.sNow;
        UpdateUI(mbrDoesChangePlus);
    }

    private void UpdateUI(bool bChangePlus)
    {
        imageGaugeCurrent.FillAmount = imageGaugeMaxEffMask.FillAmount = KvMotivation.ConvertToClamped01(mbrCurrentMotivation);
        imageGaugeIncrease.FillAmount = imageGaugeIncreaseBG.FillAmount = KvMotivation.ConvertToClamped01(mbrFeatureMotivation);
        // The fills are clamped but this text is not, so a value beyond full still reads as it is.
        textCurrentPer.Content = $"{mbrCurrentMotivation}{c_PERCENT}";
        // At 60 with a gain to 75 this reads +15. Leaving it alone while ACQUIRE counts up keeps
        // the 15 from shrinking to 0.
        if (bChangePlus) textIncreasePer.Content = $"{c_PLUS}{mbrFeatureMotivation - mbrCurrentMotivation}{c_PERCENT}";
    }
}
