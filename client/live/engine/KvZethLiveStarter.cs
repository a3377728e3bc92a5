/*
 * Holds the parameters of the chosen live for its subclasses and requests the 2D live screen; the
 * virtual methods are hooks that do nothing here.
 */
namespace Troupe.Client;

/// <summary>Starts one kind of live.</summary>
public abstract class KvZethLiveStarter(KvScreenZethLiveParam pInputParam)
{
    protected readonly KvScreenZethLiveParam mbrInputParam = pInputParam;

    public static void StartZethLive(KvZethLiveStarter pStarter, KvLoadingManager.eLOADTYPE eLoadType) =>
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.ZETH_LIVE2D, eLoadType);

    public virtual void InternalReqAPI(Action<KvResponseLiveStarting> pCallbackOnSuccess) { }

    public virtual void ProcessLiveForceQuit() { }

    /// <summary>
    /// Needs a row that matches both song and difficulty; gives 0 when there is none.
    /// </summary>
    protected int FindSongDifficultyId() => (int)(KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values.FirstOrDefault(row =>
        row.songId == mbrInputParam.pCurrentSong.keyId && row.difficulty == (int)mbrInputParam.eLiveDifficulty)?.keyId ?? 0);
}
