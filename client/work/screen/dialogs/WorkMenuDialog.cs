/*
 * Shows each idol's state in a run and leads on to its missions, its bonds, or the caller's abort
 * and suspend actions. Open switches auto mode off, leaves the parameter and requests the dialog;
 * OnCreated takes the parameter and OnStarted fills the view from it. The dialogs opened from here
 * get their input the same way, through a static hand-over just before the request.
 */
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Kv.Work;

/// <summary>How the idols of a run stand, and the ways out of it. Where those lead is up to whoever made the parameter.</summary>
public class WorkMenuDialog : Component
{
    public class Parameter
    {
        public required IWorkContext Context { get; set; }
        public string SuspendButtonText { get; set; } = "";

        /// <summary>The menu stays open.</summary>
        public Action<IWorkContext>? OnAbort { get; set; }

        /// <inheritdoc cref="OnAbort"/>
        public Action<IWorkContext>? OnSuspend { get; set; }
    }

    private static readonly KvHandover<Parameter> s_input = new();

    [Set] private KvDialog dialog;
    [Set] private KvCenteredList idolList;
    [Set] private KvButtonFast closeButton, abortButton, suspendButton, missionButton, kizunaButton;
    [Set] private Text suspendText;

    private Parameter inputParameter;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    /// <summary>Nothing goes on by itself behind the menu.</summary>
    public static void Open(Parameter parameter, AutoModeFlag autoModeFlag)
    {
        autoModeFlag.IsEnabled = false;
        // Has to precede the request, since the dialog takes its parameter as soon as it is
        // created.
        SetInputParameter(parameter);
        KvUIManager.ReqDialog(WORK_NEW_MENU_DIALOG);
    }

    protected override void OnCreated() => inputParameter = s_input.Take();

    protected override void OnStarted()
    {
        var context = inputParameter.Context;
        var missions = context.SubContextRegistry.Find<WorkMissionContext>();
        var bonds = context.SubContextRegistry.Find<IdolFriendshipContext>();
        suspendText.Content = inputParameter.SuspendButtonText;
        // A run may lack missions or bonds. Hiding the button for a missing context is also what
        // lets the click handlers below use missions and bonds without a null check.
        missionButton.Object.Active = missions is not null;
        kizunaButton.Object.Active = bonds is not null;
        closeButton.OnClickUp(dialog.CloseDialog);
        // Without a callback the click does nothing; the same holds for suspend.
        abortButton.OnClickUp(() => inputParameter.OnAbort?.Invoke(context));
        suspendButton.OnClickUp(() => inputParameter.OnSuspend?.Invoke(context));
        missionButton.OnClickUp(() => OpenMissions(context, missions!));
        kizunaButton.OnClickUp(() =>
        {
            WorkIdolFriendshipListDialog.SetInputParameter(new(bonds!));
            KvUIManager.ReqDialog(WORK_NEW_IDOL_FRIENDSHIP_LIST);
        });
        // The count must be set before Create makes the items. Zip then pairs them with the idols
        // by position, the first item with the first idol.
        idolList.itemNum = context.ProduceUnit.Idols.Count;
        idolList.Create();
        foreach (var (item, idol) in idolList.GetListItems().Zip(context.ProduceUnit.Idols))
            item.Get<WorkMenuDialogIdolListItem>()!.Initialize(context, idol);
    }

    private static void OpenMissions(IWorkContext context, WorkMissionContext missions)
    {
        // One special mission is enough to choose the special dialog. That dialog expects a single
        // mission, so a run that has a special one must have no others.
        bool hasSpecial = missions.Missions.Any(mission => mission.FindMasterMission()!.IsSpecialMission());
        if (hasSpecial) WorkMissionDialogWithSpecialMission.SetInputParameter(new(context));
        else WorkMissionDialog.SetInputParameter(new(context));
        KvUIManager.ReqDialog(hasSpecial ? WORK_NEW_MISSION_DIALOG_WITH_SPECIAL : WORK_NEW_MISSION_DIALOG);
    }
}
