namespace Troupe.Client;

/// <summary>
/// What a caller leaves for the next screen or dialog of a class, which takes it as it is created: so two that are asked for in one
/// frame each get their own. The title screen drops what nobody has taken.
/// </summary>
/// <param name="nothing">What is taken when nobody has left anything.</param>
[OfPlayer]
public sealed class KvHandover<T>(T nothing = default!)
{
    private readonly T nothing = nothing;
    private T left = nothing;

    public void Leave(T input) => left = input;

    public T Take()
    {
        var taken = left;
        left = nothing;
        return taken;
    }

    /// <summary>Leaves it there, for a screen to which the player comes back without a caller who says it again.</summary>
    public T Peek() => left;

    /// <summary>Ends what was only peeked at, unless something else has been left since.</summary>
    public void Drop(T peeked)
    {
        if (EqualityComparer<T>.Default.Equals(left, peeked)) left = nothing;
    }
}
