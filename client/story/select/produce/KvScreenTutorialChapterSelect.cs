/*
 * Guides the player through the chapter select while the tutorial runs. TutorialCheck branches on
 * the tutorial state: MYPAGE leads straight to the first chapter's button, OPENING_STORY has
 * GuideToUnit fill tutorialActionQueue and start it with PlayTutorial. Each queued step gets a
 * next action and has to call it or pass it on, since that is how the following step gets its
 * turn.
 */
using static Troupe.Client.KvTutorialManager;

namespace Troupe.Client;

/// <summary>The tutorial's guide to the chapters, and before that to the unit of the first idol.</summary>
public class KvScreenTutorialChapterSelect : KvScreenTutorialBase
{
    private const int c_FIRST_IDOL_SELECT_TUTORIAL_EXPLANATION_SET_ID = 1, c_FIRST_IDOL_SELECT_TUTORIAL_DESCRIPTION_EVENT_ID = 1;

    /// <summary>Seen from the middle of the wheel; at the edge of the rows, which are to be read.</summary>
    private static readonly Vector3 c_DRAG_POINTER_FROM = new(-340, 100, 0), c_DRAG_POINTER_TO = new(-340, -100, 0);

    /// <summary>How the wheel turns is taught once.</summary>
    [OfPlayer] private static bool s_IS_IDOL_GROUP_SELECT_TUTORIAL_PLAYED;

    [Set] public KvButtonFast selectNextChapterButton, selectPrevChapterButton;
    [Set] public ScrollView unitScorllRect;

    /// <summary>In seconds.</summary>
    public float waitTimeForDragAnimationStart = 0.7f, waitTimeForDragAnimationEnd = 1;

    /// <summary>
    /// Searched anew at each use, so the rows must already exist by then; First in TutorialCheck
    /// needs at least one.
    /// </summary>
    private IEnumerable<KvButtonFast> ChapterButtons =>
        unitScorllRect.Object.GetAllBelow<KvScreenChapterSelectListItem>(true).Select(row => row.buttonGoToNext);

    public void TutorialCheck()
    {
        if (!IsInTutorial()) return;
        // Steps left from an earlier check would otherwise run along with the new ones.
        tutorialActionQueue.Clear();
        if (I!.GetTutorialState() == eTUTORIAL.MYPAGE) LeadTo(ChapterButtons.First());
        else if (I.GetTutorialState() == eTUTORIAL.OPENING_STORY) GuideToUnit();
    }

    private void GuideToUnit()
    {
        // Once the lesson has been played, only the step that enables the buttons is queued.
        if (!s_IS_IDOL_GROUP_SELECT_TUTORIAL_PLAYED)
        {
            tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_FIRST_IDOL_SELECT_TUTORIAL_EXPLANATION_SET_ID, next));
            tutorialActionQueue.Enqueue(next => ShowDescription(c_FIRST_IDOL_SELECT_TUTORIAL_DESCRIPTION_EVENT_ID, next));
            tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(waitTimeForDragAnimationStart, next));
            tutorialActionQueue.Enqueue(next =>
            {
                // Worked out when the step runs, not when it is queued, so it uses the wheel's
                // position at that moment, relative to the tutorial container. The pointer then
                // goes from y 100 to y -100 at x -340 from there.
                var wheel = unitScorllRect.Object.Position - KvTutorialContainer.I!.Object.Position;
                ShowDragDropAnimation(wheel + c_DRAG_POINTER_FROM, wheel + c_DRAG_POINTER_TO);
                KvWait.WaitSeconds(waitTimeForDragAnimationEnd, next);
            });
            tutorialActionQueue.Enqueue(AwaitFirstTurn);
        }
        tutorialActionQueue.Enqueue(next =>
        {
            HideFingerPointer();
            foreach (var button in ChapterButtons.Append(selectNextChapterButton).Append(selectPrevChapterButton)) button.SetEnabled(true);
            next();
        });
        PlayTutorial(() => s_IS_IDOL_GROUP_SELECT_TUTORIAL_PLAYED = true);
    }

    private void AwaitFirstTurn(Action next)
    {
        unitScorllRect.Changed += GoOn;

        void GoOn(Vector2 position)
        {
            // Unsubscribes before going on, so that further turns of the wheel don't call next
            // again.
            unitScorllRect.Changed -= GoOn;
            next();
        }
    }
}
