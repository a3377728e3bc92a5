namespace Troupe.Client;

/// <summary>What both level-ups share: a chibi for every idol of the run, of which the clip moves those who are on stage.</summary>
public abstract class KvLevelUpPerformance : KvFullScreenPerformance
{
    [Set] public SceneObject objectChibiCharaParent;
    [Set] public Text textLevelBefore, textLevelAfter, textIdolName;

    private readonly KvChibiChara[] mbrChibiCharas = new KvChibiChara[KvScreenWorkGroup.c_IDOL_NUM];

    /// <summary>From left to right.</summary>
    protected List<KvChibiChara> OnStage { get; } = [];

    public void Initialize()
    {
        var host = KvScreenWorkGroup.I!;
        foreach (var idol in host.GetIdolModels())
        {
            KvChibiChara.Load(objectChibiCharaParent, idol.GetMstChara(),
                host.GetAsyncLoadHelper().Register<KvChibiChara>(chibi => mbrChibiCharas[idol.GetIndex()] = chibi), false, false);
        }
    }

    public override void MainUpdate()
    {
        base.MainUpdate();
        foreach (var chibi in OnStage) chibi.MainUpdate();
    }

    /// <param name="sLevel">The one that was reached; the one before it is shown beside it.</param>
    protected void Play(int sLevel, params (KvWorkPartIdolModel Idol, SceneObject Place)[] cast)
    {
        Object.Active = true;
        foreach (var chibi in mbrChibiCharas) chibi.Object.Active = false;
        OnStage.Clear();
        foreach (var (idol, place) in cast)
        {
            var chibi = mbrChibiCharas[idol.GetIndex()];
            chibi.Object.SetParent(place);
            chibi.Object.Active = true;
            OnStage.Add(chibi);
        }
        StopChibiChara();
        textIdolName.Content = string.Join(" ＆ ", cast.Select(x => x.Idol.GetMstChara().name));
        textLevelBefore.ShowPlain(sLevel - 1);
        textLevelAfter.ShowPlain(sLevel);
        Play();
    }

    // ---- called by the clip

    public void PlayChibiChara(eCHIBICHARA_ANIM eAnim) => OnStage.ForEach(chibi => chibi.Play(eAnim, null, ClipWrap.Loop, 1));

    public void StopChibiChara() => OnStage.ForEach(chibi => chibi.Stop(true));

    public void StopChibiCharaAfter(int sFrames) => KvWait.WaitFrame(sFrames, () =>
    {
        if (!IsDestroyed) StopChibiChara();
    });
}
