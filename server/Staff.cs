namespace Troupe.Server;

/// <summary>
/// One of each of the server's rules and families of calls. A class asks for the others in its constructor, and gets the same
/// ones as everybody else.
/// </summary>
/// <param name="given">What cannot be made that way. Nulls are left out.</param>
internal sealed class Staff(params object?[] given)
{
    private readonly Dictionary<Type, object?> members = given.OfType<object>().ToDictionary(member => member.GetType(), object? (x) => x);

    public T Get<T>() where T : class => (T)Get(typeof(T))!;

    /// <summary>Null for a class from outside the server that was not given: there may be no world.</summary>
    public object? Get(Type type)
    {
        if (type == typeof(Staff)) return this;
        lock (members)
        {
            if (members.TryGetValue(type, out object? known) || type.Assembly != typeof(Staff).Assembly) return known;
            members[type] = null; // While it is being made.
            var constructor = type.GetConstructors().Single();
            return members[type] = constructor.Invoke([.. constructor.GetParameters().Select(x => Need(type, x.ParameterType))]);
        }
    }

    /// <summary>One of each class that is a <typeparamref name="T"/>, in the order of their names.</summary>
    public List<T> All<T>() =>
    [
        .. typeof(Staff).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)))
            .OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => (T)Get(type)!),
    ];

    private object? Need(Type asker, Type type) => members.TryGetValue(type, out object? known) && known is null
        ? throw new InvalidOperationException($"{asker.Name} and {type.Name} need each other.") : Get(type);
}
