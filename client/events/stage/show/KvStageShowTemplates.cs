/*
 * Holds the templates and picks the banner that ends a show.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>The pieces that a stage's show may need.</summary>
public class KvStageShowTemplates
{
    public SceneObject stageEffectTemplate, lastPerformanceStartTemplate, lastSoloPerformanceTemplate, lastSpPerformanceTemplate;
    public SceneObject stageSuccessTemplate, stageContinueTemplate, stageEncoreSuccessTemplate, eventStageResultTemplate;

    /// <summary>
    /// An event stage has its own banner whatever its points. Elsewhere the points come before the
    /// type: an encore with 0 gets the continue banner, with 1 the encore success.
    /// </summary>
    public SceneObject BannerOf(eEVENT_STAGE_TYPE eType, KvResponseEventStageResultInfo pResult) =>
        eType == eEVENT_STAGE_TYPE.EVENT_STAGE ? eventStageResultTemplate
        : pResult.basePoint < 1 ? stageContinueTemplate
        : eType == eEVENT_STAGE_TYPE.ENCORE_STAGE ? stageEncoreSuccessTemplate : stageSuccessTemplate;
}
