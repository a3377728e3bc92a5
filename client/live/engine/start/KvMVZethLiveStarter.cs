/*
 * Asks the server to start a video by song and deck, rather than by chart, and sets the rhythm
 * parameters for watching before they are bound. Giving up goes straight to the group screen, with
 * no request to the server first.
 */
namespace Troupe.Client;

/// <summary>Starts a song that is only watched: it costs nothing, has no result and cannot be resumed.</summary>
public class KvMVZethLiveStarter(KvScreenZethLiveParam pInputParam) : KvZethLiveStarter(pInputParam)
{
    private const int c_SCORE = 100;

    protected override bool KeepsPlace => false;

    /// <summary>
    /// The deck must be set by now, as its id is read without a check.
    /// </summary>
    public override void InternalReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MV_STARTING, pCallbackOnSuccess,
            new KvRequestMVStarting { songId = (int)mbrInputParam.pCurrentSong.keyId, deckId = mbrInputParam.pUserDeck!.id });

    public override void ProcessLiveForceQuit() => KvScreenZorviLiveGroup.Request();

    protected override void cbOnBeforeBindRhyhtmParam(KvRhythmParamBinder pBinder)
    {
        pBinder.bIsMovieMode = true;
        pBinder.bDoShowLyrics = KvLocalDataLiveSetting.LoadLiveSetting().doShowLyricsOnMV;
        // All four ranks begin at the base score itself.
        pBinder.pSongDifficulty =
            new() { rankBMinScore = c_SCORE, rankAMinScore = c_SCORE, rankSMinScore = c_SCORE, rankSsMinScore = c_SCORE };
        pBinder.sBaseScore = c_SCORE;
    }
}
