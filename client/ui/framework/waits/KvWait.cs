namespace Troupe.Client;

/// <summary>Callbacks after some seconds or frames, all advanced once per frame in the order in which they were added.</summary>
public sealed class KvWait
{
    public enum eTYPE { SECONDS, FRAME }

    private readonly List<KvWaitSingle> mbrWaitList = [], mbrReleaseList = [], cache_CacheList = [];

    public static KvWait? I { get; private set; }

    public static void Initialize() => I ??= new KvWait();

    public static void Update()
    {
        I!.MainUpdate(I.mbrWaitList, Time.Delta);
        I.MainUpdate(I.mbrReleaseList, Time.RealDelta);
    }

    public static KvWaitToken WaitSeconds(float fTimeDuration, Action? cbOnFinish) =>
        Add(I!.mbrWaitList, new KvWaitSingle(eTYPE.SECONDS, fTimeDuration, 0, cbOnFinish));

    /// <summary>A wait of N frames ends in the advance after the N-th.</summary>
    public static KvWaitToken WaitFrame(int sFrameNum, Action? cbOnFinish) =>
        Add(I!.mbrWaitList, new KvWaitSingle(eTYPE.FRAME, 0, sFrameNum, cbOnFinish));

    /// <summary>
    /// A wait that nobody can stop or pause. It is for giving back what the framework holds, such as a barrier
    /// over the whole screen: screens stop all waits as they please, and a paused live stops the game's time.
    /// </summary>
    internal static void Release(float fTimeDuration, Action cbOnFinish) =>
        Add(I!.mbrReleaseList, new KvWaitSingle(eTYPE.SECONDS, fTimeDuration, 0, cbOnFinish));

    /// <inheritdoc cref="Release"/>
    internal static void ReleaseAfterFrames(int sFrameNum, Action cbOnFinish) =>
        Add(I!.mbrReleaseList, new KvWaitSingle(eTYPE.FRAME, 0, sFrameNum, cbOnFinish));

    public static void Pause(KvWaitToken? pToken) => Find(pToken)?.SetPause(true);

    public static void Resume(KvWaitToken? pToken) => Find(pToken)?.SetPause(false);

    /// <summary>Its callback will not run.</summary>
    public static void Stop(KvWaitToken? pToken) => Find(pToken)?.Stop();

    public static void PauseAll() => I!.mbrWaitList.ForEach(w => w.SetPause(true));

    public static void ResumeAll() => I!.mbrWaitList.ForEach(w => w.SetPause(false));

    public static void StopAll() => I!.mbrWaitList.ForEach(w => w.Stop());

    private static KvWaitSingle? Find(KvWaitToken? pToken) => I!.mbrWaitList.Find(w => w.GetToken() == pToken);

    private static KvWaitToken Add(List<KvWaitSingle> pList, KvWaitSingle pWait)
    {
        pList.Add(pWait);
        return pWait.GetToken();
    }

    // Waits that a callback adds first advance in the next frame.
    private void MainUpdate(List<KvWaitSingle> pList, float fDelta)
    {
        if (pList.Count == 0) return;
        cache_CacheList.AddRange(pList);
        foreach (var wait in cache_CacheList) wait.MainUpdate(fDelta);
        cache_CacheList.Clear();
        pList.RemoveAll(static w => w.isEnd());
    }
}
