namespace Troupe.Client;

/// <summary>
/// Builds the drawn show and passes the rhythm game's calls on to its idols. The show runs on game time, which the manager holds at 0
/// while it is paused. Its operations do nothing without one.
/// </summary>
[FrameOrder(-15)]
public class ZethLiveManager2D : Component
{
    private const int c_FRAME_RATE = 60;

    [Set] public Camera mainCamera;
    [Set] public SceneObject root_STAGE, root_CYALUME, root_CHARA;

    /// <summary>By the deck's slots.</summary>
    private readonly List<ZtCharaController> m_pControlCHARA = [];
    private ZtKizunaManager m_pManagerKIZUNA = new();
    private float m_fOriginalTimeScale = 1;
    private bool isPaused;

    public static ZethLiveManager2D? I { get; private set; }

    /// <summary>Once for each manager.</summary>
    public static void StartLive(ZtLiveInitParam pInitParam) => I?._Init(pInitParam);

    public static void Pause(bool bIsPause) => I?.isPaused = bIsPause;

    public static bool IsPaused() => I is { isPaused: true };

    public static Camera? GetLiveCamera() => I?.mainCamera;

    /// <summary>Stops everybody, then starts a numbered action of the idol in a slot, or of the bonded pair.</summary>
    public static void PlayPerformance(int sCharaId, ZtDef.ePERFORMSTATE ePerform, int sRankOrId)
    {
        if (I is null) return;
        StopPerformance();
        if (ePerform == ZtDef.ePERFORMSTATE.KIZUNA) I.m_pManagerKIZUNA.PlayPerformance(sRankOrId);
        else I.m_pControlCHARA.ElementAtOrDefault(sCharaId)?.PlayPerformance(ePerform, sRankOrId);
    }

    public static void StopPerformance() => I?.m_pControlCHARA.ForEach(idol => idol.StopPerformance());

    public List<ZtCharaController> Internal_GetCharaControllers() => m_pControlCHARA;

    protected override void OnCreated() => I = this;

    protected override void OnFrame() => Time.Scale = isPaused ? 0 : 1;

    protected override void OnDestroyed()
    {
        Time.TargetRate = c_FRAME_RATE;
        Time.Scale = m_fOriginalTimeScale;
        I = null;
    }

    private void _Init(ZtLiveInitParam pParam)
    {
        isPaused = false;
        m_fOriginalTimeScale = Time.Scale;
        Time.Scale = 1;
        Time.TargetRate = c_FRAME_RATE;
        ZtDef.CreateComponent<ZtStageController>(ZtDef.s_fRESPATH_TEMPLATE_STAGE, root_STAGE).Init(pParam.tex_STAGE);

        // An idol without a picture keeps her place unseen, so that the slots of the others stay theirs.
        foreach (var (slot, picture) in pParam.tex_CHARA.Index())
        {
            var idol = ZtDef.CreateComponent<ZtCharaController>(ZtDef.s_fRESPATH_TEMPLATE_CHARA, root_CHARA);
            idol.Init(pParam.pos_CHARA.ElementAtOrDefault(slot), pParam.tall_CHARA, picture);
            idol.InitPerformance(pParam.param_PERFORMANCE[slot], pParam.param_OUTRO[slot], pParam.param_KIZUNA[slot]);
            m_pControlCHARA.Add(idol);
        }

        var sticks = ZtCyalumeController.Create(ZtDef.s_fRESPATH_TEMPLATE_CYALUME, pParam.partNum_CYALUME, pParam.pos_CYALUME,
            pParam.partDist_CYALUME);
        sticks.Object.SetParent(root_CYALUME);
        sticks.Init(pParam.tall_CYALUME, pParam.tex_CYALUME, pParam.color_CYALUME);

        m_pManagerKIZUNA = new();
        m_pManagerKIZUNA.RegisterCharaForKizuna(pParam.Kizuna_CharaListId_1, pParam.Kizuna_CharaListId_2);
    }
}
