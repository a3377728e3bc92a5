namespace Troupe.Client;

/// <summary>The tutorial's side of a sub-screen of the work; it stands on the same object.</summary>
public abstract class KvScreenTutorialWorkGroupBase : KvScreenTutorialBase
{
    private KvWorkPartQuestModel mbrQuestModel;

    public void Initialize() => mbrQuestModel = KvScreenWorkGroup.I!.GetQuestModel();

    /// <summary>Before the sub-screen is left; it waits for the callback.</summary>
    public virtual void ProcessEnd(Action callback) => callback();

    public virtual void Process1stWeek() { }

    public virtual void Process2ndWeek() { }

    public virtual void Process3rdWeek() { }

    public virtual void Process4thWeek() { }

    public void TutorialCheck()
    {
        if (!KvTutorialManager.IsInTutorial()) return;
        Action[] weeks = [Process1stWeek, Process2ndWeek, Process3rdWeek, Process4thWeek];
        weeks.ElementAtOrDefault(mbrQuestModel.CalcWeekNumber() - 1)?.Invoke();
    }

    protected bool IsWeekNumber(int n) => mbrQuestModel.CalcWeekNumber() == n;
}
