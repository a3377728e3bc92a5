/*
 * Requests a marathon's awards, hands them to the effect and plays it, then waits for a tap to
 * record the event as seen and go to its top. SetInputParam must come before the screen opens,
 * because OnCreated takes the input. The answer creates the parameters on which the effect, the
 * tap and the way back all rely.
 */
namespace Troupe.Client;

/// <summary>An event's closing show. It counts as seen only by the tap that leaves it after its end.</summary>
public class KvScreenEventAwards : Component
{
    private static readonly KvHandover<(int EventId, int TotalPoint, int Rank, eEVENT_TYPE Type)> s_input = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvScreenEventAwardsEffect effectManager;

    private KvScreenEventAwardParams eventParams = null!;
    private bool isFinishedEffect;

    /// <param name="eEventType">Only marathons have awards; dramas on stage count as such.</param>
    public static void SetInputParam(int eventId, int totalPoint, int userRank, eEVENT_TYPE eEventType) =>
        s_input.Leave((eventId, totalPoint, userRank, eEventType));

    public void RequestEventTop() => eventParams.ReqScreen();

    protected override void OnCreated()
    {
        var (eventId, totalPoint, rank, type) = s_input.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            // Checked before the request, so that another kind of event sends nothing.
            if (!type.IsMarathon()) throw new NotSupportedException($"an event of kind {type} has no awards");
            KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MARATHON_AWARDS, loads.Add<KvResponseMarathonAwards>(answer =>
            {
                eventParams = new KvScreenMarathonAwardParams(answer, eventId, totalPoint, rank);
                // The same counter is passed on, so that the pictures are counted among the
                // screen's loads.
                effectManager.InitializeUI(eventParams, loads);
            }), new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = eventId });
        });
    }

    protected override void OnStarted()
    {
        // An empty handler, so the back key does not leave the show.
        thisScreen.OnBackKeyPressed(() => { });
        KvUIAudioPlayer.PlayBgmAfterLoading(
            KvUIAudioPlayer.eBGM_TYPE.EVENT, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM9008_PRODUCTION, true, 0, 0.3f);
        // Play reads the parameters that InitializeUI stored, so the answer must have come by now.
        effectManager.Play(() => isFinishedEffect = true);
    }

    protected override void OnFrame()
    {
        // Taps during the animation are not taken as leaving; the flag is set only when the effect
        // reports its end.
        if (!isFinishedEffect || !Input.PointerPressed()) return;
        eventParams.SaveLocalData();
        RequestEventTop();
    }
}
