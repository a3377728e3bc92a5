/*
 * Counts frames and seconds side by side and compares the one that eType names. KvWait calls
 * MainUpdate once per frame and drops the wait when isEnd is true.
 */
namespace Troupe.Client;

/// <summary>One wait. It ends in the first advance that finds its time or frames counted.</summary>
public class KvWaitSingle(KvWait.eTYPE eType, float fDuration, int sFrameMax, Action? cbOnEnd)
{
    private int mbrCountFrame;
    private float mbrCountTime;
    private bool mbrBeginProcess = true, mbrPause;
    private KvWaitToken mbrToken = new();

    public bool isEnd() => !mbrBeginProcess;

    public void SetPause(bool bPause) => mbrPause = bPause;

    public void Stop() => mbrBeginProcess = false;

    public void SetToken(KvWaitToken pToken) => mbrToken = pToken;

    public KvWaitToken GetToken() => mbrToken;

    public void MainUpdate() => MainUpdate(Time.Delta);

    public void MainUpdate(float fDelta)
    {
        if (mbrPause || !mbrBeginProcess) return;
        // The check precedes the count: for 2 frames, two advances count and the third runs the
        // callback. A length of 0 ends in the first advance.
        if (eType == KvWait.eTYPE.FRAME ? mbrCountFrame < sFrameMax : mbrCountTime < fDuration)
        {
            mbrCountFrame++;
            mbrCountTime += fDelta;
            return;
        }
        // A failing callback is logged, so the wait still ends and the others still advance.
        try { cbOnEnd?.Invoke(); }
        catch (Exception e) { Log.Exception(e); }
        mbrBeginProcess = false;
    }
}
