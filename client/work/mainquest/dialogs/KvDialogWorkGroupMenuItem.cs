/*
 * Fills one row of the menu's idol list. The row's place in the scroll list picks the idol by the
 * same index, and her motivation, face, name and trust are then shown from that one model.
 */
namespace Troupe.Client;

/// <summary>One idol in the work's menu: her motivation and her trust.</summary>
public class KvDialogWorkGroupMenuItem : Component
{
    [Set] public KvScrollItem scrollItem;
    [Set] public SceneObject objectMotivationGaugeParent;
    [Set] public Image imageIdolFace;
    [Set] public Text textIdolName, textTrustLv, textTrustExp;
    [Set] public KvUIGauge gaugeTrustExp;

    protected override void OnStarted()
    {
        // An index beyond the idols, or no idols at all, leaves the row untouched.
        if (KvScreenWorkGroup.LoadIdolModelsByLocal()?.ElementAtOrDefault(scrollItem.itemIndex) is not { } idol) return;
        var gauge = KvMotivationGauge.Load(objectMotivationGaugeParent);
        gauge.Initialize();
        gauge.SetUp(KvMotivationGauge.eMODE.NORMAL, 0);
        gauge.SetCurrentMotivation(idol.GetMotivation());
        gauge.Play();

        // This character is the run's own copy, so the level and experience below include trust
        // acquired during the run.
        var character = idol.GetUserCharacter();
        idol.GetMstChara().GetSpriteThumbnailNormal(imageIdolFace.Expect(), false);
        textIdolName.Content = idol.GetMstChara().name;
        textTrustLv.ShowPlain(character.GetTrustLevel());
        gaugeTrustExp.ShowExp(textTrustExp, character.CalculateCurrentTrustExp(), character.CalculateNextTrustLevelExp());
    }
}
