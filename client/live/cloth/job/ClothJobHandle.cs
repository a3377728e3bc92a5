namespace Kv.ClothBone.Job;

/// <summary>
/// Runs one model's job on a worker, frame after frame, without garbage. A job that no worker has begun when it is
/// needed is done by whoever waits, so a busy pool never holds a frame up.
/// </summary>
internal sealed class ClothJobHandle(ClothBoneJob job) : IThreadPoolWorkItem
{
    private const int Idle = 0, Due = 1, Running = 2, Done = 3;
    private int state;

    public void Schedule()
    {
        Volatile.Write(ref state, Due);
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Waits for the job; false if none was scheduled.</summary>
    public bool Complete()
    {
        Execute();
        for (var spin = new SpinWait(); Volatile.Read(ref state) == Running;) spin.SpinOnce(sleep1Threshold: -1);
        return Interlocked.Exchange(ref state, Idle) == Done;
    }

    public void Execute()
    {
        if (Interlocked.CompareExchange(ref state, Running, Due) != Due) return;
        try { job.Execute(); }
        finally { Volatile.Write(ref state, Done); }
    }
}
