/*
 * Bind works in two passes: it sets the recorded references first, then tries the members that are
 * still open by name. For each reference Resolve splits a collection's text into entries, Follow
 * walks from the owner to an object, and Pick takes that object or one of its components.
 * BindByName finds an object named like the member and sends it through Resolve with a short path.
 * What is not found is reported through Problem, and binding goes on with the rest. The three
 * collections have to be filled before Bind runs.
 */
using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>
/// References between the objects of a template, settled when all of them exist: "#name/child" where the file says
/// so, and by name for fields that it leaves out.
/// </summary>
internal sealed partial class TemplateBuilder
{
    /// <summary>
    /// Owner is where the search for the name starts, and what a bare "#" means; At is only the
    /// place in the file that a problem points to.
    /// </summary>
    private sealed record Reference(object Target, TypePlan.Member Member, string Text, XObject At, Scope Scope, SceneObject? Owner);

    private readonly List<Reference> references = [];
    private readonly List<(Component Component, Scope Scope, XElement At)> toBind = [];
    /// <summary>
    /// Pairs of a component and a member's name; Bind does not try these by name.
    /// </summary>
    private readonly HashSet<(object, string)> set = [];

    private static bool PointsToObjects(Type type)
    {
        // A collection is judged by its items, so a list of components points to objects as a
        // single component does.
        type = ItemOf(type) ?? type;
        return type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || type.IsInterface && !type.IsGenericType;
    }

    private void Bind()
    {
        // Has to come before the binding by name, which leaves alone a member that already holds
        // something.
        foreach (var (target, member, text, at, scope, owner) in references)
            if (Resolve(text, member.Type, at, scope, owner) is { } value) member.Set(target, value);
        foreach (var (component, scope, at) in toBind)
        {
            foreach (var member in TypePlan.For(component.GetType()).Members)
                if (!set.Contains((component, member.Name))) BindByName(component, member, at, scope);
        }
    }

    private object? Resolve(string text, Type type, XObject at, Scope scope, SceneObject? owner)
    {
        if (ItemOf(type) is not { } itemType) return Pick(Follow(text, at, scope, owner), type, text, at, scope);
        var items = new List<object?>();
        foreach (string part in Entries(text))
        {
            if (!part.EndsWith("/*")) items.Add(Pick(Follow(part, at, scope, owner), itemType, part, at, scope));
            else if (Follow(part[..^2], at, scope, owner) is { } parent)
                foreach (var child in parent.Children) items.Add(Pick(child, itemType, part, at, scope));
        }
        return Gather(type, items);
    }

    /// <summary>
    /// The object that "#name/child:2" means, searched from the inside out; "#" is the object itself, "#/child" one of its children.
    /// </summary>
    private SceneObject? Follow(string text, XObject at, Scope scope, SceneObject? owner)
    {
        // Drops the "#" and the component's number: "#name/child:2" leaves "name/child", and Pick
        // reads the 2 from the full text.
        string path = text[1..].Split(':')[0];
        if (path.Length == 0) return owner;
        int slash = path.IndexOf('/');
        if (slash == 0) return owner?.Find(path[1..]) ?? (SceneObject?)Problem(scope, at, $"'{text}' leads nowhere");
        string first = slash < 0 ? path : path[..slash];
        // At each step the object itself is tried, then what lies below it, then its parent.
        // Several equally near count as not found here, so the search goes on further out.
        for (var from = owner; from is not null; from = from.Parent)
        {
            var found = from.Name == first && scope.Named.Contains(from) ? from : FindNamed(from, first, scope, out _);
            if (found is null) continue;
            found = slash < 0 ? found : found.Find(path[(slash + 1)..]);
            // Once the first name is found the search is settled: if the rest of the path fails
            // there, no object further out is tried.
            return found ?? (SceneObject?)Problem(scope, at, $"'{text}' leads nowhere");
        }
        return (SceneObject?)Problem(scope, at, $"there is no object '{first}'");
    }

    private object? Pick(SceneObject? from, Type type, string text, XObject at, Scope scope)
    {
        if (from is null) return null;
        if (type == typeof(SceneObject)) return from;
        int colon = text.LastIndexOf(':');
        // Counts from 1 among the components that fit the type, so "#door:2" is the second such
        // component on door; without a number it is the first.
        int wanted = colon > 0 && int.TryParse(text.AsSpan(colon + 1), out int number) ? number : 1;
        foreach (var component in from.ComponentList)
            if (type.IsInstanceOfType(component) && --wanted == 0) return component;
        return Problem(scope, at, $"there is no {type.Name} on '{from.Name}'");
    }

    /// <summary>The nearest object of the name below another one; several equally near are none.</summary>
    private static SceneObject? FindNamed(SceneObject from, string name, Scope scope, out bool several)
    {
        several = false;
        var level = new List<SceneObject>(from.Children);
        while (level.Count > 0)
        {
            SceneObject? found = null;
            foreach (var candidate in level)
            {
                // An object outside the scope is no match, but its children still join the next
                // level.
                if (candidate.Name != name || !scope.Named.Contains(candidate)) continue;
                several = found is not null;
                if (several) return null;
                found = candidate;
            }
            if (found is not null) return found;
            // Goes down level by level, so that a child wins over a grandchild of the same name.
            level = [.. level.SelectMany(o => o.Children)];
        }
        return null;
    }

    private void BindByName(Component component, TypePlan.Member member, XElement at, Scope scope)
    {
        bool points = PointsToObjects(member.Type);
        // Members that point to objects are tried whether marked or not; a marked resource comes
        // this far only to be reported when it is empty.
        if (!points && !(member.Marked && IsResource(member.Type))) return;
        // A value that is already there stays; an empty collection counts as nothing.
        if (member.Get(component) is { } present && present is not System.Collections.ICollection { Count: 0 }) return;
        if (points)
        {
            // A member Title looks for an object "Title" first and for "title" only if that gives
            // none.
            string name = char.ToLowerInvariant(member.Name[0]) + member.Name[1..];
            var found = FindNamed(component.Object, member.Name, scope, out bool several);
            if (found is null && name != member.Name) found = FindNamed(component.Object, name, scope, out several);
            if (several)
            {
                Problem(scope, at, $"several objects are named {name}; say which one {component.GetType().Name} means");
                return;
            }
            if (found is not null)
            {
                member.Set(component, Resolve(ItemOf(member.Type) is null ? "#" : "#/*", member.Type, at, scope, found));
                return;
            }
        }
        if (member.Marked && !member.IsOptional) Problem(scope, at, $"{component.GetType().Name}.{member.Name} is left unbound");
    }

    private static bool IsResource(Type type) => typeof(EngineObject).IsAssignableFrom(type);
}
