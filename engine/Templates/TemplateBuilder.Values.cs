/*
 * Turns the text of an attribute or element into a typed value and stores it in a member.
 * SetMember puts in the words, notes the member in the shared set, defers references to objects
 * and hands other text to Convert. Convert splits lists, then tries ConvertSimple and LoadResource
 * in turn, where null lets the next one try, and reports a problem once nothing fits.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>From text to the value that a member takes.</summary>
internal sealed partial class TemplateBuilder
{
    private void SetMember(object target, TypePlan.Member member, string text, XObject at, Scope scope, SceneObject? owner)
    {
        // Asked before Words runs, which would turn a $word that nobody gave into empty text.
        if (IsLeftOut(text, scope)) return;
        text = Words(text, scope);
        set.Add((target, member.Name));
        // The type decides too, because a colour such as "#ff8800" also begins with '#'. The
        // object meant may stand further down and not exist yet, so only its text is kept.
        if (text.StartsWith('#') && PointsToObjects(member.Type))
        {
            references.Add(new Reference(target, member, text, at, scope, owner));
            return;
        }
        object? value = Convert(text, member.Type, at, scope);
        // A plain value type cannot take null, so the member keeps what it has; a class or
        // nullable member is set to null.
        if (value is null && member.Type.IsValueType && Nullable.GetUnderlyingType(member.Type) is null) return;
        try { member.Set(target, value); }
        catch (Exception e) when (e is ArgumentException or System.Reflection.TargetInvocationException)
        {
            Problem(scope, at, $"'{text}' does not fit {member.Name}");
        }
    }

    /// <summary>A value of the type, or null, which then is reported unless the text says "none".</summary>
    private object? Convert(string text, Type type, XObject at, Scope scope)
    {
        if (type == typeof(string)) return text;
        // Asked before Nullable is unwrapped: "none" empties a nullable enum, while a plain enum
        // may have a choice of that name.
        if (text == "none" && !type.IsEnum) return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (ItemOf(type) is { } itemType) return Gather(type, Entries(text).Select(part => Convert(part, itemType, at, scope)));
        // Problem returns null, so the chain goes on after the report and a Sprite still gets a
        // value.
        return ConvertSimple(text, type) ?? Load(text, type) ?? Problem(scope, at, $"'{text}' is no {type.Name}")
            ?? (type == typeof(Sprite) ? new Sprite(Texture.StandIn(text)) : null);

        // A path that leads nowhere has been warned of by the store.
        object? Load(string path, Type kind) => kind.IsClass && path.Length > 0 ? LoadResource(path, kind) : null;
    }

    private object? LoadResource(string path, Type type)
    {
        bool isFile = path.Contains('/') && !path.Contains(' ');
        if (type == typeof(Material) && !isFile) return Material.Parse(path, store.Picture);
        if (type == typeof(Mesh)) return path == "quad" ? Mesh.Quad : null;
        var from = store.Exists(path) ? store : Resources.Store;
        if (!typeof(Component).IsAssignableFrom(type)) return from.Load(path, type);
        // A component has no file of its own: the object is loaded and the first fitting component
        // on its root is taken.
        return (from.Load(path, typeof(SceneObject)) as SceneObject)?.Components.FirstOrDefault(type.IsInstanceOfType);
    }

    private object? ConvertSimple(string text, Type type)
    {
        var culture = CultureInfo.InvariantCulture;
        if (type.IsEnum) return Enum.TryParse(type, text, true, out object? choice) ? choice : null;
        if (type == typeof(bool)) return text switch { "true" => true, "false" => false, _ => null };
        if (type == typeof(Color)) return theme.TryColor(text, out var color) ? color : null;
        if (type == typeof(CurveRange)) return CurveRange.Parse(text);
        if (type == typeof(ColorRange)) return ColorRange.Parse(text);
        if (type == typeof(int)) return int.TryParse(text, NumberStyles.Integer, culture, out int i) ? i : null;
        if (type == typeof(float)) return float.TryParse(text, NumberStyles.Float, culture, out float f) ? f : theme.Size(text);
        if (type.IsPrimitive)
        {
            try { return System.Convert.ChangeType(text, type, culture); }
            catch (Exception e) when (e is FormatException or OverflowException) { return null; }
        }
        if (type != typeof(Vector2) && type != typeof(Vector3) && type != typeof(Vector4) && type != typeof(Rect)) return null;
        string[] parts = text.Split(',');
        Span<float> n = stackalloc float[4];
        // Has to come before the loop, since n holds only four numbers.
        if (parts.Length > 4) return null;
        for (int p = 0; p < parts.Length; p++)
            if (!float.TryParse(parts[p], NumberStyles.Float, culture, out n[p])) return null;
        // A single number fills every place: "2" becomes (2, 2, 2) for a Vector3.
        if (parts.Length == 1) n[1] = n[2] = n[3] = n[0];
        if (type == typeof(Vector2)) return new Vector2(n[0], n[1]);
        if (type == typeof(Vector3)) return new Vector3(n[0], n[1], n[2]);
        return type == typeof(Vector4) ? new Vector4(n[0], n[1], n[2], n[3]) : new Rect(n[0], n[1], n[2], n[3]);
    }
}
