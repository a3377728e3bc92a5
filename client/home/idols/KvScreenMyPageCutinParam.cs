namespace Troupe.Client;

/// <summary>The way on which one partner comes in.</summary>
public class KvScreenMyPageCutinParam
{
    public SceneObject? cutinMoveObject;
    public float cutinDelay;
    public Vector3 cutinMoveTweenFrom, cutinMoveTweenTo;
}
