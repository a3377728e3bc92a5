using static Troupe.Client.KvTutorialManager;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe.Server;

/// <content>The tutorial, with which every player begins.</content>
public sealed partial class Player
{
    /// <summary>In the order of play, which is not that of their numbers; the first is none.</summary>
    internal static readonly eTUTORIAL[] TutorialSteps =
    [
        default, TOS, OPENING_STORY, IDOL_SELECT, OTHER_IDOL_SCOUT, UNIT_EDIT, MYPAGE, PRODUCE_TOP, IN_PRODUCE, LIVE_PRACTICE, LIVE_START,
        LIVE_TEST, IDOL_STORY, SP_LESSON, SP_LESSON_SECOND, MYPAGE_REGISTER_USER,
    ];

    public bool IsTutee { get; set; }

    /// <summary>The last step taken, by its number.</summary>
    public int TutorialStep { get; set; }

    /// <summary>
    /// Goes on to the next step. False when it has just been taken: then the call has come twice, and gives nothing again. Every other
    /// step is refused, and all of them to a player who is past the tutorial.
    /// </summary>
    internal bool TakeTutorialStep(eTUTORIAL step)
    {
        if (TutorialStep == (int)step) return false;
        int now = Array.IndexOf(TutorialSteps, (eTUTORIAL)TutorialStep);
        if (!IsTutee || TutorialSteps.ElementAtOrDefault(now + 1) != step) throw OutOfPlace();
        TutorialStep = (int)step;
        return true;
    }

    /// <summary>Back to the way into the weeks, as long as their live has not ended.</summary>
    internal void RewindTutorial()
    {
        var run = TutorialSteps.SkipWhile(step => step != MYPAGE).TakeWhile(step => step != LIVE_TEST);
        if (!IsTutee || !run.Contains((eTUTORIAL)TutorialStep)) throw OutOfPlace();
        TutorialStep = (int)MYPAGE;
    }

    /// <summary>The client asks at the title where the player really stands.</summary>
    internal static Refusal OutOfPlace() => Refusal.ToTitle("チュートリアルの続きは、タイトルから始まります。");
}
