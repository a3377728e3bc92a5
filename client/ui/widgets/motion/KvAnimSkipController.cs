namespace Troupe.Client;

/// <summary>Plays a clip with those nested below it, and lets a tap jump ahead.</summary>
public class KvAnimSkipController : Component
{
    [Set] public ClipPlayer objAnim;
    public KvAnimSkipParameter[] skipParameter = [];

    private float mbrSkipWaitTime;
    private string mbrCurrentAnimName = "";
    private List<ClipPlayer> mbrChildAnim = [];
    private Action? mbrOnFinishAll;

    protected override void OnStarted() => mbrChildAnim = objAnim.GetAllBelow<ClipPlayer>(true);

    protected override void OnFrame()
    {
        if (objAnim.IsPlaying)
        {
            mbrSkipWaitTime += Time.Delta;
            return;
        }
        if (mbrOnFinishAll is not { } finished) return;
        mbrOnFinishAll = null;
        finished();
    }

    public bool IsPlaying() => objAnim.IsPlaying;

    /// <summary>Plays the named clip, else the default one.</summary>
    public void Play(string? pAnimName = null)
    {
        mbrSkipWaitTime = 0;
        mbrCurrentAnimName = string.IsNullOrEmpty(pAnimName) ? objAnim.Default?.Name ?? "" : pAnimName;
        objAnim.Play(mbrCurrentAnimName);
    }

    /// <summary>As above; the callback runs once when nothing plays any more.</summary>
    public void Play(Action? pOnFinish, string? pAnimName = null)
    {
        mbrOnFinishAll = pOnFinish;
        Play(pAnimName);
    }

    /// <summary>Jumps to the clip's next point, if it has waited long enough for it.</summary>
    public void Skip()
    {
        if (GetSkipParameter(mbrCurrentAnimName) is { } parameter) SkipAnimation(parameter.skipFrames);
    }

    public KvAnimSkipParameter? GetSkipParameter(string pAnimName) =>
        Array.Find(skipParameter, parameter => parameter.animName == pAnimName);

    public void SkipAnimation(KvAnimSkipFrame[] pSkipFrames)
    {
        if (objAnim[mbrCurrentAnimName] is not { } state) return;
        float rate = state.Clip.Rate;
        if (Array.Find(pSkipFrames, frame => frame.skipFrame / rate > state.Time) is not { } next) return;
        if (mbrSkipWaitTime < next.waitFrame / rate) return;
        SkipChildAnimation(state.Time, next.skipFrame);
        mbrSkipWaitTime = state.Time = next.skipFrame / rate;
    }

    /// <summary>Moves the nested clips along, each as far from the main one as it was.</summary>
    public void SkipChildAnimation(float fAnimTime, float fSkipFrame)
    {
        foreach (var state in PlayingChildren()) state.Time = fSkipFrame / state.Clip.Rate - (fAnimTime - state.Time);
    }

    /// <summary>Jumps to the end of the clip and of all nested ones.</summary>
    public void SkipAll()
    {
        if (objAnim[mbrCurrentAnimName] is { } state) state.Time = state.Length;
        foreach (var child in PlayingChildren()) child.Time = child.Length;
    }

    private IEnumerable<ClipState> PlayingChildren() =>
        from child in mbrChildAnim
        where child != null && child.IsPlaying && child.Object != Object && child.Default is not null
        select child[child.Default!.Name];
}
