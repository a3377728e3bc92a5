/*
 * Shows the trust levels before and after a gift, with the idol's present experience, and then
 * asks the server for mission rewards. SetParameter has to precede the dialog's creation, where
 * OnCreated takes the parameter and starts Load. Load waits for the picture before it fills the
 * texts and ends the loading, and the request follows when the dialog has popped down.
 */
namespace Troupe.Client;

/// <summary>An idol smiles at her gift. Missions that it has achieved follow.</summary>
public class KvDialogGiftResult : Component
{
    private static readonly KvHandover<KvDialogGiftResultParameter?> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton, okButton;
    [Set] public Image idolImage;
    [Set] public Text beforeTrustLevelText, afterTrustLevelText, trustExpText;
    [Set] public KvUIGauge trustGauge;

    public static void SetParameter(KvDialogGiftResultParameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        closeButton.OnClickUp(dialog.CloseDialog);
        okButton.OnClickUp(dialog.CloseDialog);
        // With no parameter the dialog can still be closed, but it shows no result and asks for no
        // missions.
        if (s_input.Take() is not { } parameter) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(Load(parameter, Lifetime)));
    }

    private async Task Load(KvDialogGiftResultParameter parameter, CancellationToken ct)
    {
        var (before, after, idol) = parameter;
        await KvAwait.Done(done => idol.GetMasterCharacter().GetSpriteStandingSmile(idolImage.Expect(cbThen: done), false), ct);
        beforeTrustLevelText.Content = $"{before}";
        afterTrustLevelText.Content = $"{after}";
        // The gauge reads the character itself, so the gift must already have been added to it.
        trustGauge.ShowExp(trustExpText, idol.CalculateCurrentTrustExp(), idol.CalculateNextTrustLevelExp());
        dialog.SetOnPopUpEnd(() => KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_LESP_03));
        dialog.SetOnPopDownEnd(RequestMissionRewards);
        KvLoadingManager.EndLoading();
    }

    private static void RequestMissionRewards()
    {
        // When the UI is busy as the dialog goes, the request is skipped, so no mission dialogs
        // come from here.
        if (!KvUIManager.I!.InternalIsIdle()) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseClearedMissions>(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, response =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            response.RequestMissionAchieveDialogs();
        });
    }
}
