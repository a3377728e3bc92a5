/*
 * Lists a run's missions, one row for each. The parameter is left before the dialog is requested,
 * taken in OnCreated and read in OnStarted, which needs the run to have a mission context; the
 * menu hides its mission button otherwise.
 */
namespace Kv.Work;

/// <summary>The missions of a run.</summary>
public class WorkMissionDialog : Component
{
    public record Parameter(IWorkContext Context);

    private static readonly KvHandover<Parameter> s_input = new();

    [Set] private KvDialog dialog;
    [Set] private KvButtonFast closeButton;
    [Set] private SceneObject missionListRoot;
    [Set] private WorkMissionDialogListItem originCommonItem, originScoreItem;

    private Parameter inputParameter;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated() => inputParameter = s_input.Take();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(dialog.CloseDialog);
        foreach (var mission in inputParameter.Context.SubContextRegistry.Find<WorkMissionContext>()!.Missions)
        {
            // Song missions copy the score row and others the common row; Initialize is virtual,
            // so each copy fills its own fields.
            Copy(mission.FindMasterMission()!.IsMissionTypeSong() ? originScoreItem : originCommonItem, missionListRoot)
                .Initialize(inputParameter.Context, mission);
        }
    }
}
