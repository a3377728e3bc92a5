namespace Troupe.Client;

/// <summary>The résumé with which an idol once applied.</summary>
public class KvDialogResume : Component
{
    private static KvMasterCharacter? s_MASTER_CHARACTER;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeDialog;
    [Set] public Image resumeImage;

    public static void SetInputParam(KvMasterCharacter pIdol) => s_MASTER_CHARACTER = pIdol;

    protected override void OnCreated() =>
        KvLoadCounter.LoadOnAwake(this, loads => s_MASTER_CHARACTER?.GetSpriteResume(loads.Add(resumeImage.Expect(true)), false));

    protected override void OnStarted()
    {
        closeDialog.OnClickUp(thisDialog.CloseDialog);
        closeDialog.Enabled = true;
        if (KvTutorialManager.IsInTutorial()) KvTutorialManager.ActivateTopDialogButtons();
    }
}
