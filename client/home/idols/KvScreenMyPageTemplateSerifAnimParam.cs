/*
 * Holds the settings of one motion and turns them into a key aimed at a given bubble.
 */
namespace Troupe.Client;

/// <summary>One motion of a bubble.</summary>
public class KvScreenMyPageTemplateSerifAnimParam
{
    public KvAnimPlayer.eANIMTYPE animType = KvAnimPlayer.eANIMTYPE.SCALE;
    public float animDuration, animEase = 1, animDelay;
    public KvAnimPlayer.eEASETYPE easeType;
    public Vector3 tweenFrom, tweenTo;

    /// <summary>
    /// Makes a new key at each call, so bubbles share the settings but not the keys.
    /// </summary>
    public KvAnimKey MakeKey(SceneObject bubble) => new()
    {
        theObject = bubble, animType = animType, animDuration = animDuration, animEase = animEase, easeType = easeType,
        animDelay = animDelay,
        tweenFrom = new(tweenFrom, 0), tweenTo = new(tweenTo, 0),
    };
}
