/*
 * Runs the guide's talks as a state machine that OnFrame advances. ShowExplanation queues the
 * lines of a set and asks for the entrance; when that has played, each line is typed letter by
 * letter and then waits for a tap. A tap after the last line finds the queue empty, which sends
 * the guide away and hands the callback to her exit. CreateNavitagionCharacterObject has to come
 * before the first talk, because the entrance and the typing need the guide.
 */
namespace Troupe.Client;

/// <summary>Lets the guide explain the screens in short talks, which the player taps through.</summary>
public class KvTutorialExplanationManager : Component
{
    public enum eEXPLANATION_STATE { IDLE, START_ANIM, TALK_START, TALKING, TAKL_END, END_ANIM }

    private const float c_TALK_SPEED = 0.05f;

    [Set] public SceneObject naviCharaTemplate;

    private readonly Queue<string> mbrTalkingQueue = [];
    /// <summary>
    /// Filled by the first talk and kept for later ones, so each talk only filters this list.
    /// </summary>
    private List<KvMasterTutorialMessages>? mbrTutorialMessagesMasterCache;
    private KvTutorialNavigationChara? mbrNaviCharaManager;
    private eEXPLANATION_STATE mbrCurrentState;
    private Action? mbrOnExplanationEnd;
    private string mbrTalkingMessage = "";
    private float mbrTalkingTimeKeeper;
    private int mbrTalkingWordCount;

    public void CreateNavitagionCharacterObject()
    {
        mbrNaviCharaManager = KvTutorialContainer.Add<KvTutorialNavigationChara>(naviCharaTemplate);
        mbrNaviCharaManager.SetEventAtBackgroundButton(OnTap);
    }

    /// <summary>Plays the talks of a set in order and calls back when the guide has left. It takes the place of a talk that runs.</summary>
    public void ShowExplanation(int setId, Action? onExplanationEnd)
    {
        mbrOnExplanationEnd = onExplanationEnd;
        mbrTutorialMessagesMasterCache ??= [.. KvMasterManager.GetMasterData<KvMasterTutorialMessages>().Values];
        mbrTalkingQueue.Clear();
        foreach (var line in mbrTutorialMessagesMasterCache.Where(line => line.setId == setId).OrderBy(line => line.keyId))
            mbrTalkingQueue.Enqueue(line.message);
        // A set without lines still gives one talk, so the callback is reached by tapping as
        // usual.
        if (mbrTalkingQueue.Count == 0) mbrTalkingQueue.Enqueue("Text data is not in the master data");
        mbrCurrentState = eEXPLANATION_STATE.START_ANIM;
    }

    /// <summary>Sends the guide away; the callback of her talk will not run.</summary>
    public void ForceQuitExplanation()
    {
        // Cleared before Leave, which passes this field on to the guide's exit.
        mbrOnExplanationEnd = null;
        Leave();
    }

    protected override void OnFrame()
    {
        switch (mbrCurrentState)
        {
            case eEXPLANATION_STATE.START_ANIM:
                // IDLE comes before Show, so the next frames don't start the entrance again while
                // it plays, and the callback's TALK_START is not overwritten.
                mbrCurrentState = eEXPLANATION_STATE.IDLE;
                mbrNaviCharaManager!.Show(() => mbrCurrentState = eEXPLANATION_STATE.TALK_START);
                break;
            case eEXPLANATION_STATE.TALK_START: BeginLine(); break;
            case eEXPLANATION_STATE.TALKING: Type(); break;
            case eEXPLANATION_STATE.END_ANIM: Leave(); break;
        }
    }

    private void BeginLine()
    {
        // Reached from TALK_START for the first line and from a tap for the later ones.
        if (!mbrTalkingQueue.TryDequeue(out string? line))
        {
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
            mbrCurrentState = eEXPLANATION_STATE.END_ANIM;
            return;
        }
        mbrTalkingMessage = line;
        mbrTalkingTimeKeeper = 0;
        mbrTalkingWordCount = 0;
        mbrCurrentState = eEXPLANATION_STATE.TALKING;
    }

    /// <summary>One letter at most in a frame; the time beyond it is dropped.</summary>
    private void Type()
    {
        mbrTalkingTimeKeeper += Time.Delta;
        if (mbrTalkingTimeKeeper < c_TALK_SPEED) return;
        mbrTalkingTimeKeeper = 0;
        Say(mbrTalkingWordCount + 1);
    }

    private void Say(int letters)
    {
        // The limit also covers an empty message: letters is 1, the length 0, so the count stays 0
        // and the line is finished at once.
        mbrTalkingWordCount = Math.Min(letters, mbrTalkingMessage.Length);
        mbrNaviCharaManager!.SetTalkingText(mbrTalkingMessage[..mbrTalkingWordCount]);
        if (mbrTalkingWordCount == mbrTalkingMessage.Length) mbrCurrentState = eEXPLANATION_STATE.TAKL_END;
    }

    private void OnTap()
    {
        // The first tap completes a line that is still being typed, the second goes on; during
        // entrance and exit a tap does nothing.
        if (mbrCurrentState == eEXPLANATION_STATE.TALKING) Say(mbrTalkingMessage.Length);
        else if (mbrCurrentState == eEXPLANATION_STATE.TAKL_END) BeginLine();
    }

    private void Leave()
    {
        // Set at once, so that OnFrame does not call Leave again while the exit plays.
        mbrCurrentState = eEXPLANATION_STATE.IDLE;
        if (mbrNaviCharaManager == null) return;
        mbrNaviCharaManager.SetTalkingText("");
        mbrNaviCharaManager.Hide(mbrOnExplanationEnd);
    }
}
