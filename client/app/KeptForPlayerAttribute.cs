namespace Troupe.Client;

/// <summary>
/// Marks a class whose statics a player finds again after the title. When another one logs in, they become what they were when the
/// program began.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KeptForPlayerAttribute : Attribute
{
    [Lasting] private static Statics? untouched;
    private static uint owner;

    /// <summary>Called before anybody has played; only the first call counts.</summary>
    internal static void Remember() => untouched ??= new Statics(typeof(KeptForPlayerAttribute).Assembly, typeof(KeptForPlayerAttribute));

    /// <summary>This player has logged in.</summary>
    internal static void Welcome(uint player)
    {
        if (player != owner) untouched?.Restore();
        owner = player;
    }
}
