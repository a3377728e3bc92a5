/*
 * Shows a tip of the kind that was left with SetInstanceTipsType, choosing anew each time the
 * display is enabled, and passes the progress of its KvScreenLoading on to the bar in every frame.
 */
namespace Troupe.Client;

/// <summary>The display before a work: the bar and a tip.</summary>
public class KvScreenLoadingProduce : Component
{
    private const KvDef.eLOADING_TIPS_TYPE defaultTipsType = KvDef.eLOADING_TIPS_TYPE.PRODUCE;

    private static readonly KvHandover<KvDef.eLOADING_TIPS_TYPE> s_tipsType = new(defaultTipsType);

    [Set] public KvScreenCommonLoadingProgress loadingProgress;
    [Set] public KvScreenLoading thisScreenLoading;
    [Set] public Text tipsText, loadingText, tipsTitleText;

    /// <summary>The kind of tip that the next display shows.</summary>
    public static void SetInstanceTipsType(KvDef.eLOADING_TIPS_TYPE eTipsType) => s_tipsType.Leave(eTipsType);

    protected override void OnStarted() =>
        loadingText.Content = KvLocalizeManager.GetMessage(KvLocalizeCode.c_LOADING__NOW_LOADING)?.message ?? "";

    protected override void OnEnabled() => ShowTip();

    protected override void OnFrame() => loadingProgress.SetProgress(thisScreenLoading.loadingProgress);

    private void ShowTip()
    {
        // Taken ahead of the check for tip data, so the handover is collected on each showing,
        // whether or not a tip can be shown.
        var type = s_tipsType.Take();
        if (!KvMasterManager.HasMasterData<KvMasterTips>()) return;
        var tips = KvMasterManager.GetMasterData<KvMasterTips>().Values.ToLookup(tip => (KvDef.eLOADING_TIPS_TYPE)tip.tipType);
        // A kind without tips falls back to PRODUCE. If that has none either, the lookup yields an
        // empty sequence instead of throwing, and the texts stay as they are.
        var fitting = tips[tips.Contains(type) ? type : defaultTipsType].ToArray();
        if (fitting.Length == 0) return;
        var chosen = fitting[Loop.Random.Next(fitting.Length)];
        tipsTitleText.Content = chosen.title;
        tipsText.Content = chosen.description;
    }
}
