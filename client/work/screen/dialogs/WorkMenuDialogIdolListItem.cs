/*
 * Fills one row of the menu, once the menu has created its list items, with an idol's picture,
 * name, motivation and trust.
 */
namespace Kv.Work;

/// <summary>One idol in a run's menu: her motivation and her trust.</summary>
public class WorkMenuDialogIdolListItem : Component
{
    [Set] private Image idolThumbnailImage;
    [Set] private Text idolNameText, trustLevelText, trustExpText;
    [Set] private KvMotivationGauge motivationGauge;
    [Set] private KvUIGauge trustExpGauge;

    public void Initialize(IWorkContext context, Idol idol)
    {
        idol.GetMaster().GetSpriteThumbnailNormal(idolThumbnailImage.Expect(), false);
        idolNameText.Content = idol.GetMaster().name;
        motivationGauge.SetCurrentMotivation(context.MotivationOf(idol).Value);
        motivationGauge.SetUp(KvMotivationGauge.eMODE.NORMAL, 0);
        motivationGauge.Play();

        // Trust must be present in a run that opens the menu, as must motivation; unlike missions
        // and bonds, neither is checked for null.
        var trust = context.SubContextRegistry.Find<IdolTrustContext>()!.Find(idol);
        // Both numbers come from one call and feed the gauge and its text, so the two agree.
        trust.ComputeRelativeExp(out int gathered, out int needed);
        trustLevelText.ShowPlain(trust.Level);
        trustExpGauge.ShowExp(trustExpText, gathered, needed);
    }
}
