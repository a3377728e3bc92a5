/*
 * Slides a result page in, counts up the idols' experience and then their fans, and slides out
 * after OK. Each count steps all idols once a frame until they have ended or skip is pressed. The
 * gains are applied between the counts and the OK button, so no press of it can come before them.
 */
namespace Kv.CutinEffect;

/// <summary>The five idols' experience and fans count up. Their gains are taken over before its button can be pressed.</summary>
public sealed class RhythmResultGetExpCutin : TemplateCutin
{
    [Set] public KvScreenAnimMaker animMaker;
    [Set] public KvButtonFast buttonOK, buttonSkip;
    [Set] public KvCenteredList idolList;
    [Set] public Text resultTitle;
    public float transitionDelayTime = 0.3f;

    private KvRhythmResultInput input = null!;
    private bool isEventStage;

    /// <param name="isEventStage">An event's stage tells of achieved missions after its rewards.</param>
    public static RhythmResultGetExpCutin Create(SceneObject parent, string resultTitle, bool isEventStage, KvResponseLiveEnding liveEnding,
        KvResponseClearedMissions clearedMissions, KvRhythmResultLiveParams liveParams, KvRhythmResultExpParams expParams)
    {
        var cutin = Instantiate<RhythmResultGetExpCutin>(parent, nameof(RhythmResultGetExpCutin), isActive: true);
        cutin.input = new(liveEnding, clearedMissions, liveParams, expParams);
        cutin.isEventStage = isEventStage;
        cutin.resultTitle.Content = resultTitle;
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        var idols = input.ShowIdols(idolList);
        await ResultCutinSteps.Slide(animMaker.GetStartAnim(), ct);

        bool isSkipAll = false;
        // Set only after the page has slid in. One press skips both counts, since they share the
        // flag.
        buttonSkip.OnClickUp(() => isSkipAll = true);
        // Finishes for all idols before the fans begin.
        await Count(idol => idol.UpdateExpValue(), idol => idol.IsEndExpCount(), idol => idol.SkipCountExp());
        await Count(idol => idol.UpdateFansValue(), idol => idol.IsEndFansCount(), idol => idol.SkipCountFans());

        input.ApplyToIdols();
        // At an event live, the missions are told here only if this is not the event's stage; that
        // one tells of them after its rewards.
        if (input.LiveParams.IsEventLive() && !isEventStage) input.ClearedMissions.RequestMissionAchieveDialogs();
        await ResultCutinSteps.OfferOk(buttonSkip, buttonOK, transitionDelayTime, ct);
        await ResultCutinSteps.Click(buttonOK, ct);
        buttonOK.Object.Active = false;
        await ResultCutinSteps.Slide(animMaker.GetEndAnim(), ct);

        async Task Count(Action<KvRhythmResultIdol> step, Predicate<KvRhythmResultIdol> hasEnded, Action<KvRhythmResultIdol> skip)
        {
            // Ends at once when there are no idols, and does not step at all when skip was pressed
            // during the count before.
            while (!isSkipAll && !idols.TrueForAll(hasEnded))
            {
                idols.ForEach(step);
                await Frames.Next(ct);
            }
            // Runs after a full count as well as after a skip, so both ways leave the idols in the
            // same final state.
            idols.ForEach(skip);
        }
    }
}
