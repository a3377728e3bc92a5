/*
 * Plays one idol's part of a working week. InitializeAsync loads her chibi and heart, and SetUp
 * then stores her motivation and clears the last stamps, which has to happen before a gain is
 * played. The gain's grade picks both the stamp and the chibi's animation, while the heart fills
 * from the stored motivation.
 */
namespace Kv.Work;

/// <summary>One idol at work: her chibi with name and heart, and the stamp of her grade.</summary>
public class WorkExecuterViewIdol : Component
{
    [Set] private SceneObject chibiCharaRoot, gaugeRoot, spotlight;
    [Set] private Text idolNameText;
    [Set] private float motivationUpDuration = 0.1f;

    /// <summary>By grade.</summary>
    [Set] private List<KvWorkResult> workResultAnimations = [];

    /// <inheritdoc cref="workResultAnimations"/>
    [Set] private List<eCHIBICHARA_ANIM> chibiCharaAnimationsOnWorkResult = [];

    private IIdolWorkResultDecider workResultDecider;
    private KvMotivationGauge motivationGauge;
    /// <summary>
    /// Null until the load has finished.
    /// </summary>
    private KvChibiChara? chibiChara;
    private bool isProduceIdol;
    private Motivation currentMotivation;

    public Idol Idol { get; private set; }

    public async ValueTask InitializeAsync(Idol idol, IIdolWorkResultDecider workResultDecider, CancellationToken ct)
    {
        Idol = idol;
        this.workResultDecider = workResultDecider;
        Object.Active = true;
        motivationGauge = KvMotivationGauge.Load(gaugeRoot);
        motivationGauge.Initialize();
        idolNameText.Content = idol.GetMaster().name;
        chibiChara = await KvAwait.Answer<KvChibiChara>(done => KvChibiChara.Load(chibiCharaRoot, idol.GetMaster(), done, true, true), ct);
    }

    public void SetUp(IWorkContext context, bool isProduceIdol)
    {
        this.isProduceIdol = spotlight.Active = isProduceIdol;
        currentMotivation = context.MotivationOf(Idol);
        motivationGauge.SetCurrentMotivation(currentMotivation.Value);
        motivationGauge.SetUp(KvMotivationGauge.eMODE.ACQUIRE, motivationUpDuration);
        // Last week's stamp would otherwise still be showing.
        workResultAnimations.ForEach(stamp => stamp.Object.Active = false);
    }

    public void PlaceGauge(Vector2 position) => gaugeRoot.AnchoredPosition = position;

    /// <summary>In a loop.</summary>
    public void PlayAnimation(eCHIBICHARA_ANIM kind) => chibiChara!.Play(kind);

    /// <summary>
    /// Depends on whether she is the produce idol, so SetUp must have run. The site asks here too,
    /// to find equal grades before anything plays.
    /// </summary>
    public IdolWorkResult GradeOf(MotivationGain gain) => workResultDecider.Decide(gain, isProduceIdol);

    /// <summary>Ends when her heart has taken the gain.</summary>
    public async ValueTask PlayMotivationGainAnimationAsync(MotivationGain gain, bool isGradeHeard, bool isHeartHeard, CancellationToken ct)
    {
        // The grade's number is the index into both lists, so each needs an entry for it, in the
        // order of the enum.
        int grade = (int)GradeOf(gain);
        workResultAnimations[grade].Play(isGradeHeard, null);
        motivationGauge.SetSound(isHeartHeard);
        PlayAnimation(chibiCharaAnimationsOnWorkResult[grade]);
        // Counts from the motivation taken in SetUp, which is not advanced here; the next SetUp
        // brings the new value.
        motivationGauge.SetFutureMotivation(currentMotivation.Gain(gain.Value).Value);
        motivationGauge.Play();
        await Frames.Until(motivationGauge.IsEnd, ct);
    }

    public void SkipMotivationGainAnimation() => motivationGauge.Skip();

    protected override void OnFrame()
    {
        // The object is active while the chibi still loads, so frames can come early. The gauge is
        // set before that load, so this one check covers both.
        if (chibiChara is null) return;
        chibiChara.MainUpdate();
        motivationGauge.MainUpdate();
    }
}
