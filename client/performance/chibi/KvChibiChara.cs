namespace Troupe.Client;

/// <summary>
/// An idol's small, moving figure. She stands on her parent's origin and is about 240 high and 150 wide. Whoever owns her calls
/// <see cref="MainUpdate"/> in each frame, or only her first animation ever starts.
/// </summary>
public partial class KvChibiChara : Component
{
    private const int c_COUNT_DOWN = 2;

    [Set] public KvButtonFast button;
    [Set] public Image buttonImage;

    private KvMasterCharacter mbrMstChara = null!;
    private KvClipAnimation mbrAnim = null!;

    /// <summary>By animation; null where the model has no such clip.</summary>
    private ClipState?[] mbrAnimStates = [];
    private eCHIBICHARA_ANIM mbrCurrentAnim = eCHIBICHARA_ANIM.RESET_POSE, mbrNextAnim = eCHIBICHARA_ANIM.RESET_POSE;
    private Action? mbrNextCallback;
    private ClipWrap mbrNextWrap = ClipWrap.Loop;

    /// <summary>0 when nothing is queued.</summary>
    private int mbrCountDown;
    private SceneObject mbrEffect = null!;
    private Canvas mbrCanvasRoot = null!, mbrCanvasEffect = null!;
    private KvChibiCharaShadow? mbrShadow;
    private KvChibiCharaProp? mbrChibicharaProp;
    private KvChibiCharaName? mbrChibicharaName;

    private ClipState? CurrentState => mbrAnimStates[(int)mbrCurrentAnim];

    public eCHIBICHARA_ANIM GetCurrentAnimType() => mbrCurrentAnim;

    /// <summary>Seconds; a loop's keep growing.</summary>
    public float GetCurrentAnimTime() => CurrentState?.Time ?? 0;

    public KvChibiCharaShadow? GetShadow() => mbrShadow;

    public KvMasterCharacter GetMasterCharacter() => mbrMstChara;

    protected override void OnCreated() => buttonImage.Enabled = false;

    /// <summary>Starts what <see cref="Play"/> has queued, at its second call.</summary>
    public void MainUpdate()
    {
        if (mbrCountDown > 0 && --mbrCountDown == 0) InternalPlay(mbrNextAnim, mbrNextCallback, mbrNextWrap, 1);
    }

    /// <summary>
    /// From the reset pose it starts at once. Otherwise she takes that pose first, and it starts two <see cref="MainUpdate"/>s later, at
    /// speed 1. A loop never calls back; an animation that the model lacks calls back as it starts.
    /// </summary>
    public void Play(eCHIBICHARA_ANIM animationType, Action? onCompleted = null, ClipWrap wrapMode = ClipWrap.Loop, float speed = 1)
    {
        if (mbrCurrentAnim == eCHIBICHARA_ANIM.RESET_POSE && mbrCountDown == 0)
        {
            InternalPlay(animationType, onCompleted, wrapMode, speed);
            return;
        }
        Stop(true);
        mbrNextAnim = animationType;
        mbrNextCallback = onCompleted;
        mbrNextWrap = wrapMode;
        mbrCountDown = c_COUNT_DOWN;
    }

    /// <summary>Gives one value when the animation has played once.</summary>
    public Observable<Unit> PlayOnceAsync(eCHIBICHARA_ANIM animationType, float speed = 1)
    {
        var ended = new ReplaySubject<Unit>(1);
        Play(animationType, () =>
        {
            ended.OnNext(Unit.Default);
            ended.OnCompleted();
        }, ClipWrap.Once, speed);
        return ended;
    }

    /// <param name="bFixDefault">She takes the reset pose; otherwise she stays as she is.</param>
    public void Stop(bool bFixDefault)
    {
        mbrCountDown = 0;
        if (bFixDefault)
        {
            if (CurrentState is { } state)
            {
                state.Speed = 0;
                state.Time = 0;
            }
            InternalPlay(eCHIBICHARA_ANIM.RESET_POSE, null, ClipWrap.Once, 0);
        }
        else mbrAnim.Stop();
        mbrShadow?.Stop(bFixDefault);
    }

    /// <summary>The reset pose shows in this very frame.</summary>
    public void StopImmediate()
    {
        Stop(true);
        mbrAnim.objAnim.ApplyNow();
    }

    /// <summary>Goes on at speed 1, without the callback.</summary>
    public void Resume()
    {
        if (CurrentState is { } state) mbrAnim.Play(null, state.Name);
        mbrShadow?.Resume();
    }

    public void SetAnimEnabled(bool bEnabled) => mbrAnim.objAnim.Enabled = bEnabled;

    public void Hide()
    {
        Stop(false);
        mbrCanvasEffect.Enabled = mbrCanvasRoot.Enabled = false;
    }

    public void Show()
    {
        mbrCanvasRoot.Enabled = mbrCanvasEffect.Enabled = true;
        Resume();
    }

    /// <summary>From now on she can be tapped.</summary>
    public void OnClickUp(Action callback)
    {
        SetButtonEnabled(true);
        button.OnClickUp(callback);
    }

    public void SetButtonEnabled(bool bEnabled) => buttonImage.Enabled = bEnabled;

    /// <summary>Her name fades in above her.</summary>
    public void DisplayName()
    {
        if (mbrChibicharaName == null) mbrChibicharaName = KvChibiCharaName.Create(Object, mbrMstChara.name, false);
        mbrChibicharaName.Object.Active = true;
        mbrChibicharaName.PlayFadeAnimation();
    }

    public void HideName()
    {
        if (mbrChibicharaName != null) mbrChibicharaName.Object.Active = false;
    }

    private void InternalPlay(eCHIBICHARA_ANIM eAnim, Action? onCompleted, ClipWrap eWrap, float fSpeed)
    {
        mbrEffect.Active = eAnim != eCHIBICHARA_ANIM.RESET_POSE;
        mbrCurrentAnim = eAnim;
        mbrAnim.Reset();
        mbrShadow?.Play(eAnim, null, eWrap);
        mbrChibicharaProp?.ShowConfettiParticle();
        if (eWrap != ClipWrap.Once) onCompleted = null;
        if (CurrentState is not { } state)
        {
            onCompleted?.Invoke();
            return;
        }
        state.Wrap = eWrap;
        mbrAnim.objAnim.Default = state.Clip;
        mbrAnim.Play(onCompleted, state.Name, fSpeed);
    }
}
