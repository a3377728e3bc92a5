namespace Kv.CutinEffect;

/// <summary>The waits of the cut-ins that are pages of a result.</summary>
internal static class ResultCutinSteps
{
    public static async Task Slide(KvAnimPlayer motion, CancellationToken ct)
    {
        motion.PlayAll();
        await Frames.Until(motion.IsEnd, ct);
    }

    /// <summary>Puts the OK button in the skip button's place. It is deaf for a moment, lest a tap meant to skip end the cut-in.</summary>
    public static async Task OfferOk(KvButtonFast skip, KvButtonFast ok, float delay, CancellationToken ct)
    {
        skip.Object.Active = false;
        ok.Object.Active = true;
        ok.Enabled = false;
        await Frames.Seconds(delay, ct);
        ok.Enabled = true;
    }

    public static Task Click(KvButtonFast button, CancellationToken ct) => KvAwait.Done(button.OnClickUp, ct);
}
