namespace Troupe.Client;

/// <summary>The pause of the tutorial's live. It says what leaving costs, so that nothing asks again.</summary>
public class KvDialogPauseLiveTutorial : KvDialogPauseLive
{
    private protected override void Retire() => ZrRhythmViewPresenter.Exit();
}
