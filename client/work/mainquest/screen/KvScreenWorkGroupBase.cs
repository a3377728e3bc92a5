namespace Troupe.Client;

/// <summary>One of the five sub-screens of the <see cref="KvScreenWorkGroup"/>, which calls all that is virtual here.</summary>
public class KvScreenWorkGroupBase : Component
{
    public bool doUpdate = true;

    private readonly List<KvWaitSingle> mbrWaits = [];
    private KvScreenTutorialWorkGroupBase? mbrTutorialManager;

    protected static KvScreenWorkGroup Host => KvScreenWorkGroup.I!;

    /// <summary>Once, while the screen loads; the object has never been shown.</summary>
    public virtual void Initialize()
    {
        mbrTutorialManager = Get<KvScreenTutorialWorkGroupBase>();
        mbrTutorialManager?.Initialize();
    }

    /// <summary>Each time that it is entered, behind the fade.</summary>
    public virtual void SetUp() { }

    /// <summary>Once a frame, between the fades.</summary>
    public virtual void MainUpdate() { }

    /// <returns>The key ends auto mode.</returns>
    public virtual bool OnBackKeyPressed() => true;

    public void TutorialCheck() => mbrTutorialManager?.TutorialCheck();

    /// <summary>Lets the tutorial have its word first.</summary>
    public void ProcessBeforeChangeScreen(Action callback)
    {
        if (mbrTutorialManager != null && KvTutorialManager.IsInTutorial()) mbrTutorialManager.ProcessEnd(callback);
        else callback();
    }

    /// <summary>A wait that stands still while a dialog is open, and is dropped when the sub-screen is left.</summary>
    protected KvWaitSingle After(float seconds, Action then)
    {
        mbrWaits.Add(new(KvWait.eTYPE.SECONDS, seconds, 0, then));
        return mbrWaits[^1];
    }

    protected void StopWaits() => mbrWaits.ForEach(wait => wait.Stop());

    protected override void OnFrame()
    {
        if (KvUIManager.IsDialogExistOnScreen() || !KvUIManager.I!.InternalIsIdle()) return;
        for (int i = 0, count = mbrWaits.Count; i < count; i++) mbrWaits[i].MainUpdate(Time.Delta);
        mbrWaits.RemoveAll(static wait => wait.isEnd());
    }

    protected override void OnDisabled() => StopWaits();
}
