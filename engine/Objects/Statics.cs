using System.Reflection;
using System.Runtime.CompilerServices;

namespace Troupe.Engine;

/// <summary>
/// The statics of an assembly as they were at one moment, with the contents of the lists and records that they lead to, so that
/// all can be put back. Engine objects are not looked into, and of the framework's classes only the plain collections are: a
/// ConcurrentQueue, for one, keeps what it has.
/// </summary>
public sealed class Statics
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly List<(object? Owner, FieldInfo Field, object? Value)> fields = [];
    private readonly List<(Array Array, Array Contents)> arrays = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);

    /// <param name="mark">Takes only the statics that have this attribute, or whose class or type has; null for all.</param>
    public Statics(Assembly assembly, Type? mark = null)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsEnum || type.ContainsGenericParameters || type.Name.StartsWith('<')) continue;
            foreach (var field in type.GetFields(Declared | BindingFlags.Static))
                if (!field.IsLiteral && (mark is null || Has(field, mark)) && !Has(field, typeof(LastingAttribute))) Keep(null, field);
        }
    }

    public void Restore()
    {
        foreach (var (owner, field, value) in fields) field.SetValue(owner, value);
        foreach (var (array, contents) in arrays) Array.Copy(contents, array, array.Length);
    }

    private static bool Has(FieldInfo field, Type mark) =>
        field.IsDefined(mark) || field.DeclaringType!.IsDefined(mark, false) || field.FieldType.IsDefined(mark, false)
        || PropertyOf(field)?.IsDefined(mark) == true;

    /// <summary>The compiler names the field behind a property "&lt;Name&gt;…".</summary>
    private static PropertyInfo? PropertyOf(FieldInfo field) => field.Name.StartsWith('<')
        ? field.DeclaringType!.GetProperty(field.Name[1..field.Name.IndexOf('>')], Declared | BindingFlags.Static) : null;

    private void Keep(object? owner, FieldInfo field)
    {
        object? value = field.GetValue(owner);
        // A struct comes back whole with the field or the array that holds it.
        if (!field.IsInitOnly && owner is not ValueType) fields.Add((owner, field, value));
        LookInto(value);
    }

    private void LookInto(object? value)
    {
        if (value is null || !IsOpen(value.GetType()) || !seen.Add(value)) return;
        if (value is Array array)
        {
            arrays.Add((array, (Array)array.Clone()));
            if (!array.GetType().GetElementType()!.IsPrimitive)
                foreach (object? element in array) LookInto(element);
            return;
        }
        for (var type = value.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(Declared | BindingFlags.Instance)) Keep(value, field);
    }

    private static bool IsOpen(Type type)
    {
        if (type.IsArray || type.IsAssignableTo(typeof(ITuple))) return true;
        if (type.IsEnum || type.IsPointer || type.IsAssignableTo(typeof(Delegate)) || type.IsAssignableTo(typeof(EngineObject)))
            return false;
        return type.Namespace is not { } space || space == "System.Collections.Generic"
            || !space.StartsWith("System", StringComparison.Ordinal);
    }
}
