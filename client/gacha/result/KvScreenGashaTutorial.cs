/*
 * Runs the draw part of the tutorial as a queue of steps, each handed the callback that starts the
 * next one. TutorialCheck picks the queue by a static flag: before the draw it explains and then
 * draws through the server, after it waits and leads to the back button. The flag is static
 * because the two halves run on different screens, with the drawing screen between them.
 */
namespace Troupe.Client;

/// <summary>The tutorial's guide to the scout that brings the first idol her company, and away from its result.</summary>
public class KvScreenGashaTutorial : KvScreenTutorialBase
{
    private const int c_GASHA_TUTORIAL_EXPLANATION_SET_ID = 2;
    private const float c_LOOK_TIME = 2;

    [OfPlayer] private static bool s_IS_END_TUTORIAL_GASHA;

    /// <summary>The result's way out; a place before the draw has none.</summary>
    public KvButtonFast? backButtotn;

    public void TutorialCheck()
    {
        if (!KvTutorialManager.IsInTutorial()) return;
        if (s_IS_END_TUTORIAL_GASHA) PlayGashaEndTutorial();
        else PlayGashaStartTutorial();
    }

    public void PlayGashaStartTutorial()
    {
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_GASHA_TUTORIAL_EXPLANATION_SET_ID, next));
        // Ignores its callback, because the answer to the draw leaves for another screen and
        // nothing in this queue follows.
        tutorialActionQueue.Enqueue(_ => Draw());
        PlayTutorial(null);
    }

    public void PlayGashaEndTutorial()
    {
        tutorialActionQueue.Clear();
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_LOOK_TIME, next));
        tutorialActionQueue.Enqueue(next =>
        {
            // backButtotn must be set before this step runs. The queue goes on to the restart only
            // when the button is clicked.
            LeadTo(backButtotn!);
            backButtotn!.OnClickUp(next);
        });
        tutorialActionQueue.Enqueue(_ => KvTutorialDef.Restart());
        PlayTutorial(null);
    }

    private static void Draw()
    {
        var request = new KvRequestTutorialUpdate { status = (int)KvTutorialManager.eTUTORIAL.OTHER_IDOL_SCOUT };
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseSelectFirstIdol>(KvAPIDef.eAPITYPE.TUTORIAL_GASHA, response =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Set only once the server has answered, so until then TutorialCheck still plays the
            // explanation and the draw.
            s_IS_END_TUTORIAL_GASHA = true;
            // The response is left here before the drawing screen is requested, so that it is in
            // place when that screen opens.
            KvScreenGashaDrawing.s_tutorialScoutResult = response;
            KvUIManager.I!.InternalSetEnableBackkey(false);
            KvTutorialManager.I!.SetTutorialState((KvTutorialManager.eTUTORIAL)request.status);
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA_DRAWING);
        }, request);
    }
}
