/*
 * Moves a shown total from one value to another and turns each value on the way into a level, a
 * gauge and a text by the level table. Fluctuate holds the reached level and the next one as
 * locals, which LevelUp moves on and Show reads. The animator belongs to the component, so a
 * second call during a running one would restart it under the first.
 */
namespace Troupe.Client;

/// <summary>Counts a total of experience up, with a flourish at each new level.</summary>
public class KvLevelAndExpGauge : Component
{
    private const double c_DELAY = 0.3;

    [Set] public Text levelText, expText;
    [Set] public KvUIGauge gauge;
    [Set] public KvClipAnimation levelUpAnimation;

    private readonly KvValueAnimator animator = new();

    protected override void OnCreated() => levelUpAnimation.Object.Active = false;

    /// <param name="doSkip">Asked after each step: while it says so, no frame passes between two.</param>
    public async Task Fluctuate<T>(int before, int after, float duration, Func<bool> doSkip, CancellationToken cancel = default)
        where T : KvMasterLevelBase, new()
    {
        var steps = KvMasterManager.GetMasterData<T>().Values;
        // The table needs a row at or below the starting total, or current is null.
        var current = steps.Where(step => step.exp <= before).MaxBy(step => step.level)!;
        var next = FindNext();
        Show(before);
        if (next is null) return;
        levelUpAnimation.Object.Active = false;
        animator.Animate(before, after, duration, KvAnimPlayer.eEASETYPE.EASE_OUT, 2);
        await Frames.Seconds(c_DELAY, cancel);
        while (next is not null && !animator.IsEnd())
        {
            animator.MainUpdate();
            // The cast drops fractions, so the last step takes the target itself to land exactly
            // on it.
            int exp = animator.IsEnd() ? after : (int)animator.GetResultFloat();
            while (exp >= next?.exp) LevelUp();
            Show(exp);
            // Skipping runs the steps on within one frame; at a zero Time.Delta it still waits, as
            // such steps would not bring the end nearer.
            if (!doSkip() || Time.Delta == 0) await Frames.Next(cancel);
        }

        T? FindNext() => steps.FirstOrDefault(step => step.level == current.level + 1);

        // One step can pass several levels: with levels at 0, 100 and 250, a step from 80 to 260
        // runs this twice. Then next is null, the comparison is false and both loops end.
        void LevelUp()
        {
            current = next!;
            next = FindNext();
            levelUpAnimation.Object.Active = true;
            levelUpAnimation.Stop();
            levelUpAnimation.Reset();
            levelUpAnimation.Play();
            KvUIAudioPlayer.PlaySe(SeCueType.UI_LVUP_001);
        }

        void Show(int exp)
        {
            levelText.Content = $"{current.level}";
            gauge.ShowExp(expText, exp - current.exp, next is null ? 0 : next.exp - current.exp);
        }
    }
}
