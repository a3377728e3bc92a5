/*
 * Looks up a public field or property by the names of a component type and a member, and compiles
 * a setter for it from expression trees. Find walks the object's components; Compile runs on the
 * first request for a type and member, and Setters keeps its result for later ones. Compile fills
 * one of the two setters: SetNumber for types that Convert can make from a Vector4, SetWord for
 * the rest, which takes an object such as Read makes.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Troupe.Engine;

/// <summary>A component's field or property that a clip changes, with a setter that does not allocate.</summary>
internal sealed record ClipMember(
    Component Component, Type Type, Action<Component, Vector4>? SetNumber, Action<Component, object?>? SetWord)
{
    /// <summary>
    /// A stored null means the type has no such member to write, so a failed search is not repeated
    /// either.
    /// </summary>
    private static readonly Dictionary<(Type, string), (Type Type, Action<Component, Vector4>?, Action<Component, object?>?)?> Setters = [];

    /// <summary>The member of the first component of that type (or a type derived from it) on the object.</summary>
    public static ClipMember? Find(SceneObject o, string type, string member)
    {
        foreach (var component in o.ComponentList)
        {
            if (!IsA(component.GetType(), type)) continue;
            var key = (component.GetType(), member);
            // The key holds the component's own type, not the base type that matched, because the
            // setter casts to it.
            if (!Setters.TryGetValue(key, out var found)) Setters[key] = found = Compile(key.Item1, member);
            // A component without the member is passed over, so a later one of a matching type can
            // still serve.
            if (found is var (memberType, number, word)) return new ClipMember(component, memberType, number, word);
        }
        return null;
    }

    /// <summary>Values for words: the words themselves, members of an enum, or what lies at the paths.</summary>
    public static object?[] Read(Type type, string[] words) => Array.ConvertAll(words, word =>
        type == typeof(string) ? word
        : type.IsEnum ? Enum.TryParse(type, word, true, out object? value) ? value : Activator.CreateInstance(type)
        : word.Equals("none", StringComparison.OrdinalIgnoreCase) ? null
        : type == typeof(Sprite) ? Resources.Load<Sprite>(word)
        : type == typeof(Texture) ? Resources.Load<Texture>(word) : null);

    /// <summary>
    /// Compares the bare name without its namespace, up the chain of base classes; interfaces do
    /// not count.
    /// </summary>
    private static bool IsA(Type? type, string name)
    {
        for (; type is not null; type = type.BaseType)
            if (type.Name == name) return true;
        return false;
    }

    private static (Type, Action<Component, Vector4>?, Action<Component, object?>?)? Compile(Type owner, string name)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public;
        var member = (MemberInfo?)owner.GetField(name, all) ?? owner.GetProperty(name, all);
        if (member is null or PropertyInfo { CanWrite: false } or FieldInfo { IsInitOnly: true }) return null;
        var component = Expression.Parameter(typeof(Component));
        // The delegate takes a plain Component, so one signature fits all owners; the cast to the
        // owner happens inside.
        var place = Expression.MakeMemberAccess(Expression.Convert(component, owner), member);
        var type = place.Type;
        if (Convert(type) is { } convert)
        {
            var number = Expression.Parameter(typeof(Vector4));
            var set = Expression.Assign(place, Expression.Invoke(convert, number));
            return (type, Expression.Lambda<Action<Component, Vector4>>(set, component, number).Compile(), null);
        }
        var word = Expression.Parameter(typeof(object));
        // For an enum this cast unboxes and would throw on null, which is why Read gives an
        // unknown name the enum's zero value.
        var assign = Expression.Assign(place, Expression.Convert(word, type));
        return (type, null, Expression.Lambda<Action<Component, object?>>(assign, component, word).Compile());
    }

    private static LambdaExpression? Convert(Type type)
    {
        if (type == typeof(float)) return (Expression<Func<Vector4, float>>)(v => v.X);
        // A half rounds to the even neighbour: 2.5 gives 2, 3.5 gives 4.
        if (type == typeof(int)) return (Expression<Func<Vector4, int>>)(v => (int)MathF.Round(v.X));
        if (type == typeof(bool)) return (Expression<Func<Vector4, bool>>)(v => v.X >= 0.5f);
        if (type == typeof(Vector2)) return (Expression<Func<Vector4, Vector2>>)(v => new Vector2(v.X, v.Y));
        if (type == typeof(Vector3)) return (Expression<Func<Vector4, Vector3>>)(v => new Vector3(v.X, v.Y, v.Z));
        if (type == typeof(Vector4)) return (Expression<Func<Vector4, Vector4>>)(v => v);
        if (type == typeof(Color)) return (Expression<Func<Vector4, Color>>)(v => new Color(v.X, v.Y, v.Z, v.W));
        return null;
    }
}
