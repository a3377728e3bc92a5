/*
 * Joins the timing that the partners share with one partner's own object, delay and path into a
 * key for the animation player.
 */
namespace Troupe.Client;

/// <summary>How a partner slides.</summary>
public class KvScreenMyPageTemplateCutinAnimParam
{
    public float animDuration, animEase = 1;
    public KvAnimPlayer.eEASETYPE easeType;

    /// <summary>
    /// Both directions get the same two ends; only isReverse tells them apart.
    /// </summary>
    public KvAnimKey MakeKey(KvScreenMyPageCutinParam way, bool isReverse) => new()
    {
        theObject = way.cutinMoveObject, animType = KvAnimPlayer.eANIMTYPE.MOVE, animDelay = way.cutinDelay, isReverse = isReverse,
        animDuration = animDuration, animEase = animEase, easeType = easeType,
        tweenFrom = new(way.cutinMoveTweenFrom, 0), tweenTo = new(way.cutinMoveTweenTo, 0),
    };
}
