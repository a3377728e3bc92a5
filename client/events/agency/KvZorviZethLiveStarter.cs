/*
 * Sends the start request with period, song difficulty, deck and guest, and has the started live
 * deleted on the server when the player quits by force.
 */
namespace Troupe.Client;

/// <summary>Starts an agency live with its guest; the server takes the LP.</summary>
public class KvZorviZethLiveStarter(KvScreenZethLiveParam pInputParam, int zorviLiveId, uint sGuestUserId, ulong sGuestCenterCardId)
    : KvZethLiveStarter(pInputParam)
{
    public override void InternalReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess) =>
        KvAPIManager.ReqAPI<KvResponseLiveStarting>(KvAPIDef.eAPITYPE.ZORVI_LIVE_START, response =>
        {
            // Stored before the callback, so that whatever follows already sees the points the
            // server has left the player.
            KvUserData.GetUserDataCommon().SetStatusPoints(response.user);
            pCallbackOnSuccess(response);
        }, new KvRequestZorviLiveStarting
        {
            zorviLiveId = zorviLiveId, songDifficultyId = FindSongDifficultyId(), deckId = mbrInputParam.pUserDeck!.id,
            guest = new() { id = sGuestUserId, cardId = sGuestCenterCardId },
        });

    /// <summary>
    /// The way back to the top opens through done, which is called when the delete request is
    /// answered.
    /// </summary>
    public override void ProcessLiveForceQuit() => LeaveAfter(
        done => KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.ZORVI_LIVE_DELETE, _ => done()),
        KvScreenDef.eSCREENPATHTYPE.ZORVI_LIVE_TOP);
}
