using System.Numerics;
using Kv;
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvTutorialManager;

namespace Troupe;

/// <content>The tutorial as a new player goes through it: who listens to the guide, and touches what the finger shows.</content>
internal sealed partial class Driver
{
    private const double LongestStep = 300;

    /// <summary>What leads on where the choice is the player's own.</summary>
    private static readonly string[] Choices =
    [
        "common/retry", "TAP", "scoutButton", "buttonGoToNext", "okButton", "decisionButton", "closeButton", "nextButton",
        "buttonToNextScreen", "pDemoDialogNextButton", "pGoNextButton", "btnOK", "btnReflect", "buttonOK", "buttonSkip", "skip",
        "skipChange",
    ];

    /// <summary>
    /// Plays on, from wherever the tutorial stands, until a step is reached. It knows nothing of the way: after a kill or an error it
    /// goes on like before.
    /// </summary>
    /// <param name="station">Called before each touch, with the place to touch; not while somebody talks.</param>
    public Driver PlayTutorial(eTUTORIAL until, Action<Vector2>? station = null) =>
        PlayTutorial(() => Novice.HasReached(until), station).Rest();

    /// <summary>The same until a moment that may lie between two steps; ends in its very frame.</summary>
    public Driver PlayTutorial(Func<bool> until, Action<Vector2>? station = null)
    {
        var step = I!.GetTutorialState();
        double since = Time.Real;
        while (!until())
        {
            if (I.GetTutorialState() != step)
            {
                step = I.GetTutorialState();
                since = Time.Real;
            }
            if (Time.Real - since > LongestStep) throw Failure($"the tutorial does not go on from {step}");
            if (!GoOnInTutorial(station)) Step();
        }
        return this;
    }

    /// <summary>Touches once what the guide shows. Something else may have to be answered first: then it only waits a while.</summary>
    public Driver FollowGuide()
    {
        Within(Patience, () => !IsInTutorial() || IsAtRest && Sight.IsErrorWindow || GoOnInTutorial(null));
        Settle();
        return this;
    }

    private bool GoOnInTutorial(Action<Vector2>? station)
    {
        if (KvTutorialContainer.I!.Object.GetBelow<KvTutorialNavigationChara>() is { } guide && !Sight.IsErrorWindow)
        {
            Press(Sight.OnScreen(guide.Object), 0);
            return true;
        }
        if (ZethRhythmManager.I is { } song && ZethRhythmManager.GetStartedFlag() && song.Object.Get<ScriptedFingers>() is null)
            TakeUpSong(ZrDef.eNOTE_JUDGE_TYPE.GREAT, 0);
        if (!IsAtRest) return false;
        if (CharagekiManager.I is { } story)
        {
            if (CharagekiSelectorDefault.I is { } choice) Press(Sight.OnScreen(choice.selectTexts[0].Object), 0).Wait(0.3);
            else if (story.GetVMState() is { Pause: false, Input: true }) Press(new(667, 60), 0);
            else return false;
            return true;
        }
        if (KvTutorialContainer.I.Object.GetBelow<KvTutorialFinger>() is { } finger)
        {
            var at = Sight.OnScreen(finger.Object);
            if (finger.thisAnimPlayer.Enabled)
            {
                var way = finger.thisAnimPlayer.animKeys[0];
                at = Sight.OnScreen(KvTutorialContainer.I.Object, way.tweenFrom.AsVector2());
                station?.Invoke(at);
                Slide(at, (way.tweenTo - way.tweenFrom).AsVector2(), false);
                return true;
            }
            station?.Invoke(at);
            Press(at, 0).Wait(0.3);
            return true;
        }
        if (KvScreenGashaDrawing.I is { animState: not KvScreenGashaDrawing.eANIM_STATE.WAIT })
        {
            station?.Invoke(Screen.Size / 2);
            Press(Screen.Size / 2, 0);
            return true;
        }
        foreach (string choice in Choices)
            foreach (var button in Sight.Matches(choice))
                if (Sight.Reach(button, out _) is { } point)
                {
                    station?.Invoke(point);
                    Press(point, 0).Wait(0.3);
                    return true;
                }
        return false;
    }
}
