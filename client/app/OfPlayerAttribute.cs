namespace Troupe.Client;

/// <summary>
/// Marks a static as one player's, or with a class all of its statics and all statics of its type. At each title they become what they
/// were when the program began, the contents of their lists and records too, so that whoever logs in next meets nothing of the player
/// before.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OfPlayerAttribute : Attribute
{
    [Lasting] private static Statics? untouched;

    /// <summary>Called before anybody has played; only the first call counts.</summary>
    internal static void Remember() => untouched ??= new Statics(typeof(OfPlayerAttribute).Assembly, typeof(OfPlayerAttribute));

    internal static void DropAll() => untouched?.Restore();
}
