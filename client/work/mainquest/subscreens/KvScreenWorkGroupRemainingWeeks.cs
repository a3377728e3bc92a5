/*
 * Shows the weeks left, readies the first week by resetting the logic and then deciding the idols'
 * feelings, and moves on after waitTime seconds; later weeks get the same preparation in the
 * host's AdvanceWeek.
 */
namespace Troupe.Client;

/// <summary>Opens a run by telling how long it is.</summary>
public class KvScreenWorkGroupRemainingWeeks : KvScreenWorkGroupBase
{
    [Set] public Text textRemainingWeeks;
    public float waitTime = 2;

    public override void Initialize()
    {
        base.Initialize();
        textRemainingWeeks.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_WORK__REMAINING_WEEKS, Host.GetQuestModel().GetRemainigWeeks());
    }

    public override void SetUp()
    {
        After(waitTime, RequestNextScreen);
        Host.GetLogic().Reset();
        Host.GetLogic().DecideIdolsFeeling();
    }

    public void RequestNextScreen() => Host.ChangeScreen(KvScreenWorkGroup.eSCREEN.SELECT_IDOL);
}
