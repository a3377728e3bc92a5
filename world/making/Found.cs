namespace Troupe.World;

/// <summary>Finds the families of the world, so that no list has to name them.</summary>
internal static class Found
{
    /// <summary>One of each class that is a <typeparamref name="T"/>, in the order of their names.</summary>
    public static List<T> All<T>() => [.. Classes(typeof(T)).Select(type => (T)Activator.CreateInstance(type)!)];

    public static IEnumerable<Type> Classes(Type kind) => typeof(Found).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsAssignableTo(kind)).OrderBy(type => type.Name, StringComparer.Ordinal);
}
