namespace Troupe.Client;

/// <summary>The guide's word after the last week, and the rules of a live.</summary>
public class KvScreenTutorialWorkResult : KvScreenTutorialWorkGroupBase
{
    private const int c_MESSAGE_SET_ID = 15, c_EVENT_ID = 2;

    [Set] public KvButtonFast musicSelectButton;

    public override void ProcessEnd(Action callback)
    {
        musicSelectButton.SetEnabled(false);
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_MESSAGE_SET_ID, next));
        tutorialActionQueue.Enqueue(next => ShowDescription(c_EVENT_ID, next));
        PlayTutorial(callback);
    }
}
