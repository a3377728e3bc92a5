/*
 * Reflects over a component type once and caches the result, by which Scene fills its frame lists
 * and picks resize calls.
 */
using System.Reflection;

namespace Troupe.Engine;

/// <summary>Which hooks a component type overrides, so that only those are ever called.</summary>
internal sealed class HookTable
{
    private static readonly Dictionary<Type, HookTable> Tables = [];

    public readonly bool Frame, LateFrame, Resized;
    public readonly int Order;

    private HookTable(Type type)
    {
        Frame = Overrides(type, "OnFrame");
        LateFrame = Overrides(type, "OnLateFrame");
        Resized = Overrides(type, "OnResized");
        // Inherited attributes count, so a subclass keeps its base's order unless it sets its own.
        Order = type.GetCustomAttribute<FrameOrderAttribute>(true)?.Order ?? 0;
    }

    public static HookTable For(Type type)
    {
        if (!Tables.TryGetValue(type, out var table)) Tables[type] = table = new HookTable(type);
        return table;
    }

    /// <summary>
    /// Lookup finds the most derived parameterless method; one still declared by Component was not
    /// overridden.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes)!
            .DeclaringType != typeof(Component);
}
