/*
 * Shows what sending a gratuity brings, with the sender's points before and after. The amount
 * comes from the master constants, and the new total is written into the user data as the dialog
 * starts. SetInputParameter must be called before the dialog opens, or the name is empty.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvLocalizeManager;

namespace Troupe.Client;

/// <summary>Tells what a gratuity has earned its sender, and adds that to her points as the client knows them.</summary>
public class KvDialogSendGratuity : Component
{
    private const string c_ACQUISITION_POINT = "gratuities_self_quantity";

    private static readonly KvHandover<string> s_producerName = new("");

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text sendMessageText, recivePointText, ppLabel, beforePointText, afterPointText;

    private string producerName;

    /// <param name="producerName">Of whoever has got it.</param>
    public static void SetInputParameter(string producerName) => s_producerName.Leave(producerName);

    /// <summary>
    /// Looks the row up by its key at each call; First throws if the master data has no such row.
    /// </summary>
    public static int GetAcquisitionPoint() =>
        KvMasterManager.GetMasterData<KvMasterConst>().Values.First(row => row.key == c_ACQUISITION_POINT).GetValueToInt();

    protected override void OnCreated() => producerName = s_producerName.Take();

    protected override void OnStarted()
    {
        var points = KvUserData.GetUserDataCommon().ProducePoint;
        closeButton.OnClickUp(thisDialog.CloseDialog);
        sendMessageText.Content = Format(c_GRATUITY__SEND_MESSAGE, Text.Plain(producerName));
        recivePointText.Content = Format(c_GRATUITY__ACQUISITION_POINT, GetAcquisitionPoint());
        ppLabel.Content = Format(c_COMMON__POSSESSION) + Format(c_COMMON__PP);
        // Must be shown before the next line changes the value.
        beforePointText.ShowPlain(points.Value);
        // The assignment yields the new total: 1200 points and a gain of 50 show 1250 and store
        // it. Each opening of the dialog adds the gain once.
        afterPointText.ShowPlain(points.Value += GetAcquisitionPoint());
    }
}
