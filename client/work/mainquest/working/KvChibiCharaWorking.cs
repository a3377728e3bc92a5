/*
 * Takes one chibi through each week of a run. Initialize binds the idol and starts loading her
 * chibi; once that has arrived, SetUp resets the stamps and flags for the week and fixes the
 * grade, and AnnounceResult later plays the motion and stamp of that grade. The owner calls
 * MainUpdate for the motions and the gauge, and reads the two announcement flags to decide when
 * the week may go on.
 */
namespace Troupe.Client;

/// <summary>One idol at work: her chibi with name, mood and gauge, and the stamp of her grade.</summary>
public class KvChibiCharaWorking : Component
{
    /// <summary>All but the chibi.</summary>
    [Set] public SceneObject canvasTop;
    [Set] public SceneObject objectChibiCharaParent, objectGaugeParent, spotlight;
    [Set] public KvFeelingIcons feelings;
    /// <summary>By grade.</summary>
    [Set] public List<KvWorkResult> results = [];
    [Set] public Text textIdolName;
    public eCHIBICHARA_ANIM animTypeIdle = eCHIBICHARA_ANIM.IDLE2, animTypeHighlightSelectedIdol = eCHIBICHARA_ANIM.IDLE2;
    /// <summary>By work, and by grade.</summary>
    public List<eCHIBICHARA_ANIM> animTypesWorking = [], animTypesAnnounceResult = [];
    public float timeMotivaionUp = 1;

    private KvWorkPartIdolModel mbrIdolModel;
    private KvMotivationGauge mbrMotivationGauge;
    private KvChibiChara mbrChibiChara;
    /// <summary>
    /// Fixed in SetUp and used later as the index into both animTypesAnnounceResult and results, so
    /// each list needs an entry at the number of every grade that can be decided.
    /// </summary>
    private KvDef.eWORK_RESULT_RANK mbrWorkResultRank;
    private bool mbrHasStartedAnnounced, mbrHasFinishedAnnounced;

    public KvWorkPartIdolModel GetIdolModel() => mbrIdolModel;

    public bool GetHasStartedAnnounced() => mbrHasStartedAnnounced;

    public bool GetHasFinishedAnnounced() => mbrHasFinishedAnnounced;

    public void Initialize(int sIndex)
    {
        var host = KvScreenWorkGroup.I!;
        mbrIdolModel = host.GetIdolModel(sIndex);
        textIdolName.Content = mbrIdolModel.GetMstChara().name;
        // The chibi arrives through the callback. Until then mbrChibiChara is null, and SetUp,
        // MainUpdate and Play would fail on it.
        KvChibiChara.Load(objectChibiCharaParent, mbrIdolModel.GetMstChara(),
            host.GetAsyncLoadHelper().Register<KvChibiChara>(chibi => mbrChibiChara = chibi), true, true);
    }

    /// <summary>Before the week's gains are acquired.</summary>
    public void SetUp()
    {
        var host = KvScreenWorkGroup.I!;
        mbrMotivationGauge = host.PlaceMotivationGauge(mbrIdolModel, objectGaugeParent, KvMotivationGauge.eMODE.ACQUIRE, timeMotivaionUp);
        mbrWorkResultRank = host.GetLogic().DecideRank(mbrIdolModel);
        foreach (var result in results) result.Object.Active = false;
        feelings.Show(mbrIdolModel.GetFeeling(), KvHappyIcon.c_PLACED);
        mbrHasStartedAnnounced = mbrHasFinishedAnnounced = false;
        spotlight.Active = mbrIdolModel.GetIsSelected();
        mbrChibiChara.Stop(true);
    }

    public void MainUpdate()
    {
        mbrChibiChara.MainUpdate();
        mbrMotivationGauge.MainUpdate();
    }

    /// <summary>In a loop.</summary>
    public void Play(eCHIBICHARA_ANIM eAnim) => mbrChibiChara.Play(eAnim, null, ClipWrap.Loop, 1);

    public void HighlightSelectedIdol() => Play(mbrIdolModel.GetIsSelected() ? animTypeHighlightSelectedIdol : animTypeIdle);

    /// <summary>
    /// Needs an assigned work, whose index must have an entry in animTypesWorking.
    /// </summary>
    public void StartWork() => Play(animTypesWorking[mbrIdolModel.GetAssignedWorkModel()!.GetIndex()]);

    public void AnnounceResult(bool bSoundOn)
    {
        mbrHasStartedAnnounced = true;
        // Read now and not in SetUp, because the server's answer may replace the selected idol's
        // next motivation in between.
        mbrMotivationGauge.SetFeatureMotivation(mbrIdolModel.GetMotivationNext());
        mbrMotivationGauge.SetSound(bSoundOn);
        mbrMotivationGauge.Play();
        Play(animTypesAnnounceResult[(int)mbrWorkResultRank]);
        // The stamp alone decides when the announcement is finished; the gauge and the looped
        // motion are not waited for.
        results[(int)mbrWorkResultRank].Play(bSoundOn, () => mbrHasFinishedAnnounced = true);
    }

    public void AnnounceResultIfNotYet(bool bSoundOn)
    {
        if (!mbrHasStartedAnnounced) AnnounceResult(bSoundOn);
    }

    public void Hide()
    {
        mbrChibiChara.Hide();
        canvasTop.Active = false;
    }

    public void Show()
    {
        canvasTop.Active = true;
        mbrChibiChara.Show();
    }
}
