using System.Reflection;

namespace Troupe.Engine;

/// <summary>Finds the classes that templates name: those of the engine, and of every assembly made known.</summary>
public static class TypeNames
{
    private static readonly Dictionary<string, Type> Types = [];
    private static readonly HashSet<Assembly> Known = [];

    static TypeNames() => Add(typeof(TypeNames).Assembly);

    /// <summary>Makes an assembly's classes available by their names; of two alike the first stays.</summary>
    public static void Add(Assembly assembly)
    {
        if (!Known.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
        {
            if (!type.IsClass || type.IsAbstract || type.IsGenericTypeDefinition || type.Name.StartsWith('<')) continue;
            Types.TryAdd(type.Name, type);
            if (type.DeclaringType is { } outer) Types.TryAdd($"{outer.Name}.{type.Name}", type);
            if (type.FullName is { } full) Types.TryAdd(full.Replace('+', '.'), type);
        }
    }

    public static Type? Find(string name) => Types.GetValueOrDefault(name);

    internal static Type? FindComponent(string name) =>
        Find(name) is { } type && typeof(Component).IsAssignableFrom(type) ? type : null;
}
