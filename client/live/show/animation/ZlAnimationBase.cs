namespace Troupe.Client;

/// <summary>
/// Runs the clips of its object's <see cref="ClipPlayer"/> on a clock of the show: they play at speed 0, and it writes their time in
/// each frame. The kinds differ in that clock. After a clip's end, and after <see cref="Stop"/>, the last pose stays.
/// </summary>
public abstract class ZlAnimationBase : Component
{
    /// <summary>After the show's manager, which moves the live's clock.</summary>
    protected const int c_sFRAME_ORDER = ZethLiveManager.c_sFRAME_ORDER + 1;

    protected readonly List<ZlAnimClip> animationClipList = [];
    private ClipPlayer? m_pTheAnimation;
    private ZlAnimClip? m_pActive;
    private bool m_bPlayAnim;

    public ClipPlayer? GetAnimationComponent() => m_pTheAnimation;

    public float GetActiveAnimDuration() => m_pActive?.pTheClip.Length ?? 0;

    public float GetActiveAnimTime() => m_pActive?.fTimeNow ?? 0;

    public bool IsActiveClipEnd() => !m_bPlayAnim;

    protected ZlAnimClip? ActiveClip => m_pActive;

    /// <summary>In the place of one of the same name.</summary>
    public void AddClip(Clip? pClip, bool bUpdateTimeWhenInactive)
    {
        if (pClip == null || m_pTheAnimation == null) return;
        m_pTheAnimation!.AddClip(pClip!);
        if (Find(pClip!.Name) is { } old) animationClipList.Remove(old);
        Record(m_pTheAnimation[pClip.Name]!, bUpdateTimeWhenInactive);
    }

    /// <summary>A clip that was playing when it was left goes on at its own time. An unknown name changes nothing.</summary>
    public void SetActiveClip(string pName)
    {
        if (Find(pName) is not { } record) return;
        m_pTheAnimation!.Default = record.pTheClip;
        CheckAndUpdateClipComponent();
    }

    public void SetClipFlag(string pName, bool bUpdateTimeWhenInactive) => Find(pName)?.bUpdateTime = bUpdateTimeWhenInactive;

    public virtual void Play(float fStartTime)
    {
        CheckAndUpdateClipComponent();
        if (m_pActive is not { } clip) return;
        clip.fTimeNow = fStartTime;
        clip.bIsPlayed = true;
        m_bPlayAnim = true;
        clip.pAnimEvent.Reset(fStartTime);
        m_pTheAnimation!.Stop();
        clip.State.Time = fStartTime;
        m_pTheAnimation.Play();
        // A clip that is played at its end has been wound back.
        clip.State.Time = fStartTime;
    }

    public void Stop()
    {
        if (m_pActive is not { } clip) return;
        clip.fTimeNow = 0;
        clip.bIsPlayed = false;
        m_bPlayAnim = false;
        m_pTheAnimation!.Stop();
    }

    /// <summary>Shows the pose of its time at once.</summary>
    public void ForceUpdateAnim()
    {
        if (m_bPlayAnim) UpdateAnim(false);
        m_pTheAnimation?.ApplyNow();
    }

    public void ClearClips() => animationClipList.Clear();

    /// <summary>Moves the clip's own time, and gives the time that is to be shown.</summary>
    protected abstract float _ComputeTimeForAnimationComponent(ZlAnimClip pClip, bool bIterateTime);

    protected override void OnCreated()
    {
        if ((m_pTheAnimation = Get<ClipPlayer>()) is not { } player) return;
        bool playsAtOnce = player.PlaysAutomatically;
        player.PlaysAutomatically = false;
        player.Stop();
        foreach (var state in player.States) Record(state, false);
        CheckAndUpdateClipComponent();
        if (playsAtOnce) Play(0);
    }

    protected void Step()
    {
        CheckAndUpdateClipComponent();
        if (m_bPlayAnim) UpdateAnim(true);
    }

    private void Record(ClipState pState, bool bUpdateTime)
    {
        pState.Speed = 0;
        animationClipList.Add(new(pState, Object, bUpdateTime));
    }

    private ZlAnimClip? Find(string pName)
    {
        foreach (var clip in animationClipList)
            if (clip.pTheClip.Name == pName) return clip;
        return null;
    }

    private void CheckAndUpdateClipComponent()
    {
        if (m_pTheAnimation?.Default is not { } wanted || ReferenceEquals(wanted, m_pActive?.pTheClip)) return;
        if (Find(wanted.Name) is not { } record || record == m_pActive) return;
        m_pActive = record;
        if (record.bIsPlayed) Play(record.fTimeNow);
    }

    private void UpdateAnim(bool bIterateTime)
    {
        var clip = m_pActive!;
        clip.State.Time = _ComputeTimeForAnimationComponent(clip, bIterateTime);
        clip.pAnimEvent.MainUpdate(clip.fTimeNow);
        if (clip.fTimeNow < clip.pTheClip.Length) return;
        if (clip.State.Wrap != ClipWrap.Once)
        {
            clip.fTimeNow = 0;
            clip.pAnimEvent.Reset(0);
            return;
        }
        m_pTheAnimation!.ApplyNow();
        Stop();
    }
}
