namespace Troupe.Client;

/// <summary>
/// One motion of a <see cref="KvAnimPlayer"/>: it moves, scales, turns, colours or frames an object from one value to
/// another. It adds steps to what it finds, so other code may change the same value meanwhile.
/// </summary>
public class KvAnimKey
{
    public enum eSTATE { IDLE, DELAY, TWEEN }

    /// <summary>Without one the motion stands still and does not end.</summary>
    public SceneObject? theObject;
    public KvAnimPlayer.eANIMTYPE animType;
    public float animDuration;

    /// <summary>How strongly it eases; up to 1 is even.</summary>
    public float animEase = 1;
    public KvAnimPlayer.eEASETYPE easeType;
    public bool isReverse;

    /// <summary>A place, a scale, angles, a colour, or distances from left, top, right and bottom.</summary>
    public Vector4 tweenFrom, tweenTo;
    public float animDelay;

    private float delayCounter, timeNow, tweenDist, distPrev;
    private Vector4 tweenDir;
    private Action? cbFuncOnTween, cbFuncOnEnd;

    public eSTATE thisState { get; private set; }

    /// <summary>The state before the last step.</summary>
    public eSTATE thisStatePrev { get; private set; }

    private Vector4 Start => isReverse ? tweenTo : tweenFrom;

    private Vector4 End => isReverse ? tweenFrom : tweenTo;

    public bool IsEnd() => thisState == eSTATE.IDLE;

    /// <summary>Replaces what runs when the motion begins, after its delay.</summary>
    public void OnEnterTween(Action? pFunc) => cbFuncOnTween = pFunc;

    public void OnEndTween(Action? pFunc) => cbFuncOnEnd = pFunc;

    public void Play()
    {
        if (thisState != eSTATE.IDLE) return;
        if (animDelay > 0)
        {
            thisState = eSTATE.DELAY;
            Aim();
            return;
        }
        cbFuncOnTween?.Invoke();
        thisState = eSTATE.TWEEN;
        Aim();
        InitFirstFrame();
    }

    /// <summary>Stops and shows the start value, from which the next play begins.</summary>
    public void Reset()
    {
        delayCounter = timeNow = 0;
        Aim();
        InitFirstFrame();
        thisState = eSTATE.IDLE;
    }

    private void Aim()
    {
        var way = End - Start;
        tweenDist = way.Length();
        tweenDir = tweenDist < 0.00001f ? Vector4.Zero : way / tweenDist;
        distPrev = 0;
    }

    /// <summary>Shows the start value.</summary>
    public void InitFirstFrame()
    {
        if (theObject == null) return;
        var value = Start;
        var place = new Vector3(value.X, value.Y, value.Z);
        switch (animType)
        {
            case KvAnimPlayer.eANIMTYPE.MOVE: theObject.LocalPosition = place; break;
            case KvAnimPlayer.eANIMTYPE.SCALE: theObject.Scale = place; break;
            case KvAnimPlayer.eANIMTYPE.ROTATION: theObject.Angles = place; break;
            case KvAnimPlayer.eANIMTYPE.COLOR: SetColor(default, value); break;
            case KvAnimPlayer.eANIMTYPE.MOVE_LEFTTOPRIGHTBOTTOM:
                theObject.OffsetMin = new Vector2(value.X, value.W);
                theObject.OffsetMax = new Vector2(-value.Z, -value.Y);
                break;
        }
    }

    public void MainUpdate() => MainUpdate(Time.Delta);

    /// <summary>The step of one frame; the player calls it.</summary>
    public void MainUpdate(float fDelta)
    {
        if (theObject == null) return;
        var before = thisState;
        if (thisState == eSTATE.DELAY) Delay(fDelta);
        if (thisState == eSTATE.TWEEN) Tween(fDelta);
        thisStatePrev = before;
    }

    private void Delay(float fDelta)
    {
        if (animDelay > delayCounter)
        {
            delayCounter += fDelta;
            return;
        }
        timeNow = delayCounter - animDelay;
        delayCounter = 0;
        thisState = eSTATE.TWEEN;
        if (animDelay > 0) InitFirstFrame();
        cbFuncOnTween?.Invoke();
    }

    private void Tween(float fDelta)
    {
        bool ends = timeNow >= animDuration;
        if (ends) timeNow = animDuration;
        float now = KvValueAnimator.TweenEase(timeNow, animDuration, animEase, easeType) * tweenDist;
        Advance(tweenDir * (now - distPrev));
        distPrev = now;
        timeNow += fDelta;
        if (!ends) return;
        timeNow = 0;
        thisState = eSTATE.IDLE;
        cbFuncOnEnd?.Invoke();
    }

    private void Advance(Vector4 step)
    {
        var place = new Vector3(step.X, step.Y, step.Z);
        switch (animType)
        {
            case KvAnimPlayer.eANIMTYPE.MOVE: theObject!.LocalPosition += place; break;
            case KvAnimPlayer.eANIMTYPE.SCALE: theObject!.Scale += place; break;
            case KvAnimPlayer.eANIMTYPE.ROTATION: theObject!.Angles += place; break;
            case KvAnimPlayer.eANIMTYPE.COLOR: SetColor(Vector4.One, step); break;
            case KvAnimPlayer.eANIMTYPE.MOVE_LEFTTOPRIGHTBOTTOM:
                theObject!.OffsetMin += new Vector2(step.X, step.W);
                theObject.OffsetMax -= new Vector2(step.Z, step.Y);
                break;
        }
    }

    /// <summary>Adds to the given share of the present colour of every picture and text on the object.</summary>
    private void SetColor(Vector4 share, Vector4 add)
    {
        var components = theObject!.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Graphic graphic) continue;
            var old = graphic.Color;
            var value = new Vector4(old.R, old.G, old.B, old.A) * share + add;
            graphic.Color = new Color(value.X, value.Y, value.Z, value.W);
        }
    }

    /// <summary>A motion alike; with its counters, state and callbacks only where asked for.</summary>
    public KvAnimKey Copy(bool bAlsoCopyPrivateVars)
    {
        var copy = (KvAnimKey)MemberwiseClone();
        if (bAlsoCopyPrivateVars) return copy;
        copy.delayCounter = copy.timeNow = copy.tweenDist = copy.distPrev = 0;
        copy.tweenDir = default;
        copy.thisState = copy.thisStatePrev = eSTATE.IDLE;
        copy.cbFuncOnTween = copy.cbFuncOnEnd = null;
        return copy;
    }
}
