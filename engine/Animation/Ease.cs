namespace Troupe.Engine;

/// <summary>How a value gets to its end; <see cref="Step"/> jumps there at the end.</summary>
public enum Ease
{
    Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, OutBack, InBack,
    OutElastic, OutBounce, Step, OutQuart
}
