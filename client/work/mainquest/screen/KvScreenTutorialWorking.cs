namespace Troupe.Client;

/// <summary>The guide's word after the first week of work, when the count has just moved on to the second.</summary>
public class KvScreenTutorialWorking : KvScreenTutorialWorkGroupBase
{
    private const int c_MESSAGE_SET_ID_1st = 10;

    public override void ProcessEnd(Action callback)
    {
        tutorialActionQueue.Clear();
        if (IsWeekNumber(2)) tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_MESSAGE_SET_ID_1st, next));
        PlayTutorial(callback);
    }
}
