/*
 * Starting a wait returns a KvWaitToken; keep it, because Pause, Resume and Stop pick out a single
 * wait by that token.
 */
namespace Troupe.Client;

/// <summary>Callbacks after some seconds or frames.</summary>
public interface KvWaitService
{
    KvWaitToken WaitSeconds(float fTimeDuration, Action? cbOnFinish);

    KvWaitToken WaitFrame(int sFrameNum, Action? cbOnFinish);

    void Pause(KvWaitToken pToken);

    void Resume(KvWaitToken pToken);

    void Stop(KvWaitToken pToken);

    void PauseAll();

    void ResumeAll();

    void StopAll();
}
