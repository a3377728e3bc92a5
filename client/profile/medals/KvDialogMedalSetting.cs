/*
 * Shows one medal with its condition and rank, and lets the player put it into a slot or take it
 * out. Open leaves the input and requests the dialog; OnCreated takes it, and OnStarted fills the
 * texts and binds the buttons. Each choice first changes the slots on KvScreenMedalSetting and
 * then calls Save, which sends the ids of all slots. That screen must exist for as long as this
 * dialog is used.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// One medal, over the medal screen: it is put into a slot or taken out, and both slots are saved. A medal is never in both.
/// </summary>
public class KvDialogMedalSetting : Component
{
    private static readonly KvHandover<OpenMedalDialogParam> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text title, medalName, discription, achieveCondition;
    [Set] public KvMedal medal;
    [Set] public KvMedalRank medalRank;
    [Set] public KvButtonFast closeButton, unSelectButton;

    /// <summary>By slot.</summary>
    [Set] public KvButtonFast[] setMedalButtons = [];

    private OpenMedalDialogParam input;

    private static KvScreenMedalSetting Screen => KvScreenMedalSetting.I!;

    public static void SetInputParam(OpenMedalDialogParam pParam) => s_input.Leave(pParam);

    public static void Open(OpenMedalDialogParam pParam)
    {
        // Left before the request, because OnCreated takes it.
        SetInputParam(pParam);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MEDAL_SETTING);
    }

    protected override void OnCreated() => input = s_input.Take();

    protected override void OnStarted()
    {
        // The slot matters only to the button that empties it; the buttons that fill a slot use
        // their own index.
        var (slotToEmpty, name, master, buttons) = input;
        int id = (int)master.keyId;
        title.Content = name;
        medalName.Content = master.title;
        discription.Content = master.releaseConditionText;
        achieveCondition.Content =
            KvLocalizeManager.Format(master.category == 0 ? c_MEDAL__REGULAR_ACHIEVE_CONDITION : c_MEDAL__TIMELIMIT_ACHIEVE_CONDITION);
        Screen.Show(medal, master);
        // The rank appears only for a numbered medal that the player has achieved.
        medalRank.Enable(master.IsNumbered() && Screen.CheckMedalAchieved(id), Screen.GetResponseMedalNum(id), master.unit);

        closeButton.OnClickUp(thisDialog.CloseDialog);
        unSelectButton.Object.Active = buttons == OpenMedalDialogParam.ButtonDisplayType.DISPLAY_UNSELECT_BUTTON;
        unSelectButton.OnClickUp(() =>
        {
            Screen.UnSelectMedal(slotToEmpty);
            Save();
        });
        foreach (var (slot, button) in setMedalButtons.Index())
        {
            button.Object.Active = buttons == OpenMedalDialogParam.ButtonDisplayType.DISPLAY_SELECT_BUTTON;
            // The slot that already holds this medal cannot be chosen again. For a medal in no
            // slot the check gives a negative number, so every button stays usable.
            button.SetUsable(slot != Screen.CheckMedalIsConfigured(id));
            button.OnClickUp(() =>
            {
                // Taken out of its old slot first, which keeps it from being in both. A medal
                // moved from slot 0 to slot 1 empties 0 and then fills 1. The slot is looked up at
                // the tap, not when the dialog starts.
                if (Screen.CheckMedalIsConfigured(id) is var worn and >= 0) Screen.UnSelectMedal(worn);
                Screen.SelectMedal(id, slot);
                Save();
            });
        }
    }

    private void Save()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The dialog closes only once the answer is there; until then the loading sign is shown.
        KvAPIManager.ReqAPI<KvResponseSetUserMedal>(eAPITYPE.SET_USER_MEDAL, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The ids go in the order of the slots, with 0 for an empty one: medal 7 in the second
            // slot alone is sent as 0, 7. Save must therefore run after the slots have been
            // changed.
            thisDialog.CloseDialog();
        }, new KvRequestSetUserMedals { medalIds = [.. Screen.configuredMedals.Select(slot => slot.medalId)] });
    }
}
