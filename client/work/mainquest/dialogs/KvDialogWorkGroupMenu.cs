/*
 * Wires the buttons of the run's menu and shows those that suit its kind of quest. The input
 * parameters are loaded once in OnStarted, and the click handlers read them from the field later.
 * Giving up asks first, then deletes the run and goes to the player's page; the missions open in
 * one of two dialogs.
 */
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <summary>How the idols of the saved run stand, and the ways out of it. It needs no work screen: the live top opens it, too.</summary>
public class KvDialogWorkGroupMenu : Component
{
    [Set] public KvDialog dialogThis;
    [Set] public KvCenteredList idolList;
    [Set] public KvButtonFast buttonCloseDialog, buttonCancelProduce, buttonBackToMyDesk, buttonBackToEventTop;
    [Set] public KvButtonFast buttonConfirmMission, buttonConfirmKizuna;

    private KvWorkPartInputParam? mbrInputParam;

    protected override void OnStarted()
    {
        mbrInputParam = KvScreenWorkGroup.LoadInputParamByLocal();
        buttonCloseDialog.OnClickUp(dialogThis.CloseDialog);
        buttonCancelProduce.OnClickUp(AskToGiveUp);
        buttonBackToMyDesk.OnClickUp(GoHome);
        buttonBackToEventTop.OnClickUp(() => KvScreenWorkGroup.RequestEventTop(mbrInputParam));
        buttonConfirmMission.OnClickUp(OpenMissions);
        buttonConfirmKizuna.OnClickUp(() => KvUIManager.ReqDialog(WORK_KIZUNA_LIST));
        // The handlers are set before this return, so the dialog can be closed even where there is
        // no run; only the idol list and the choice of buttons are skipped.
        if (mbrInputParam is null) return;
        idolList.Create();
        buttonConfirmMission.Object.Active = buttonBackToMyDesk.Object.Active = mbrInputParam.IsNormal();
        buttonBackToEventTop.Object.Active = mbrInputParam.IsEvent();
    }

    private static void GoHome() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    private void AskToGiveUp()
    {
        var quest = mbrInputParam?.MakeQuestInfo() ?? KvWorkPartQuestInfo.c_pInvalid;
        // Both packs for the WORK scene carry a message code, so the null-forgiving use below
        // holds.
        var question = quest.GetQuestType().GetWorkCancelPack(KvDef.eCANCEL_WORK_SCENE.WORK);
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(KvLocalizeCode.c_WORK__CONFIRM),
            KvLocalizeManager.Format(question.pMessageCode!, quest.FindResponseEvent()?.title ?? ""));
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            // The loading display covers the wait for the server and is hidden in the deletion's
            // callback, before the screen changes.
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvScreenWorkGroup.Delete(() =>
            {
                KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                GoHome();
            });
        });
        KvUIManager.ReqDialog(question.eDialog);
    }

    private void OpenMissions()
    {
        // With no input parameters the comparison is with null, no mission matches, and the
        // ordinary dialog opens with an empty list.
        var missions = KvMasterManager.GetMasterData<KvMasterMainQuestConditionMission>().Values
            .Where(mission => mission.questId == mbrInputParam?.questId).ToList();
        bool isSpecial = missions.Exists(mission => mission.IsSpecialMission());
        // An empty list cannot be special, so missions[0] exists here. The data is left before the
        // dialog is requested, because the dialog takes it in OnCreated.
        if (isSpecial) KvDialogWorkGroupProduceSpMission.SetMissionData(missions[0]);
        else KvDialogWorkGroupProduceMission.SetMissionData(missions);
        KvUIManager.ReqDialog(isSpecial ? WORK_PRODUCE_SP_MISSION : WORK_PRODUCE_MISSION);
    }
}
