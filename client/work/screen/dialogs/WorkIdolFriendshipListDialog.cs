/*
 * Lists the bonds of a run's idols in a dialog. The opener leaves the friendship context with
 * SetInputParameter before requesting the dialog, and OnCreated takes it for OnStarted to build
 * the list.
 */
namespace Kv.Work;

/// <summary>The bonds among the idols of a run.</summary>
public class WorkIdolFriendshipListDialog : Component
{
    public record Parameter(IdolFriendshipContext Context);

    private static readonly KvHandover<Parameter> s_input = new();

    [Set] private KvDialog dialogThis;
    [Set] private KvButtonFast buttonCloaseDialog;
    [Set] private SceneObject listRoot;

    private Parameter inputParameter;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    /// <summary>As the one with the lower id sees it.</summary>
    public static KvKizunaSet SetOf(KvUserKizuna bond) => new(bond, (int)Math.Min(bond.GetMstChara1()!.keyId, bond.GetMstChara2()!.keyId));

    protected override void OnCreated() => inputParameter = s_input.Take();

    protected override void OnStarted()
    {
        buttonCloaseDialog.OnClickUp(dialogThis.CloseDialog);
        // SetOf picks the side each bond is seen from: for key ids 12 and 5, that of 5.
        var kizunaList = KvKizunaList.Instantiate(listRoot, inputParameter.Context.ConvertToKizunaList().ConvertAll(SetOf));
        dialogThis.SetOnPopUpEnd(kizunaList.ResetScrollPosition);
    }
}
