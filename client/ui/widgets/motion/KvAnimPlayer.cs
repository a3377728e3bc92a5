namespace Troupe.Client;

/// <summary>
/// Plays its motions together and tells when the last one has ended. On a hidden object it stands still. Give every
/// player a motion: one without any ends in each frame.
/// </summary>
public class KvAnimPlayer : Component
{
    public enum eANIMTYPE { NONE, MOVE, MOVE_LEFTTOPRIGHTBOTTOM, SCALE, ROTATION, COLOR, MAX }

    public enum eEASETYPE { EASE_IN, EASE_OUT }

    public List<KvAnimKey> animKeys = [];

    /// <summary>Runs on while game time stands still.</summary>
    public bool isUnscaled;

    private int endCount;
    private Action? callbackOnStart, callbackOnEnd;

    public bool isPlaying { get; private set; }

    public bool IsEnd() => !isPlaying;

    /// <summary>Replaces what runs when all begin.</summary>
    public void SetOnStartAll(Action? pFunc) => callbackOnStart = pFunc;

    /// <summary>Replaces what runs when the last one has ended.</summary>
    public void SetOnEndAll(Action? pFunc) => callbackOnEnd = pFunc;

    public void SetOnEnterTween(int sKeyIndex, Action? pFunc) => KeyAt(sKeyIndex)?.OnEnterTween(pFunc);

    public void SetOnEndTween(int sKeyIndex, Action? pFunc) => KeyAt(sKeyIndex)?.OnEndTween(pFunc);

    private KvAnimKey? KeyAt(int sKeyIndex) => sKeyIndex >= 0 && sKeyIndex < animKeys.Count ? animKeys[sKeyIndex] : null;

    /// <summary>Starts all motions, unless they run.</summary>
    public void PlayAll()
    {
        if (isPlaying) return;
        callbackOnStart?.Invoke();
        isPlaying = true;
        for (int i = 0; i < animKeys.Count; i++) animKeys[i].Play();
    }

    /// <summary>Stops without a callback and shows the start values.</summary>
    public void ResetAll()
    {
        foreach (var key in animKeys) key.Reset();
        isPlaying = false;
    }

    public void InitFirstFrame(int sKeyIndex) => KeyAt(sKeyIndex)?.InitFirstFrame();

    /// <summary>Shows every object as its earliest motion of each kind begins.</summary>
    public void InitFirstFrameForAllObject()
    {
        for (var type = eANIMTYPE.NONE; type <= eANIMTYPE.COLOR; type++)
            foreach (var key in CollectFirstKeyForAllObjects(type)) key.InitFirstFrame();
    }

    /// <summary>The earliest motion of a kind for each object, in the order in which the objects appear.</summary>
    public List<KvAnimKey> CollectFirstKeyForAllObjects(eANIMTYPE eType) =>
    [
        .. animKeys.Where(key => key.theObject != null && key.animType == eType)
            .GroupBy(key => key.theObject).Select(keys => keys.MinBy(key => key.animDelay)!),
    ];

    protected override void OnFrame()
    {
        if (KvDebug.isDebug && KvDef.IsDebugAnim && Input.KeyPressed((Key)'p')) PlayAll();
        endCount = 0;
        float delta = isUnscaled ? Time.RealDelta : Time.Delta;
        for (int i = 0; isPlaying && i < animKeys.Count; i++)
        {
            animKeys[i].MainUpdate(delta);
            if (animKeys[i].IsEnd()) endCount++;
        }
        if (endCount < animKeys.Count) return;
        isPlaying = false;
        callbackOnEnd?.Invoke();
    }
}
