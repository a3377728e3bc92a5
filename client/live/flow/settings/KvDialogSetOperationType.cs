/*
 * Lets the player pick a live operation type. Opening loads the live settings, each tap writes the
 * tapped type into that loaded object and refreshes the text, and only OK passes the object on to
 * be saved. OnCreated takes the end callback, so a caller has to leave it before the dialog is
 * created.
 */
namespace Troupe.Client;

/// <summary>Chooses how lives are shown, and stores it on OK.</summary>
public class KvDialogSetOperationType : Component
{
    private static readonly KvHandover<Action?> s_onEnd = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnOK, btnClose;
    [Set] public KvButtonFast[] btnsOperation = [];
    [Set] public Text textOperation;

    /// <summary>Runs when the dialog has gone, whichever button closed it.</summary>
    public static void SetCallbackOnEnd(Action? pOnEnd) => s_onEnd.Leave(pOnEnd);

    protected override void OnCreated() => thisDialog.SetOnPopDownEnd(s_onEnd.Take());

    protected override void OnStarted()
    {
        var setting = KvLocalDataLiveSetting.LoadLiveSetting();
        KvDef.SetButtonEnabled(Object, true, true);
        // A button's place is cast straight to the enum, so the order of btnsOperation has to
        // match its numeric values. Connect also calls back at once, which fills the text before
        // any tap.
        KvToggleGroup.Connect(btnsOperation, (int)setting.liveOperationType, i =>
            textOperation.Content = KvDialogLiveSetting.Describe(setting.liveOperationType = (KvScreenZethLive.eLIVE_OPERATION_TYPE)i));
        btnClose.OnClickUp(thisDialog.CloseDialog);
        btnOK.OnClickUp(() =>
        {
            KvLocalDataLiveSetting.SaveLiveSetting(setting);
            thisDialog.CloseDialog();
        });
    }
}
