/*
 * Shows the résumé picture of one idol in a dialog. The caller leaves the idol with SetInputParam
 * before requesting the dialog, and OnCreated takes it from there.
 */
namespace Troupe.Client;

/// <summary>The résumé with which an idol once applied.</summary>
public class KvDialogResume : Component
{
    private static readonly KvHandover<KvMasterCharacter?> s_idol = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeDialog;
    [Set] public Image resumeImage;

    public static void SetInputParam(KvMasterCharacter pIdol) => s_idol.Leave(pIdol);

    protected override void OnCreated()
    {
        var idol = s_idol.Take();
        // If no idol was left, no picture is requested.
        KvLoadCounter.LoadOnAwake(this, loads => idol?.GetSpriteResume(loads.Add(resumeImage.Expect(true)), false));
    }

    protected override void OnStarted()
    {
        closeDialog.OnClickUp(thisDialog.CloseDialog);
        closeDialog.Enabled = true;
        // In the tutorial the dialog's buttons need this further call.
        if (KvTutorialManager.IsInTutorial()) KvTutorialManager.ActivateTopDialogButtons();
    }
}
