namespace Troupe.Engine;

/// <summary>The thread that decodes cues. It sleeps while there is nothing to do.</summary>
internal static class SoundWorker
{
    private static readonly List<CueSamples> Waiting = [];
    private static Thread? thread;

    /// <summary>The coder has run for a while and is compiled well; until then it would hold up a frame.</summary>
    public static bool IsWarm { get; private set; }

    public static void Add(CueSamples samples)
    {
        lock (Waiting)
        {
            if (!Waiting.Contains(samples)) Waiting.Add(samples);
            Monitor.Pulse(Waiting);
            if (thread is not null) return;
            thread = new Thread(Work) { IsBackground = true, Name = "sound" };
            thread.Start();
        }
    }

    private static void Work()
    {
        for (int turn = 0; ; turn++)
        {
            CueSamples next;
            lock (Waiting)
            {
                Waiting.RemoveAll(static s => s.IsComplete || !s.IsWanted);
                while (Waiting.Count == 0) Monitor.Wait(Waiting);
                // A song that plays must never wait for effects that nobody hears yet.
                next = Waiting.MinBy(static s => s.Patience)!;
            }
            if (!next.IsComplete) next.Fill();
            if (turn == 500) IsWarm = true;
        }
    }
}
