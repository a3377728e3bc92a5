/*
 * Runs one idol's share of the result screen: a motivation gauge, then a badge chosen by the
 * motivation, then perhaps an icon. Initialize fills in what stays the same, and SetUp must follow
 * it, since it fetches the gauge that the other methods use and clears the progress flags. The
 * screen then calls MainUpdate each frame, starts each step itself and polls the getters to see
 * when to go on.
 */
namespace Troupe.Client;

/// <summary>One idol at the end of a run: her card, her motivation, and the performance that follows from it.</summary>
public class KvScreenWorkGroupWorkResultItem : Component
{
    private const int c_MAX_CARD_NAME_LENGTH = 12;

    [Set] public SceneObject objectMotivationGaugeParent, objectFaceIconParent;
    [Set] public KvPerformanceUp performanceUpHigh, performanceUpMiddle, performanceUpLow;
    [Set] public ClipPlayer kizunaIcon;
    [Set] public Text textCardName, textCharaName, textCharaNameRoman;
    public int thresholdMiddle = 50;
    public float timeMotivaionUp = 0.1f;

    private KvWorkPartIdolModel mbrIdolModel;
    private KvMotivationGauge mbrMotivationGauge;
    private bool mbrHasStartedMotivaionUp, mbrHasStartedPerformanceUp, mbrHasFinishedPerformanceUp;

    /// <summary>
    /// The start flag is needed so that a gauge not yet played cannot count as finished.
    /// </summary>
    public bool GetHasFinishedMotivationUp() => mbrHasStartedMotivaionUp && mbrMotivationGauge.IsEnd();

    public bool GetHasStartedPerformanceUp() => mbrHasStartedPerformanceUp;

    public bool GetHasFinishedPerformanceUp() => mbrHasFinishedPerformanceUp;

    public bool IsAtRest() => GetHasFinishedMotivationUp() && mbrHasFinishedPerformanceUp && !kizunaIcon.IsPlaying;

    public void Initialize(int sIndex)
    {
        var host = KvScreenWorkGroup.I!;
        mbrIdolModel = host.GetIdolModel(sIndex);
        var card = mbrIdolModel.GetUserCard();
        var icon = KvFaceIcon.LoadFaceIconL(objectFaceIconParent);
        icon.SetCardData(card);
        icon.SetClickUpSoundON(false);
        icon.SetKizunaButtonActive(false);
        icon.SetSpecialIcon(host.GetWorkParam().IsMarathon());
        string[] names = card.GetMasterCard().GetSplitNames(c_MAX_CARD_NAME_LENGTH, card.isChanged);
        textCardName.Content = names[0];
        textCharaName.Content = names[1];
        textCharaNameRoman.Content = mbrIdolModel.GetMstChara().nameRoman;
    }

    public void SetUp()
    {
        mbrMotivationGauge = KvScreenWorkGroup.I!.PlaceMotivationGauge(mbrIdolModel, objectMotivationGaugeParent,
            KvMotivationGauge.eMODE.ENDING, timeMotivaionUp);
        mbrMotivationGauge.Hide();
        kizunaIcon.Object.Active = performanceUpHigh.Object.Active =
            performanceUpMiddle.Object.Active = performanceUpLow.Object.Active = false;
        mbrHasStartedMotivaionUp = mbrHasStartedPerformanceUp = mbrHasFinishedPerformanceUp = false;
    }

    public void MainUpdate() => mbrMotivationGauge.MainUpdate();

    public void PlayMotivaionUp(bool bSoundOn)
    {
        mbrHasStartedMotivaionUp = true;
        mbrMotivationGauge.Show(false);
        mbrMotivationGauge.SetSound(bSoundOn);
        mbrMotivationGauge.Play();
    }

    public void FinishMotivationUp() => mbrMotivationGauge.Skip();

    public void PlayPerformanceUp(bool bSoundOn)
    {
        var motivation = mbrIdolModel.GetMotivation();
        // The maximum is tested first and takes the high badge whatever the threshold. Below it,
        // with the threshold at 50, a value of 49 gives the low badge and 50 the middle one.
        var badge = motivation.IsMax() ? performanceUpHigh
            : motivation.Get(true) < thresholdMiddle ? performanceUpLow : performanceUpMiddle;
        // Started is set at once, finished only by the clip's callback.
        // FinishMotivationAndPerformanceUp relies on the first to avoid starting a badge twice,
        // and IsAtRest on the second to wait for its end.
        mbrHasStartedPerformanceUp = badge.Object.Active = true;
        badge.SetPerformanceValue(motivation.Get(true));
        badge.Play(bSoundOn, () => mbrHasFinishedPerformanceUp = true);
    }

    public void PlayKizunaIcon()
    {
        kizunaIcon.Object.Active = true;
        kizunaIcon.Play();
    }
}
