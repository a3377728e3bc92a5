/*
 * Fills a confirmation window from a stage's data set and, on OK, either runs the caller's
 * callback or gives the stage up itself. SetInputParameter must leave the data set before the
 * dialog is created, because OnCreated takes it and OnStarted reads it. Cancel just closes the
 * window.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks whether to give a stage up, and shows how far it has come.</summary>
public class KvDialogChallengeStageCancelConfirm : Component
{
    private static readonly KvHandover<(KvChallengeStageDataSet DataSet, Action<KvDialog>? IgnoreLive)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonOK, buttonCancel;
    [Set] public Text V_TITLE, V_DESCRIPTION, V_STAGE_NAME, V_AUDIENCE_RECRUITMENT;
    [Set] public KvStageClock V_LIMIT_TIME;
    [Set] public KvStageVoltage voltage;

    private KvChallengeStageDataSet dataSet;
    private Action<KvDialog>? ignoreLive;

    /// <param name="overrideIgnoreLive">Runs instead of telling the server and going back to the main quest's screen.</param>
    public static void SetInputParameter(KvChallengeStageDataSet stageDataSet, Action<KvDialog>? overrideIgnoreLive = null) =>
        s_input.Leave((stageDataSet, overrideIgnoreLive));

    protected override void OnCreated() => (dataSet, ignoreLive) = s_input.Take();

    protected override void OnStarted()
    {
        var stage = dataSet.stageData;
        var type = dataSet.stageType;
        V_TITLE.Content =
            KvLocalizeManager.Format(KvStage.CodeOf(type, c_MARATHON__CHALLENGE_STAGE_CONFIRM, c_MARATHON__ENCORE_STAGE_CONFIRM));
        V_DESCRIPTION.Content = KvLocalizeManager.Format(
            KvStage.CodeOf(type, c_MARATHON__CHALLENGE_STAGE_CONFIRM_DETAIL, c_MARATHON__ENCORE_STAGE_CONFIRM_DETAIL));
        V_STAGE_NAME.Content = KvStage.NameOf(type, stage);
        V_AUDIENCE_RECRUITMENT.Content = KvStage.Audience(stage.stage.acquireCompetitionExp);
        V_LIMIT_TIME.Show(stage);
        voltage.Show(stage);
        // The override replaces the private IgnoreLive entirely, so nothing here shows loading,
        // informs the data set or closes the dialog for it.
        buttonOK.OnClickUp(() => (ignoreLive ?? IgnoreLive)(thisDialog));
        buttonCancel.OnClickUp(thisDialog.CloseDialog);
    }

    private void IgnoreLive(KvDialog _)
    {
        // Loading goes up before the request and comes down in its callback, before the screen is
        // left; a way out that misses HideLoading would leave it standing.
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        dataSet.IgnoreLive(() =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvOlderStage.LeaveWithoutResult();
        });
    }
}
