namespace Troupe.Client;

/// <summary>Lists the point rewards that a live has reached, then the repeating ones. Nothing in the game opens it.</summary>
[OfPlayer]
public class KvDialogEventEncounterLiveReward : Component
{
    private static string s_dialogTitle = "";
    private static KvMasterMarathonPointRewards[] s_PointRewards = [];
    private static KvMasterMarathonIteratingPointsRewards[] s_IteratingPointRewards = [];
    private static Action? s_CallbackOnOK;

    [Set] public KvButtonFast buttonOK;
    [Set] public KvScrollList scrollList;
    [Set] public Text textTitle;

    /// <param name="cbOnOK">Closes the dialog, if that is wanted.</param>
    public static void SetInputParam(string pTitle, KvMasterMarathonPointRewards[] pPointRewards,
        KvMasterMarathonIteratingPointsRewards[] pIteratingPointRewards, Action cbOnOK) =>
        (s_dialogTitle, s_PointRewards, s_IteratingPointRewards, s_CallbackOnOK) = (pTitle, pPointRewards, pIteratingPointRewards, cbOnOK);

    protected override void OnStarted()
    {
        textTitle.Content = s_dialogTitle;
        if (s_CallbackOnOK is not null) buttonOK.OnClickUp(s_CallbackOnOK);
        scrollList.Fill<KvScreenEventEncounterLiveRewardListItem, (int Id, string Type, int Quantity)>(
        [
            .. s_PointRewards.Select(x => (x.itemId, x.itemType, x.quantity)),
            .. s_IteratingPointRewards.Select(x => (x.itemId, x.itemType, x.quantity)),
        ], (row, reward) => row.SetInputParam(reward.Id, reward.Type, reward.Quantity));
    }
}
