using static Troupe.Client.KvTutorialManager;

namespace Troupe.Client;

/// <summary>
/// The tutorial's guide to the schedule book: one lesson, all the others but the last in a rush, and the last, which changes her costume.
/// </summary>
public class KvScreenSpecialLessonTutorial : KvScreenTutorialBase
{
    private const int c_FIRST_SPECIAL_LESSON_SET_ID = 19, c_SECOND_SPECIAL_LESSON_SET_ID = 20, c_LAST_SPECIAL_LESSON_SET_ID = 21,
        c_SP_LESSON_TUTORIAL_DESCRIPTION_EVENT_ID = 4;
    private const float c_PAUSE = 0.3f, c_LOOK_TIME = 2;

    /// <summary>They take the taps that hurry a lesson, and that close the change of costume.</summary>
    [Set] public KvButtonFast skipButton, changeEffectSkipButton;

    private KvButtonFast mbrVocalLessonButton;

    public void CheckTutorial()
    {
        if (!IsInTutorial()) return;
        mbrVocalLessonButton = KvScreenSpecialLesson.I!.GetTutorialTargetLessonButton();
        mbrVocalLessonButton.SetEnabled(false);
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_PAUSE, next));
        switch (I!.GetTutorialState())
        {
            case eTUTORIAL.IDOL_STORY: PlayFirstSpecialLesson(); break;
            case eTUTORIAL.SP_LESSON: PlaySecondSpecialLesson(); break;
            case eTUTORIAL.SP_LESSON_SECOND: PlayLastSpecialLesson(); break;
        }
    }

    public void PlayFirstSpecialLesson()
    {
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_FIRST_SPECIAL_LESSON_SET_ID, next));
        PlayTutorial(OfferLesson);
    }

    public void PlaySecondSpecialLesson()
    {
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_SECOND_SPECIAL_LESSON_SET_ID, next));
        tutorialActionQueue.Enqueue(KvScreenSpecialLesson.I!.TutorialPressStamped);
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_PAUSE, next));
        PlayTutorial(OfferLesson);
    }

    public void PlayLastSpecialLesson()
    {
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_LAST_SPECIAL_LESSON_SET_ID, next));
        tutorialActionQueue.Enqueue(next => ShowDescription(c_SP_LESSON_TUTORIAL_DESCRIPTION_EVENT_ID, next));
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_LOOK_TIME, next));
        PlayTutorial(() =>
        {
            KvScreenWorkGroup.DeleteOnlyOnLocal();
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
        });
    }

    private void OfferLesson()
    {
        Wake(skipButton);
        Wake(changeEffectSkipButton);
        LeadTo(mbrVocalLessonButton);
    }

    /// <summary>In the tutorial a button falls asleep when its object first shows.</summary>
    private static void Wake(KvButtonFast button)
    {
        button.Object.Active = true;
        button.SetEnabled(true);
        button.Object.Active = false;
    }
}
