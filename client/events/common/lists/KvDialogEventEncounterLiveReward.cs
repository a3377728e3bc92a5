/*
 * Takes a title, two sets of rewards and an action from a static handover and shows the rewards in
 * a single list. SetInputParam must come before the dialog is created, which moves the input into
 * its fields; OnStarted then draws from those.
 */
namespace Troupe.Client;

/// <summary>Lists the point rewards that a live has reached, then the repeating ones. Nothing in the game opens it.</summary>
public class KvDialogEventEncounterLiveReward : Component
{
    /// <summary>
    /// The initial value lets the dialog open without input, with an empty title and no rows.
    /// </summary>
    private static readonly KvHandover<(string Title, KvMasterMarathonPointRewards[] Rewards,
        KvMasterMarathonIteratingPointsRewards[] IteratingRewards, Action? OnOK)> s_input = new(("", [], [], null));

    [Set] public KvButtonFast buttonOK;
    [Set] public KvScrollList scrollList;
    [Set] public Text textTitle;

    private string title;
    private KvMasterMarathonPointRewards[] rewards;
    private KvMasterMarathonIteratingPointsRewards[] iteratingRewards;
    private Action? onOK;

    /// <param name="cbOnOK">Closes the dialog, if that is wanted.</param>
    public static void SetInputParam(string pTitle, KvMasterMarathonPointRewards[] pPointRewards,
        KvMasterMarathonIteratingPointsRewards[] pIteratingPointRewards, Action cbOnOK) =>
        s_input.Leave((pTitle, pPointRewards, pIteratingPointRewards, cbOnOK));

    protected override void OnCreated() => (title, rewards, iteratingRewards, onOK) = s_input.Take();

    protected override void OnStarted()
    {
        textTitle.Content = title;
        // Without an action the button gets no handler here.
        if (onOK is not null) buttonOK.OnClickUp(onOK);
        // Both kinds are reduced to the same three values, since one list takes one type of item.
        // Two point rewards and three repeating ones make five rows, in that order.
        scrollList.Fill<KvScreenEventEncounterLiveRewardListItem, (int Id, string Type, int Quantity)>(
        [
            .. rewards.Select(x => (x.itemId, x.itemType, x.quantity)),
            .. iteratingRewards.Select(x => (x.itemId, x.itemType, x.quantity)),
        ], (row, reward) => row.SetInputParam(reward.Id, reward.Type, reward.Quantity));
    }
}
