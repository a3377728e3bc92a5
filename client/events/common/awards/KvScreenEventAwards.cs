namespace Troupe.Client;

/// <summary>An event's closing show. It counts as seen only by the tap that leaves it after its end.</summary>
[OfPlayer]
public class KvScreenEventAwards : Component
{
    private static int s_EVENT_ID, s_TOTAL_POINT, s_USER_RANK;
    private static eEVENT_TYPE s_EVENT_TYPE;

    [Set] public KvScreen thisScreen;
    [Set] public KvScreenEventAwardsEffect effectManager;

    private KvScreenEventAwardParams eventParams = null!;
    private bool isFinishedEffect;

    /// <param name="eEventType">Only marathons have awards; dramas on stage count as such.</param>
    public static void SetInputParam(int eventId, int totalPoint, int userRank, eEVENT_TYPE eEventType) =>
        (s_EVENT_ID, s_TOTAL_POINT, s_USER_RANK, s_EVENT_TYPE) = (eventId, totalPoint, userRank, eEventType);

    public void RequestEventTop() => eventParams.ReqScreen();

    protected override void OnCreated() => KvLoadCounter.LoadOnAwake(this, loads =>
    {
        if (!s_EVENT_TYPE.IsMarathon()) throw new NotSupportedException($"an event of kind {s_EVENT_TYPE} has no awards");
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MARATHON_AWARDS, loads.Add<KvResponseMarathonAwards>(answer =>
        {
            eventParams = new KvScreenMarathonAwardParams(answer, s_EVENT_ID, s_TOTAL_POINT, s_USER_RANK);
            effectManager.InitializeUI(eventParams, loads);
        }), new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = s_EVENT_ID });
    });

    protected override void OnStarted()
    {
        thisScreen.OnBackKeyPressed(() => { });
        KvUIAudioPlayer.PlayBgmAfterLoading(
            KvUIAudioPlayer.eBGM_TYPE.EVENT, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM9008_PRODUCTION, true, 0, 0.3f);
        effectManager.Play(() => isFinishedEffect = true);
    }

    protected override void OnFrame()
    {
        if (!isFinishedEffect || !Input.PointerPressed()) return;
        eventParams.SaveLocalData();
        RequestEventTop();
    }
}
