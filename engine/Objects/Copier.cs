/*
 * Copies a tree in two passes. CopyTree makes the objects and components and notes each
 * counterpart on its original; FillTree then copies the members, and CopyValue turns references
 * within the tree to the counterparts. These notes and the stamp are shared without a lock, so two
 * threads must not copy at once.
 */
using System.Collections;

namespace Troupe.Engine;

/// <summary>Copies object trees; the rules stand at <see cref="SceneObject.Copy"/>.</summary>
internal static class Copier
{
    /// <summary>
    /// Raised for each copy, so that marks left by an earlier one do not count.
    /// </summary>
    private static int stamp;

    public static SceneObject Copy(SceneObject original, SceneObject? parent) => Copy(original, parent, original);

    /// <summary>Copies the object that carries the component and returns the component's counterpart.</summary>
    public static Component CopyWith(Component original, SceneObject? parent) => Copy(original.Object, parent, original);

    /// <summary>
    /// The wanted object or component must belong to the original's tree, for its counterpart is
    /// what the caller gets.
    /// </summary>
    private static T Copy<T>(SceneObject original, SceneObject? parent, T wanted) where T : EngineObject
    {
        int ours = ++stamp;
        var copy = CopyTree(original, null, ours);
        FillTree(original, ours);
        copy.Name = original.Name + "(Clone)";
        // Taken now: the hooks that run below may copy the same original again.
        var counterpart = (T)CopyValue(wanted, ours)!;
        Forget(original);
        // Comes last, because hooks run from here and must find every member filled. Without a
        // given parent the copy goes beside the original.
        copy.SetParent(parent ?? original.Parent);
        return counterpart;
    }

    /// <summary>First all objects and components, so that every reference has something to point to.</summary>
    private static SceneObject CopyTree(SceneObject from, SceneObject? parent, int ours)
    {
        var to = new SceneObject(from.Name, parent, template: true);
        to.CopyPlacement(from);
        to.Active = from.Active;
        from.CopyTarget = to;
        from.CopyStamp = ours;
        foreach (var component in from.ComponentList)
        {
            component.CopyTarget = to.Attach(component.GetType());
            component.CopyStamp = ours;
        }
        foreach (var child in from.ChildList) CopyTree(child, to, ours);
        return to;
    }

    private static void FillTree(SceneObject from, int ours)
    {
        foreach (var component in from.ComponentList) Fill(component, component.CopyTarget!, ours);
        foreach (var child in from.ChildList) FillTree(child, ours);
    }

    /// <summary>A template would hold its last copy long after that is destroyed.</summary>
    private static void Forget(SceneObject from)
    {
        from.CopyTarget = null;
        foreach (var component in from.ComponentList) component.CopyTarget = null;
        foreach (var child in from.ChildList) Forget(child);
    }

    /// <summary>
    /// The plan decides for each member: left as the new object's constructor set it, assigned as
    /// it is, or passed through CopyValue.
    /// </summary>
    private static void Fill(object from, object to, int ours)
    {
        foreach (var member in TypePlan.For(from.GetType()).Members)
        {
            if (member.Treatment == TypePlan.Treatment.Leave) continue;
            object? value = member.Get(from);
            member.Set(to, member.Treatment == TypePlan.Treatment.Assign ? value : CopyValue(value, ours));
        }
    }

    /// <summary>
    /// Decides what is shared and what is copied. Value types come back unchanged, so a reference
    /// inside a struct still points to where it did.
    /// </summary>
    private static object? CopyValue(object? value, int ours)
    {
        switch (value)
        {
            case null or string or ValueType: return value;
            // A reference to a child within the copied tree leads to the copied child; one to an
            // object outside it stays.
            case SceneObject o: return o.CopyStamp == ours ? o.CopyTarget : o;
            case Component c: return c.CopyStamp == ours ? c.CopyTarget : c;
            case EngineObject: return value;
            case Array array:
                // The array is new, but each item goes through the same rules, so its items may be
                // shared or copied.
                var items = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
                for (int i = 0; i < array.Length; i++) items.SetValue(CopyValue(array.GetValue(i), ours), i);
                return items;
            case IList list when value.GetType().IsGenericType:
                var copied = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (object item in list) copied.Add(CopyValue(item, ours));
                return copied;
        }
        // Objects that the plan does not call records are shared with the original. A record is
        // copied anew at each reference, so two members that held the same one end up with two.
        if (!TypePlan.IsRecord(value.GetType())) return value;
        // The true admits a constructor that is not public; it must take no parameters.
        object record = Activator.CreateInstance(value.GetType(), true)!;
        Fill(value, record, ours);
        return record;
    }
}
