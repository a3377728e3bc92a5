/*
 * Starts a marathon's live with its chart and deck, and on giving up has the server delete it by
 * the same marathon id before leaving for the event's top screen.
 */
namespace Troupe.Client;

/// <summary>Starts the live of a marathon event.</summary>
public class KvMarathonEventZethLiveStarter(KvScreenZethLiveParam pInputParam, int marathonId) : KvZethLiveStarter(pInputParam)
{
    public override void InternalReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MARATHON_EVENT_LIVE_STARTING, pCallbackOnSuccess, new KvRequestMarathonEventLiveStarting
        {
            marathonId = marathonId, songDifficultyId = FindSongDifficultyId(), deckId = mbrInputParam.pUserDeck!.id,
        });

    /// <summary>
    /// The delete request gets done as its callback, so a request that never calls back never
    /// reports done.
    /// </summary>
    public override void ProcessLiveForceQuit() => LeaveAfter(done => KvAPIManager.ReqAPI<KvResponseNull>(
        KvAPIDef.eAPITYPE.MARATHON_LIVE_DELETE, _ => done(), new KvRequestMarathonEventLiveDelete { marathonId = marathonId }),
        KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP);
}
