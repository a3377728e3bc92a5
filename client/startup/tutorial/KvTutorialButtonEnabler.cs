namespace Troupe.Client;

/// <summary>Keeps some of a screen's buttons awake in the tutorial, without a guide.</summary>
public class KvTutorialButtonEnabler : Component
{
    public List<KvButtonFast> buttons = [];

    protected override void OnStarted()
    {
        if (KvTutorialManager.IsInTutorial()) buttons.ForEach(button => button.SetEnabled(true));
    }
}
