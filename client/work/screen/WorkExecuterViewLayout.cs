/*
 * Spreads a week's assignments over a fixed set of sites and plays their gains in turn. SetUp
 * pairs them by position, so the caller must pass as many assignments as there are sites, sorted
 * from fewest idols to most.
 */
namespace Kv.Work;

/// <summary>How so many sites share the screen. The first has the fewest idols, the last the most.</summary>
public class WorkExecuterViewLayout : Component
{
    [Set] private List<WorkExecuterViewTaskSite> taskSiteViews = [];

    public IReadOnlyList<WorkExecuterViewTaskSite> TaskSiteViews => taskSiteViews;

    public int Count => taskSiteViews.Count;

    public void SetUp(IReadOnlyList<Assignment> assignments, IReadOnlyList<TaskViewSettings> tasks,
                      IReadOnlyList<WorkExecuterViewIdol> idolViews)
    {
        Object.PlaceLast();
        foreach (var (site, assignment) in taskSiteViews.Zip(assignments))
        {
            // Throws if the task has no settings.
            site.SetUp(tasks.First(task => task.Task == assignment.Task));
            site.Assign(idolViews.Where(view => assignment.Idols.Contains(view.Idol)));
        }
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;

    public async ValueTask PlayMotivationGainAnimations(IReadOnlyList<MotivationGain> gains, CancellationToken ct)
    {
        // Each site is awaited before the next begins, so a skip that ends the current one leaves
        // the later ones to play.
        foreach (var site in taskSiteViews) await site.PlayIdolMotivationGainAnimationAsync(gains, ct);
    }
}
