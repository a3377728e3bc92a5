/*
 * Loads the background, makes each piece from its template and then plays the pieces in order, one
 * at a time. BuildAsync must have finished before PlayShowAsync runs, since the second reads the
 * fields that the first fills. Skip acts on the piece that currentPlayingEffect holds, while
 * SkipAll raises a flag that ends the present wait and makes later PlaySkippable calls return at
 * once. The total and the banner bypass that flag, so they are shown even after SkipAll.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>
/// Builds the pieces of a stage's show from its result and plays them in turn: the members, a last performance where there is one,
/// the total, a banner. It plays once.
/// </summary>
public abstract class KvStageShow : Component
{
    public const string ChallengeEffectAnimName = "event_stage_effect_challenge", TotalVoltageAnimName = "total_voltage",
        PerformanceCharaAnimName = "performance_character";

    [Set] public KvStageShowTemplates templates;

    private KvEventStageEffect? stageEffect;
    private KvEventStageLastPerformanceStart? lastPerformanceStart;
    private KvEventStageLastPerformance? lastPerformance;
    private KvAnimSkipController resultAnim;
    /// <summary>
    /// Set by Play and cleared after the banner, so Skip has no effect before the first piece or
    /// after the last.
    /// </summary>
    private KvAnimSkipController? currentPlayingEffect;
    private KvResponseEventStageScore? performanceScore;
    /// <summary>
    /// Stays -1 without a last performance; otherwise a place in the list of members, from which
    /// the performance's own score is left out.
    /// </summary>
    private int performanceIndex = -1;
    private bool isSkippedAll;

    /// <summary>The performer's place among the members; the first where she is none of them.</summary>
    public static int FindPreformanceIndex(List<KvResponseEventStageScore> pCardScores, KvResponseEventStageScore pPerformance) =>
        Math.Max(pCardScores.FindIndex(score => score.userCardId == pPerformance.userCardId), 0);

    public static string GetPerformanceName(KvUserCard pUserCard, bool bIsSpPerformance) =>
        SearchPerformance(bIsSpPerformance ? pUserCard.GetMasterCard().spPerformanceId : pUserCard.GetMasterCard().soloPerformanceId)
            ?.name ?? "";

    /// <summary>Hurries the piece that plays to its next point.</summary>
    public void Skip() => currentPlayingEffect?.Skip();

    /// <summary>Goes straight to the total. Before the pieces are there it does nothing.</summary>
    public void SkipAll() => isSkippedAll = stageEffect != null;

    protected async Task BuildAsync(KvEventStageEffectParam param, CancellationToken ct)
    {
        // The picture is awaited before any piece exists, so a SkipAll during this load has no
        // effect.
        var backGround = await KvStage.LoadPicture(param.GetBgImagePath(), Object.Name, ct);
        var members = param.resultInfo.scores.FindAll(score => !score.IsChallengePerformance());
        stageEffect = Make<KvEventStageEffect>(templates.stageEffectTemplate);
        stageEffect.Init(param, members, param.resultInfo.totalScore, backGround);
        performanceScore = param.resultInfo.scores.Find(score => score.IsChallengePerformance());
        if (performanceScore is not null)
        {
            var card = KvUserData.FindUserCardByID((ulong)performanceScore.userCardId);
            // Decides both the template and the name, so that the two belong to the same kind of
            // performance.
            bool isSpecial = card.IsReleasedSpPerformane();
            // With members A, B and C, a performance by C gives 2, and one by somebody outside the
            // list gives 0, so the index is not negative here.
            performanceIndex = FindPreformanceIndex(members, performanceScore);
            lastPerformanceStart = Make<KvEventStageLastPerformanceStart>(templates.lastPerformanceStartTemplate);
            lastPerformanceStart.Init(performanceIndex);
            lastPerformance = Make<KvEventStageLastPerformance>(
                isSpecial ? templates.lastSpPerformanceTemplate : templates.lastSoloPerformanceTemplate);
            lastPerformance.Init(performanceScore, GetPerformanceName(card, isSpecial), backGround);
            stageEffect.SetPerformanceCharacter(performanceIndex);
        }
        resultAnim = Make<KvAnimSkipController>(templates.BannerOf(param.stageType, param.resultInfo));
    }

    private T Make<T>(SceneObject template) where T : class => KvDef.Create<T>(template, Object, false)!;

    /// <param name="skipButton">Is taken away once there is nothing left to skip to.</param>
    protected async Task PlayShowAsync(KvButtonFast? skipButton, CancellationToken ct)
    {
        var main = stageEffect!;
        await PlaySkippable(main, ChallengeEffectAnimName, ct);
        main.SetActiveSkipAnimation();
        if (performanceScore is not null)
        {
            await PlaySkippable(lastPerformanceStart!, null, ct);
            lastPerformanceStart!.Object.Active = false;
            await PlaySkippable(lastPerformance!, null, ct);
            lastPerformance!.Object.Active = false;
            // Done after a skip as well, because a skip shortens only the waits; the total thus
            // plays with the performance's score already handed to the main piece.
            main.UpdatePerformanceScore(performanceIndex, performanceScore.GetPerformanceScore());
            await PlaySkippable(main, PerformanceCharaAnimName, ct);
        }
        if (skipButton != null) skipButton.Object.Active = false;
        Play(main, TotalVoltageAnimName);
        await Frames.Until(() => !main.IsPlaying(), ct);
        Play(resultAnim, null);
        await Frames.Until(() => !resultAnim.IsPlaying(), ct);
        main.ActiveTouchObject();
        currentPlayingEffect = null;
    }

    private async Task PlaySkippable(KvAnimSkipController piece, string? clip, CancellationToken ct)
    {
        if (isSkippedAll) return;
        Play(piece, clip);
        // SkipAll ends the wait but does not itself stop the clip; the caller moves on, and the
        // next Play replaces the current piece.
        await Frames.Until(() => isSkippedAll || !piece.IsPlaying(), ct);
    }

    private void Play(KvAnimSkipController piece, string? clip)
    {
        piece.Object.Active = true;
        currentPlayingEffect = piece;
        piece.Play(clip);
    }
}
