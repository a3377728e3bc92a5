namespace Troupe.Client;

/// <summary>The button that opens the menu of all places.</summary>
public class KvGlobalMenu : Component
{
    private const string c_TEMPLATE_PATH = "Template/ButtonGlobalMenu";

    [Set] public KvButtonFast btnOpenDialog;

    private Func<KvScreenDef.eSCREENPATHTYPE, Action?, bool>? cbOnBeforeChangeScreen;
    private Action? cbOnClickUpOpenDialog;

    /// <summary>Builds it below a parent. The menu changes the screen only when the hook says so.</summary>
    public static KvGlobalMenu Load(SceneObject pParent, Func<KvScreenDef.eSCREENPATHTYPE, Action?, bool>? pCbOnBeforeChangeScreen,
        Action? cbOnClickUpOpenDialog)
    {
        var menu = KvResourceManager.LoadResource<SceneObject>(c_TEMPLATE_PATH)!.Copy(pParent).Get<KvGlobalMenu>()!;
        menu.cbOnBeforeChangeScreen = pCbOnBeforeChangeScreen;
        menu.cbOnClickUpOpenDialog = cbOnClickUpOpenDialog;
        return menu;
    }

    public void SetInteractableOpenMenuButton(bool isEnabled) => btnOpenDialog.SetEnabled(isEnabled);

    protected override void OnStarted() => btnOpenDialog.OnClickUp(() =>
    {
        cbOnClickUpOpenDialog?.Invoke();
        KvDialogGlobalMenu.SetOnBeforeChangeScreen(cbOnBeforeChangeScreen);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.GLOBAL_MENU);
    });
}
