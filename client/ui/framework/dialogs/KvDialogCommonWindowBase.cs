namespace Troupe.Client;

/// <summary>
/// The common windows. Their content is staged by the static operations and taken by the next one that is created;
/// then ask the manager for the dialog. A button closes its window only by <see cref="Close"/>.
/// </summary>
public abstract class KvDialogCommonWindowBase : Component
{
    private const float c_EASE = 5;

    private static readonly List<KvDialogCommonWindowBase> s_instanceList = [];
    private static readonly KvHandover<KvDialogCommonButtonData[]> s_buttons = new([]);
    private static readonly KvHandover<Action?> s_onAwake = new(), s_onPopUpEnd = new(), s_onPopDownEnd = new(), s_onPressBackKey = new();
    private static readonly KvHandover<bool> s_disableBarrierButton = new();

    [Set] public KvDialog dialog;

    /// <summary>Where the buttons are put side by side, and what is copied for each.</summary>
    public SceneObject? btnItemParent, btnToClone;

    private Action? cbOnPopUpEnd, cbOnPopDownEnd, cbOnBackKeyPressed;
    private bool disableBarrierButton;

    protected KvDialogCommonButtonData[] buttonList { get; private set; } = [];

    /// <summary>There is nothing to press but what closes the window.</summary>
    private bool OnlyTells => cbOnBackKeyPressed is null && Array.TrueForAll(buttonList, button => button.buttonCallback == Close);

    /// <summary>Adds a button at the right end; a code that the table lacks is shown itself.</summary>
    public static void AddButton(bool bIsBlue, string pLocalizeCode, Action? pButtonCallback) => s_buttons.Leave(
    [
        .. s_buttons.Peek(), new() { isBlue = bIsBlue, buttonText = TextOf(pLocalizeCode), buttonCallback = pButtonCallback },
    ]);

    /// <summary>Runs when the window is created.</summary>
    public static void SetOnAwake(Action? callback) => s_onAwake.Leave(callback);

    public static void SetOnPopUpEnd(Action? callback) => s_onPopUpEnd.Leave(callback);

    public static void SetOnPopDownEnd(Action? callback) => s_onPopDownEnd.Leave(callback);

    /// <summary>An empty action makes the window ignore the back key.</summary>
    public static void SetOnPressBackKey(Action? callback) => s_onPressBackKey.Leave(callback);

    /// <summary>Taps beside the window do not close it.</summary>
    public static void DiableBarrierButton() => s_disableBarrierButton.Leave(true);

    /// <summary>Lets the newest common window pop down.</summary>
    public static void Close()
    {
        if (s_instanceList.Count > 0) s_instanceList[^1].dialog.PopDown(c_EASE);
    }

    protected static string TextOf(string pLocalizeCode) =>
        KvServiceLocator.GetOrCreateInstance().pLocalizeService?.GetMessage(pLocalizeCode)?.message ?? pLocalizeCode;

    protected override void OnCreated()
    {
        s_instanceList.Add(this);
        s_onAwake.Take()?.Invoke();
        buttonList = s_buttons.Take();
        cbOnPopUpEnd = s_onPopUpEnd.Take();
        cbOnPopDownEnd = s_onPopDownEnd.Take();
        cbOnBackKeyPressed = s_onPressBackKey.Take();
        disableBarrierButton = s_disableBarrierButton.Take();
    }

    protected override void OnStarted()
    {
        if (btnItemParent != null && btnToClone != null)
        {
            foreach (var data in buttonList)
            {
                var button = btnToClone.Copy(btnItemParent);
                button.Active = true;
                if (button.GetBelow<KvDialogCommonButton>() is { } common) common.buttonData = data;
            }
        }
        dialog.SetOnPopUpEnd(cbOnPopUpEnd);
        dialog.SetOnPopDownEnd(cbOnPopDownEnd);
        dialog.OnBackKeyPressed(cbOnBackKeyPressed);
        if (disableBarrierButton || !OnlyTells) dialog.DisableDialogBarrierButton();
    }

    protected override void OnDestroyed() => s_instanceList.Remove(this);
}
