/*
 * Passes its calls straight to the static KvWait and keeps no state, so KvWait.Initialize must
 * have run first. PauseAll, ResumeAll and StopAll therefore also reach waits that others started
 * directly on KvWait.
 */
namespace Troupe.Client;

/// <summary>The waits as a service.</summary>
public class KvWaitServiceWithManager : KvWaitService
{
    public KvWaitToken WaitSeconds(float fTimeDuration, Action? cbOnFinish) => KvWait.WaitSeconds(fTimeDuration, cbOnFinish);

    public KvWaitToken WaitFrame(int sFrameNum, Action? cbOnFinish) => KvWait.WaitFrame(sFrameNum, cbOnFinish);

    public void Pause(KvWaitToken pToken) => KvWait.Pause(pToken);

    public void Resume(KvWaitToken pToken) => KvWait.Resume(pToken);

    public void Stop(KvWaitToken pToken) => KvWait.Stop(pToken);

    public void PauseAll() => KvWait.PauseAll();

    public void ResumeAll() => KvWait.ResumeAll();

    public void StopAll() => KvWait.StopAll();
}
