namespace Troupe.Client;

/// <summary>
/// Marks a static, or all statics of a class, as one player's. At each title it becomes what it was when the program began,
/// the contents of its lists and records too, so that whoever logs in next meets nothing of the player before.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OfPlayerAttribute : Attribute
{
    [Lasting] private static Statics? untouched;

    /// <summary>Called before anybody has played; only the first call counts.</summary>
    internal static void Remember() => untouched ??= new Statics(typeof(OfPlayerAttribute).Assembly, typeof(OfPlayerAttribute));

    internal static void DropAll() => untouched?.Restore();
}
