/*
 * Fills one idol's row on the result screen and plays its three animations: motivation gauge,
 * performance badge and friendship icon. Initialize must come first, because it stores the
 * motivation and picks the badge that the other methods use. Each animation method completes only
 * when its animation has ended, so a caller can await them one after another. The skip flag is
 * shared by the gauge and the badge, while the friendship icon ignores it.
 */
using Kv.Work;

namespace Troupe.Client;

/// <summary>One idol at the end of a run: her card, her motivation, and the performance that follows from it.</summary>
public class KvScreenDramaOnStageEventWorkResultItem : Component
{
    [Set] private SceneObject faceIconRoot;
    [Set] private Text nicknameText, idolNameText, idolNameRomanText;
    [Set] private KvMotivationGauge motivationGauge;
    [Set] private KvPerformanceUp performanceUpEffectHigh, performanceUpEffectMiddle, performanceUpEffectLow;
    [Set] private ClipPlayer kizunaIconAnimation;
    [Set] private float motivationUpDuration = 0.1f;
    [Set] private int performanceUpEffectMiddleThreshold = 80;

    private Motivation currentMotivation;
    private KvPerformanceUp activePerformanceUpEffect;
    /// <summary>
    /// Never reset here, so steps that start after the skip are shortened as well.
    /// </summary>
    private bool isSkipped;

    public Idol Idol { get; private set; }

    public void Initialize(KvUserCard userCard, IWorkContext context)
    {
        var card = userCard.GetMasterCard();
        Idol = new(card.characterId);
        var icon = KvFaceIcon.LoadFaceIconL(faceIconRoot);
        icon.SetCardData(userCard);
        icon.SetClickUpSoundON(false);
        icon.SetKizunaButtonActive(false);
        icon.SetSpecialIcon(true);
        nicknameText.Content = card.nickname;
        idolNameText.Content = Idol.GetMaster().name;
        idolNameRomanText.Content = Idol.GetMaster().nameRoman;

        currentMotivation = context.MotivationOf(Idol);
        motivationGauge.Initialize();
        motivationGauge.SetUp(KvMotivationGauge.eMODE.ENDING, motivationUpDuration);
        // Max is tested first and wins over the threshold. With the default threshold of 80, a
        // value of 80 that is not Max takes the middle badge and 79 the low one.
        activePerformanceUpEffect = currentMotivation == Motivation.Max ? performanceUpEffectHigh
            : currentMotivation.Value >= performanceUpEffectMiddleThreshold ? performanceUpEffectMiddle : performanceUpEffectLow;
        activePerformanceUpEffect.SetPerformanceValue(currentMotivation.Value);
    }

    public async ValueTask PlayMotivationUpAnimationAsync(CancellationToken ct)
    {
        motivationGauge.SetCurrentMotivation(currentMotivation.Value);
        motivationGauge.Play();
        // A skip may arrive before this method runs, so it is repeated once the gauge has been
        // started.
        if (isSkipped) motivationGauge.Skip();
        await Frames.Until(motivationGauge.IsEnd, ct);
    }

    public async ValueTask ShowPerformanceEffectCoefficientAsync(CancellationToken ct)
    {
        activePerformanceUpEffect.Object.Active = true;
        await KvAwait.Done(done => activePerformanceUpEffect.Play(!isSkipped, done), ct);
    }

    /// <summary>A badge that has not come yet still rises, without a sound.</summary>
    public void SkipMotivationAndPerformanceEffectCoefficient()
    {
        isSkipped = true;
        motivationGauge.Skip();
        // The active flag tells whether the badge has been shown yet. If it has not, isSkipped is
        // passed on when ShowPerformanceEffectCoefficientAsync plays it.
        if (activePerformanceUpEffect.Object.Active) activePerformanceUpEffect.Skip();
    }

    public async ValueTask ShowFriendshipIconAsync(CancellationToken ct)
    {
        kizunaIconAnimation.Object.Active = true;
        kizunaIconAnimation.Play();
        await Frames.Until(() => !kizunaIconAnimation.IsPlaying, ct);
    }

    protected override void OnFrame() => motivationGauge.MainUpdate();
}
