/*
 * Keeps the named colours, sizes and styles that templates refer to. Read fills the three
 * dictionaries from the root's child elements and is the only code that writes them, so the shared
 * Empty stays empty. TemplateBuilder asks TryColor and Size while it converts text, and Style
 * before it sets an element's own attributes.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>
/// The one file of styles, Theme.xml: colours and sizes by name, and styles, which are attributes that every element with
/// style="name" begins with.
/// </summary>
internal sealed class Theme
{
    public static readonly Theme Empty = new();

    private readonly Dictionary<string, Color> colors = [];
    private readonly Dictionary<string, float> sizes = [];
    private readonly Dictionary<string, XElement> styles = [];

    /// <summary>
    /// An entry that cannot be read is reported with its line and skipped. Of two entries with the
    /// same tag and name the later one stays.
    /// </summary>
    public static Theme Read(XElement root, string file, List<TemplateProblem> problems)
    {
        var theme = new Theme();
        foreach (var entry in root.Elements())
        {
            string name = (string?)entry.Attribute("name") ?? "", tag = entry.Name.LocalName;
            if (tag == "Style") theme.styles[name] = entry;
            else if (tag == "Color" && Color.TryParse((string?)entry.Attribute("value"), out var color)) theme.colors[name] = color;
            else if (tag == "Size" && float.TryParse((string?)entry.Attribute("value"), CultureInfo.InvariantCulture, out float size))
                theme.sizes[name] = size;
            else problems.Add(new TemplateProblem(file, TemplateBuilder.LineOf(entry), $"<{tag} name=\"{name}\"> is no colour, size or style"));
        }
        return theme;
    }

    public XElement? Style(string name) => styles.GetValueOrDefault(name);

    /// <summary>
    /// Null rather than 0 for an unknown name, so that the builder reports the text instead of
    /// setting a size.
    /// </summary>
    public float? Size(string name) => sizes.TryGetValue(name, out float size) ? size : null;

    /// <summary>"#rrggbb", "#rrggbbaa", or a name, which may carry an opacity: "ink/0.5".</summary>
    public bool TryColor(string text, out Color color)
    {
        if (Color.TryParse(text, out color)) return true;
        int slash = text.IndexOf('/');
        // For "ink/0.5" the slash is at 3, so "ink" is looked up and "0.5" is read as the opacity.
        if (!colors.TryGetValue(slash < 0 ? text : text[..slash], out color)) return false;
        if (slash < 0) return true;
        bool fits = float.TryParse(text.AsSpan(slash + 1), CultureInfo.InvariantCulture, out float alpha);
        color = color.WithAlpha(alpha);
        // With an unreadable opacity color has been assigned all the same, so callers must go by
        // the result.
        return fits;
    }
}
