/*
 * Reads the placing attributes of an element and writes them to its object, leaving alone whatever
 * the element does not give. Place goes through them in a fixed order, because later ones build on
 * earlier ones: margins need the anchors and the pivot. SetAnchor and SetMargin turn short
 * notations into the object's layout values, while Number, Pair and Numbers parse the figures,
 * with a point as the decimal sign whatever the system's language. Unreadable text is reported
 * through Problem, and the remaining attributes are still applied.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>The attributes that place an object, whatever its component.</summary>
internal sealed partial class TemplateBuilder
{
    /// <summary>
    /// Case matters here; "name" belongs to the set although Place does not read it.
    /// </summary>
    private static readonly HashSet<string> Placing =
        ["name", "anchor", "pivot", "at", "size", "width", "height", "margin", "scale", "turn", "z", "active", "layer"];

    private static bool IsPlacing(string name) => Placing.Contains(name);

    private void Place(SceneObject target, XElement element, Scope scope)
    {
        // Null for an attribute that is missing or left out. The checks below rely on it, since
        // Pair and Number would otherwise give zero and overwrite what the object has.
        string? Value(string name) =>
            (string?)element.Attribute(name) is { } text && !IsLeftOut(text, scope) ? Words(text, scope) : null;

        if (Value("anchor") is { } anchor && !SetAnchor(target, anchor)) Problem(scope, element, $"'{anchor}' is no anchor");
        if (Value("pivot") is not null) target.Pivot = Pair(element, "pivot", scope);
        if (Value("size") is not null) target.SizeDelta = Pair(element, "size", scope);
        // Comes after size, so width replaces only its X, and height likewise only its Y.
        if (Value("width") is not null) target.SizeDelta = target.SizeDelta with { X = Number(element, "width", scope, 0) };
        if (Value("height") is not null) target.SizeDelta = target.SizeDelta with { Y = Number(element, "height", scope, 0) };
        // Needs the anchors and pivot set above, and overrides size along a stretched axis. A
        // position given by "at" comes later and replaces the one worked out here.
        if (Value("margin") is { } margin) SetMargin(target, Numbers(margin, element, scope));
        if (Value("at") is not null) target.AnchoredPosition = Pair(element, "at", scope);
        // Numbers returns at least one entry, so s[0] exists. One number scales X and Y alike and
        // leaves Z at 1.
        if (Value("scale") is { } scale && Numbers(scale, element, scope) is var s)
            target.Scale = s.Length == 1 ? new Vector3(s[0], s[0], 1) : new Vector3(s[0], s[1], s.Length > 2 ? s[2] : 1);
        // Only three numbers give all the angles; otherwise the first one turns the object about
        // Z.
        if (Value("turn") is { } turn && Numbers(turn, element, scope) is var t)
            target.Angles = t.Length == 3 ? new Vector3(t[0], t[1], t[2]) : new Vector3(0, 0, t[0]);
        if (Value("z") is not null) target.LocalPosition = target.LocalPosition with { Z = Number(element, "z", scope, 0) };
        // Anything but exactly "true" makes it inactive.
        if (Value("active") is { } active) target.Active = active == "true";
        if (Value("layer") is { } layer) target.Layer = Layer.Of(layer);
    }

    /// <summary>
    /// Words such as "top left", "bottom", "wide top" (stretched from side to side, hung at the top), "tall right",
    /// "fill"; or four numbers.
    /// </summary>
    private static bool SetAnchor(SceneObject target, string text)
    {
        // Starts in the centre, and each word changes only its own axis: "top" alone gives 0.5 and
        // 1, "wide top" reaches from (0, 1) to (1, 1). Where two words set the same axis, the
        // later one wins.
        Vector2 min = new(0.5f), max = new(0.5f);
        if (text.Contains(','))
        {
            string[] parts = text.Split(',');
            // All parts are tested first, because the parsing below would throw on a bad one.
            if (parts.Length != 4 || !parts.All(p => float.TryParse(p, CultureInfo.InvariantCulture, out _))) return false;
            float At(int i) => float.Parse(parts[i], CultureInfo.InvariantCulture);
            min = new Vector2(At(0), At(1));
            max = new Vector2(At(2), At(3));
        }
        else
        {
            foreach (string word in text.Split(' ', '-'))
            {
                switch (word)
                {
                    case "center": break;
                    case "left": min.X = max.X = 0; break;
                    case "right": min.X = max.X = 1; break;
                    case "bottom": min.Y = max.Y = 0; break;
                    case "top": min.Y = max.Y = 1; break;
                    case "wide": min.X = 0; max.X = 1; break;
                    case "tall": min.Y = 0; max.Y = 1; break;
                    case "fill": min = Vector2.Zero; max = Vector2.One; break;
                    default: return false;
                }
            }
        }
        // Reached only when the whole text was understood, so a bad word leaves the old anchors
        // untouched.
        target.AnchorMin = min;
        target.AnchorMax = max;
        return true;
    }

    /// <summary>One number for all sides, two for left-right and bottom-top, or left, bottom, right, top.</summary>
    private static void SetMargin(SceneObject target, float[] margin)
    {
        // A third number without a fourth is ignored, as are those after the fourth.
        var (left, bottom, right, top) = margin.Length switch
        {
            1 => (margin[0], margin[0], margin[0], margin[0]),
            2 or 3 => (margin[0], margin[1], margin[0], margin[1]),
            _ => (margin[0], margin[1], margin[2], margin[3]),
        };
        Vector2 min = target.OffsetMin, max = target.OffsetMax;
        // Margins count only along an axis whose anchors lie apart; on the other one the offsets
        // just read are kept.
        if (target.AnchorMin.X != target.AnchorMax.X)
        {
            min.X = left;
            // Offsets grow to the right and upwards, so a margin inwards from the right or top
            // edge is negative.
            max.X = -right;
        }
        if (target.AnchorMin.Y != target.AnchorMax.Y)
        {
            min.Y = bottom;
            max.Y = -top;
        }
        // With "fill", a margin of 10 and the pivot in the middle, the offsets are 10 and -10: the
        // size becomes -20 and the position 10 - 20 * 0.5 = 0.
        target.SizeDelta = max - min;
        target.AnchoredPosition = min + (max - min) * target.Pivot;
    }

    /// <summary>
    /// Takes the first number of several; the fallback is for a missing attribute, since unreadable
    /// text counts as 0.
    /// </summary>
    private float Number(XElement element, string name, Scope scope, float otherwise) =>
        (string?)element.Attribute(name) is { } text && Numbers(Words(text, scope), element, scope) is [var value, ..] ? value : otherwise;

    /// <summary>
    /// One number serves for both axes, so "40" gives (40, 40); those after the second are ignored.
    /// </summary>
    private Vector2 Pair(XElement element, string name, Scope scope) =>
        (string?)element.Attribute(name) is { } text && Numbers(Words(text, scope), element, scope) is { Length: > 0 } parts
            ? new Vector2(parts[0], parts.Length > 1 ? parts[1] : parts[0]) : Vector2.Zero;

    private float[] Numbers(string text, XObject at, Scope scope)
    {
        string[] parts = text.Split(',');
        float[] numbers = new float[parts.Length];
        // A bad part is reported and stays 0, which keeps the others in their places: "5,x" gives
        // 5 and 0.
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                Problem(scope, at, $"'{text}' is no number");
        return numbers;
    }
}
