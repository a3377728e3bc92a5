/*
 * Gives both selections a menu button and a back key that open the same dialog, and an appeal time
 * window that Initialize loads once and SetUp refreshes on each entry, for which overrides must
 * call the base.
 */
namespace Troupe.Client;

/// <summary>What the two selections share: the menu, and the window of a marathon's appeal time.</summary>
public abstract class KvScreenWorkGroupSelectBase : KvScreenWorkGroupAutoBase
{
    [Set] public KvButtonFast buttonMenu;
    [Set] public SceneObject appealTimeParent;

    private KvAppealTimeWindow? mbrAppealTimeWindow;

    public override void Initialize()
    {
        base.Initialize();
        mbrAppealTimeWindow = Host.GetWorkParam().questType.LoadAppealTimeWindow(appealTimeParent);
        mbrAppealTimeWindow?.SetAutoDestory(false);
        buttonMenu.OnClickUp(() =>
        {
            // The host ends auto mode for the back key only, so the button does it here.
            KvWorkAutoMode.DisableAuto();
            OnBackKeyPressed();
        });
    }

    public override void SetUp() => ShowAppealTimeWindow();

    public override bool OnBackKeyPressed()
    {
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WORK_MENU);
        return true;
    }

    public void ShowAppealTimeWindow()
    {
        var type = Host.GetWorkParam().questType;
        // Hidden first, so that none stays once the time has run out; 90.7 seconds are passed on
        // as 90.
        mbrAppealTimeWindow?.HideSelf();
        if (type.GetRemainingAppealTime() is { Ticks: > 0 } left)
            mbrAppealTimeWindow?.ShowWindow(type.GetAppealTimeAdditionalPercent(), (int)left.TotalSeconds);
    }
}
