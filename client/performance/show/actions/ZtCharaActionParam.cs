namespace Troupe.Client;

/// <summary>One action of an idol: a jump, a bounce and a flip, each in its own cycle with a rest after it. Times are seconds.</summary>
public record ZtCharaActionParam
{
    /// <summary>Her size while she bounces; jumps grow with it.</summary>
    public float scaleMultiply = 1;

    public bool jump_ON = true;

    /// <summary>In her own heights.</summary>
    public float jumpHeight;
    public float jumpDuration = 1, jumpInterTime;

    public bool bounce_ON = true;
    public ZtBounceParam bounce_1 = new(), bounce_2 = new(), bounce_3 = new();
    public float bounceInterTime;

    public bool spin_ON = true;
    public float spinDelay, spinDuration, spinInterTime;
}
