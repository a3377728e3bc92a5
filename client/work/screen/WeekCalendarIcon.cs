/*
 * Shows the weeks left on two pages, the old one lying over the new; SetRemainWeek lays them out,
 * then the page is either turned or simply hidden.
 */
namespace Kv.Work;

/// <summary>A tear-off calendar of the weeks until a run's goal.</summary>
public class WeekCalendarIcon : Component
{
    [Set] private Text prevWeekText, currentWeekText, currentGoalText;
    [Set] private SceneObject prevPageRoot;
    [Set] private ClipPlayer turnOverAnimation;

    public string GoalTextString => currentGoalText.Content;

    public void Initialize(string goalName) => currentGoalText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__UNTIL, goalName);

    /// <summary>Last week's page still covers this week's.</summary>
    public void SetRemainWeek(int remainWeek)
    {
        prevWeekText.ShowPlain(remainWeek + 1);
        currentWeekText.ShowPlain(remainWeek);
        prevPageRoot.Active = true;
        // Playing, rewinding and applying puts the page back in its first pose, and Stop holds it
        // there until the turn is wanted.
        turnOverAnimation.Play();
        turnOverAnimation.Rewind();
        turnOverAnimation.ApplyNow();
        turnOverAnimation.Stop();
    }

    public void ShowRemainWeekImmediate() => prevPageRoot.Active = false;

    public void PlayTurnOverAnimation() => turnOverAnimation.Play();
}
