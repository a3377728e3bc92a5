namespace Troupe.Client;

/// <summary>The ranks of a song's missions for score, chain and clears. Nothing opens it, and its buttons lead nowhere.</summary>
public class KvDialogMusicMissionDetail : Component
{
    [Set] public KvDialog dialogComponent;
    [Set] public KvButtonFast closeButton;
    [Set] public List<KvButtonFast> ScoreButtons, ComboButtons, ClearButtons;

    protected override void OnStarted() => closeButton.OnClickUp(dialogComponent.CloseDialog);
}
