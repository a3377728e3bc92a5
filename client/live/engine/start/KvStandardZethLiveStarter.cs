/*
 * Requests the start of a quest's live, by one of two routes: the plain request, or in the
 * tutorial one that also carries a status and may move the tutorial on. Both send the chart alone,
 * without a deck, and end in the same success callback.
 */
namespace Troupe.Client;

/// <summary>Starts the live at the end of a main quest. Giving it up ends the quest.</summary>
public class KvStandardZethLiveStarter(KvScreenZethLiveParam pInputParam) : KvZethLiveStarter(pInputParam)
{
    private const int c_TUTORIAL_STATUS = 16;

    public override void InternalReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess)
    {
        var request = new KvRequestLiveStarting { songDifficultyId = FindSongDifficultyId() };
        if (!KvTutorialManager.IsInTutorial())
        {
            KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.LIVE_STARTING, pCallbackOnSuccess, request);
            return;
        }
        request.status = c_TUTORIAL_STATUS;
        KvAPIManager.ReqAPI<KvResponseLiveStarting>(KvAPIDef.eAPITYPE.TUTORIAL_LIVE_STARTING, response =>
        {
            // Set before the callback, so that what it starts already finds the new tutorial
            // state.
            if (KvTutorialManager.I is { ignoreUpdateTutorialState: false } tutorial)
                tutorial.SetTutorialState((KvTutorialManager.eTUTORIAL)response.status);
            pCallbackOnSuccess(response);
        }, request);
    }

    public override void ProcessLiveForceQuit() => LeaveAfter(KvScreenWorkGroup.Delete, KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
}
