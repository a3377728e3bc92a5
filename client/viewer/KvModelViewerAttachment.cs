/*
 * Puts the 3D viewer in place of the current screen and brings the screen back afterwards. The
 * component sits on the screen's own object, while the viewer is created under the same parent.
 * The viewer's set-up callback hides the screen; its tear-down callback shows it again, clears the
 * reference and then calls the exit callback.
 */
namespace Troupe.Client;

/// <summary>On a screen: the 3D view of an idol in its place. Destroying this component closes the view.</summary>
public class KvModelViewerAttachment : Component
{
    private KvModelViewerBehaviour? modelViewerBehaviour;
    private Action? onExitViewMode;

    public bool IsViewModeActive => modelViewerBehaviour != null;

    /// <param name="userCharacterLiveCostume">Null for her normal one.</param>
    public static KvModelViewerAttachment StartViewModeOnCurrentScreen(
        KvMasterCharacter masterCharacter, KvUserCharacterLiveCostume? userCharacterLiveCostume, Action? onViewModeExit)
    {
        var attachment = KvUIManager.GetCurrentScreen()!.Object.GetOrAdd<KvModelViewerAttachment>();
        // Replaced even while a view is open, so the latest caller's callback is the one that runs
        // on exit.
        attachment.onExitViewMode = onViewModeExit;
        attachment.StartViewMode(masterCharacter, userCharacterLiveCostume);
        return attachment;
    }

    /// <summary>Nothing happens while a view is open.</summary>
    public void StartViewMode(KvMasterCharacter masterCharacter, KvUserCharacterLiveCostume? userCharacterLiveCostume)
    {
        if (IsViewModeActive) return;
        var screen = Object;
        modelViewerBehaviour = KvModelViewerBehaviour.Create(new()
        {
            masterCharacter = masterCharacter, initialCostume = userCharacterLiveCostume, parent = screen.Parent,
            onSetUp = () => screen.Active = false,
            onTearDown = _ =>
            {
                // If the screen went first, there is nothing to show again and the exit callback
                // is skipped.
                if (screen == null) return;
                screen.Active = true;
                modelViewerBehaviour = null;
                onExitViewMode?.Invoke();
            },
        });
    }

    protected override void OnDestroyed()
    {
        if (modelViewerBehaviour != null) Destroy(modelViewerBehaviour.Object);
        modelViewerBehaviour = null;
    }
}
