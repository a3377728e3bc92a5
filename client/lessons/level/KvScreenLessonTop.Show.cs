/*
 * Runs a lesson as a chain of states: the panels leave, the lesson is requested, then the cleared
 * missions, then the effects play and the panels return. LessonStartProcess enters one state, and
 * the end of its animation or the answer to its request calls it again with the next. TakeAnswer
 * writes the new level into thisCard halfway through, so the later states see the card as it is
 * after the lesson. BeginAnew closes the chain by recomputing everything that depends on the level
 * and the points.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <content>A lesson, from the press of its button until the panels are back.</content>
public partial class KvScreenLessonTop
{
    /// <summary>
    /// The order counts: Skip compares states by size, so those in which a skip is still accepted
    /// must stand before ANIMATION_LESSON_COMPLETE.
    /// </summary>
    private enum PROCESS_LESSON_STATE
    {
        NONE, ANIMATION_UI_OUT, REQUEST_LESSON_API, REQUEST_MISSION_API, ANIMATION_EFFECT, ANIMATION_LESSON_COMPLETE, ANIMATION_LEVEL_MAX,
        ANIMATION_UI_IN,
    }

    [Set] public KvButtonFast buttonAnimationSkip;
    [Set] public KvClipAnimation animUIHeader, animUIPanel, animLessonCompText;
    [Set] public List<KvClipAnimation> startEffects = [];
    [Set] public Text textLevelBefore, textLevelAfter;

    /// <summary>
    /// NONE means that no lesson is running; CbBack leaves the screen only then.
    /// </summary>
    private PROCESS_LESSON_STATE lessonState;
    private KvResponseClearedMissions resClearedMission = new();
    /// <summary>
    /// Remembers a press made before the effects begin. It is read when the missions have been
    /// answered and cleared as the panels return.
    /// </summary>
    private bool skip;

    private void LessonStartProcess(PROCESS_LESSON_STATE eState)
    {
        // Worked out anew at each state. With a cap of 40, a card going from 38 to 40 gives false
        // up to the lesson request and true from the mission request on, which picks the "max"
        // animations.
        bool isAtCap = thisCard.level >= cardMaxLevel;
        // The panels are away, and only the answers bring them back.
        Get<KvScreen>()!.NeedsEveryCall =
            eState is PROCESS_LESSON_STATE.REQUEST_LESSON_API or PROCESS_LESSON_STATE.REQUEST_MISSION_API;
        switch (lessonState = eState)
        {
            case PROCESS_LESSON_STATE.ANIMATION_UI_OUT:
                // BeginAnew makes the buttons usable again at the end, by way of UpdateStatusText.
                foreach (var button in new[] { buttonLevelUp, buttonLevelDown, buttonLessonStart }) button.SetUsable(false);
                buttonAnimationSkip.Object.Active = true;
                globalMenu.Object.Active = false;
                animUIHeader.Replay(null, "ui_top_out");
                // Only the panel carries the chain on; the header plays beside it without a
                // callback.
                animUIPanel.Replay(Then(PROCESS_LESSON_STATE.REQUEST_LESSON_API), "ui_bottom_out");
                break;
            case PROCESS_LESSON_STATE.REQUEST_LESSON_API:
                // The busy sign stays up across both requests and is hidden when the missions have
                // been answered.
                KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                KvAPIManager.ReqAPI<KvResponseDoLesson>(eAPITYPE.DO_LESSON, TakeAnswer,
                    new KvRequestDoLesson { user_id = KvDef.GetUserID(), userCardId = thisCard.id, producePoint = useProducePoint });
                break;
            case PROCESS_LESSON_STATE.REQUEST_MISSION_API:
                KvAPIManager.ReqAPI<KvResponseClearedMissions>(eAPITYPE.MISSIONS_REWARDS, response =>
                {
                    resClearedMission = response;
                    KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                    LessonStartProcess(skip ? PROCESS_LESSON_STATE.ANIMATION_LESSON_COMPLETE : PROCESS_LESSON_STATE.ANIMATION_EFFECT);
                });
                break;
            case PROCESS_LESSON_STATE.ANIMATION_EFFECT:
                startEffects.ForEach(effect => effect.Replay());
                animLessonCompText.Replay(Then(PROCESS_LESSON_STATE.ANIMATION_LESSON_COMPLETE), isAtCap
                    ? "lesson_card_max_01" : "lesson_card_01");
                break;
            case PROCESS_LESSON_STATE.ANIMATION_LESSON_COMPLETE:
                // A card that has reached its cap passes through one more state,
                // ANIMATION_LEVEL_MAX, before the panels return.
                animLessonCompText.Replay(Then(isAtCap ? PROCESS_LESSON_STATE.ANIMATION_LEVEL_MAX : PROCESS_LESSON_STATE.ANIMATION_UI_IN),
                    isAtCap ? "lesson_card_max_02" : "lesson_card_02");
                break;
            case PROCESS_LESSON_STATE.ANIMATION_LEVEL_MAX:
                animLessonCompText.Replay(Then(PROCESS_LESSON_STATE.ANIMATION_UI_IN), "lesson_card_max_03");
                break;
            case PROCESS_LESSON_STATE.ANIMATION_UI_IN:
                animUIHeader.Replay(null, "ui_top_in");
                animUIPanel.Replay(null, "ui_bottom_in");
                // Set as the panels start to move in, not when they have arrived, so going back is
                // possible from here on.
                lessonState = PROCESS_LESSON_STATE.NONE;
                skip = false;
                buttonAnimationSkip.Object.Active = false;
                globalMenu.Object.Active = true;
                BeginAnew();
                // Comes after the reset, so the mission dialogs open over a screen that already
                // shows the new level.
                resClearedMission.RequestMissionAchieveDialogs();
                break;
        }
    }

    /// <summary>
    /// Returns a delegate and enters nothing itself; the state begins when the animation calls it.
    /// </summary>
    private Action Then(PROCESS_LESSON_STATE eState) => () => LessonStartProcess(eState);

    private void TakeAnswer(KvResponseDoLesson response)
    {
        // The old level has to be written out before the answer overwrites thisCard.level,
        // otherwise both texts would show the new one.
        textLevelBefore.ShowPlain(thisCard.level);
        ProducePoint.Value = response.user.point.quantity;
        thisCard.level = response.user.card.level;
        thisCard.exp = response.user.card.exp;
        textLevelAfter.ShowPlain(thisCard.level);
        LessonStartProcess(PROCESS_LESSON_STATE.REQUEST_MISSION_API);
    }

    /// <summary>Passes over the light that gathers; the result itself is always seen.</summary>
    private void Skip()
    {
        if (lessonState > PROCESS_LESSON_STATE.ANIMATION_EFFECT) return;
        skip = true;
        if (lessonState != PROCESS_LESSON_STATE.ANIMATION_EFFECT) return;
        // Moves the running animations to their end. The next state is left to the callback that
        // animLessonCompText already holds; entering it here as well would run it twice.
        foreach (var effect in startEffects.Append(animLessonCompText)) effect.State!.Time = effect.State.Length;
    }
}
