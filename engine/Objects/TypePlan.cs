/*
 * Works out by reflection which members of a type can be filled and copied, and how a copy treats
 * each one. For hands out one plan per type from a static table, so the reflection runs at the
 * first request and later ones reuse it. Building a plan walks the inheritance chain in Collect,
 * and each Member takes its Treatment from TreatmentOf. Callers go through Members in order or ask
 * Find for a name.
 */
using System.Reflection;

namespace Troupe.Engine;

/// <summary>The members of a type that templates fill and copies take along, base class first.</summary>
internal sealed class TypePlan
{
    private static readonly Dictionary<Type, TypePlan> Plans = [];
    private readonly Dictionary<string, Member> byName = [];

    public readonly Member[] Members;

    private TypePlan(Type type)
    {
        var members = new List<Member>();
        Collect(type, members);
        Members = [.. members];
        // A later entry replaces an earlier one of the same name: where a class hides a member of
        // its base, Find gives the derived one, while Members keeps both.
        foreach (var member in Members) byName[member.Name] = member;
    }

    public static TypePlan For(Type type)
    {
        if (!Plans.TryGetValue(type, out var plan)) Plans[type] = plan = new TypePlan(type);
        return plan;
    }

    public Member? Find(string name) => byName.GetValueOrDefault(name);

    private static void Collect(Type type, List<Member> members)
    {
        if (type.BaseType is { } parent && parent != typeof(object) && parent != typeof(ValueType)) Collect(parent, members);
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(own))
        {
            bool marked = field.IsDefined(typeof(SetAttribute));
            // A readonly field is dropped even when marked, a non-public one only when unmarked.
            // That also keeps out the private fields behind automatic properties, so a marked
            // property is not listed twice.
            if (field.IsInitOnly || !marked && !field.IsPublic) continue;
            members.Add(new Member(field.Name, field.FieldType, marked, field.GetValue, field.SetValue, field));
        }
        foreach (var property in type.GetProperties(own))
        {
            // Unlike a public field, a public property needs the mark. Its accessors may be
            // private, but both must exist.
            if (!property.IsDefined(typeof(SetAttribute)) || property.GetMethod is null || property.SetMethod is null) continue;
            members.Add(new Member(property.Name, property.PropertyType, true, property.GetValue, property.SetValue, property));
        }
    }

    /// <summary>How a copy treats a member.</summary>
    public enum Treatment { Assign, Remap, Clone, Leave }

    public sealed class Member(
        string name, Type type, bool marked, Func<object?, object?> get, Action<object?, object?> set, MemberInfo info)
    {
        public string Name => name;
        public Type Type => type;

        /// <summary>Carries <see cref="SetAttribute"/>: it is bound by name when a template leaves it out.</summary>
        public bool Marked => marked;

        /// <summary>Of a type with a question mark, or a list: it may stay empty.</summary>
        public bool IsOptional
        {
            get
            {
                if (type.IsArray || type.IsGenericType) return true;
                var context = new NullabilityInfoContext();
                var found = info is FieldInfo own ? context.Create(own) : context.Create((PropertyInfo)info);
                // An int, or a reference type without nullable annotations, does not report
                // Nullable and so counts as required.
                return found.WriteState == NullabilityState.Nullable;
            }
        }

        public Treatment Treatment { get; } = TreatmentOf(type);
        public object? Get(object owner) => get(owner);
        public void Set(object owner, object? value) => set(owner, value);
    }

    /// <summary>
    /// The first match decides, on the declared type and not on the value held. A List of Color is
    /// cloned and a Dictionary left; a plain interface is remapped, a generic one left.
    /// </summary>
    public static Treatment TreatmentOf(Type type)
    {
        if (type.IsValueType || type == typeof(string)) return Treatment.Assign;
        if (typeof(Delegate).IsAssignableFrom(type)) return Treatment.Leave;
        if (typeof(EngineObject).IsAssignableFrom(type)) return Treatment.Remap;
        if (type.IsInterface || type == typeof(object)) return type.IsGenericType ? Treatment.Leave : Treatment.Remap;
        if (type.IsArray || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return Treatment.Clone;
        return IsRecord(type) ? Treatment.Clone : Treatment.Leave;
    }

    /// <summary>A plain class of fields, as against one that lives: observable values, tasks, collections.</summary>
    public static bool IsRecord(Type type) =>
        type.IsClass && type.Namespace is { } home && !home.StartsWith("System") && home != "R3"
        && !typeof(EngineObject).IsAssignableFrom(type) && !type.IsDefined(typeof(SharedAttribute), true)
        && type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes) is not null;
}
