/*
 * Builds a tree of scene objects, or a plain record, from the XML of a template. Build looks at
 * the root's tag and takes one of the two ways; the Build methods then walk the elements, while
 * Fill puts attributes and child elements into members. A Scope goes along with every call and
 * says which words, names and repetition apply. Components and references are gathered during the
 * walk, and Bind may run only after it, when the whole tree stands. Faults are added to the
 * caller's problem list and the walk goes on.
 */
using System.Xml;
using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>
/// Builds an object tree or a data object from a template file. How templates are written stands in
/// resources/README.md; whatever cannot be meant becomes a <see cref="TemplateProblem"/> and is left out.
/// </summary>
internal sealed partial class TemplateBuilder(ResourceStore store, List<string> files, List<TemplateProblem> problems)
{
    /// <summary>
    /// A template that uses itself would recurse without end. BuildUse compares depth with this
    /// number, so uses nest at most 32 deep and the next one becomes a problem.
    /// </summary>
    private const int DeepestUse = 32;

    /// <summary>
    /// Read once for each builder, before anything is built, because Fill and ConvertSimple ask it
    /// for styles, colours and sizes.
    /// </summary>
    private readonly Theme theme = LoadTheme(files, problems);
    private int depth;

    /// <summary>Where names and $words are looked up while one file, or one row in it, is built.</summary>
    private sealed class Scope(string file, IReadOnlyDictionary<string, string> words, int index = -1)
    {
        public string File => file;
        public IReadOnlyDictionary<string, string> Words => words;

        /// <summary>The number of the repetition, from 0; -1 outside of one.</summary>
        public int Index => index;
        /// <summary>
        /// Copies made by Repeated and Row share this one set, so a word used in any row counts for
        /// the whole file when BuildUse looks for words that the template does not have.
        /// </summary>
        public HashSet<string> UsedWords { get; init; } = [];

        /// <summary>The objects whose names can be seen from each other.</summary>
        public HashSet<SceneObject> Named { get; init; } = [];

        /// <summary>The element that uses the file, and where it stands; the file that was asked for has none.</summary>
        public (XElement Element, Scope Scope)? User { get; init; }

        /// <summary>
        /// Named is shared as well, so objects from all repetitions see each other's names; only
        /// the index differs. In a repetition within a repetition the inner index replaces the
        /// outer one.
        /// </summary>
        public Scope Repeated(int i) => new(file, words, i) { UsedWords = UsedWords, Named = Named, User = User };

        /// <summary>The same file, but names of their own.</summary>
        public Scope Row() => new(file, words, index) { UsedWords = UsedWords, User = User };
    }

    /// <summary>
    /// XObject implements IXmlLineInfo explicitly, hence the cast. The number is 0 if the document
    /// was loaded without line information.
    /// </summary>
    public static int LineOf(XObject at) => ((IXmlLineInfo)at).LineNumber;

    /// <summary>
    /// Static, because a field initializer cannot call an instance method. The theme comes from the
    /// shared Resources.Store, not from the builder's own store, and having none is no problem.
    /// </summary>
    private static Theme LoadTheme(List<string> files, List<TemplateProblem> problems)
    {
        if (Resources.Store.Find("Theme", [".xml"]) is not { } file) return Theme.Empty;
        files.Add(file);
        return Resources.Load<XElement>("Theme") is { } root ? Theme.Read(root, "Theme", problems) : Theme.Empty;
    }

    /// <summary>Builds the file at the path; the result is a template's root object, or a data object of the type.</summary>
    public object? Build(string path, Type type)
    {
        if (ReadFile(path, store) is not { } root) return null;
        var scope = new Scope(path, new Dictionary<string, string>());
        string tag = root.Name.LocalName;
        // These tags stand for an object in the scene; any other tag is taken for a record, which
        // has no object and so passes null as the owner.
        if (tag is not ("Object" or "Use") && TypeNames.FindComponent(tag) is null)
        {
            // A tag that names no class falls back on the type asked for, so a record's root may
            // have any tag as long as the caller asks for a concrete type.
            var recordType = TypeNames.Find(tag) ?? type;
            if (recordType == typeof(object) || recordType.IsAbstract) return Problem(scope, root, $"<{tag}> is no known class");
            // The argument true admits constructors that are not public.
            object record = Activator.CreateInstance(recordType, true)!;
            Fill(record, root, scope, null);
            return type.IsInstanceOfType(record) ? record : Problem(scope, root, $"<{tag}> is no {type.Name}");
        }
        // The root is named after the last part of the path: "ui/Panel" gives "Panel". Without a
        // slash LastIndexOf returns -1, and the whole path is the name.
        var built = BuildRoot(root, scope, null, path[(path.LastIndexOf('/') + 1)..]);
        Bind();
        if (type.IsInstanceOfType(built)) return built;
        // Only the root's own components are searched, not those of its children.
        return built.Components.FirstOrDefault(type.IsInstanceOfType) ?? Problem(scope, root, $"there is no {type.Name} on the root");
    }

    /// <summary>Gives the objects of a model what their elements say: placing attributes, components, further objects.</summary>
    public void Furnish(string path, IEnumerable<(SceneObject At, XElement? Element)> objects)
    {
        // One scope serves all the objects, so elements of one can name another. An object without
        // an element is still added to the names.
        var scope = new Scope(path, new Dictionary<string, string>());
        foreach (var (at, element) in objects)
        {
            scope.Named.Add(at);
            if (element is not null) BuildInto(at, element, scope);
        }
        Bind();
    }

    /// <summary>
    /// Looks in the given store first and then in the shared one; the second call passes
    /// Resources.Store itself, which ends the recursion. The file is listed before it is read, so
    /// it appears in files even when reading fails.
    /// </summary>
    private XElement? ReadFile(string path, ResourceStore from)
    {
        if (from.Find(path, [".xml"]) is { } file)
        {
            files.Add(file);
            return from.ReadXml(file);
        }
        return from == Resources.Store ? null : ReadFile(path, Resources.Store);
    }

    /// <summary>
    /// Returns null in every case, so that callers can report and give up in one expression. The
    /// loop adds the places of use from the inside out: a fault in c, used by b, used by a, ends in
    /// ", used by b:7, used by a:3". It stops at a scope of the same file, which keeps the text
    /// short when a template uses itself.
    /// </summary>
    private object? Problem(Scope scope, XObject at, string text)
    {
        // The value at fault often comes from further out.
        for (var user = scope.User; user is { } by && by.Scope.File != scope.File; user = by.Scope.User)
            text += $", used by {by.Scope.File}:{LineOf(by.Element)}";
        problems.Add(new TemplateProblem(scope.File, LineOf(at), text));
        return null;
    }

    // ---- objects -----------------------------------------------------------------------------------------

    private SceneObject BuildRoot(XElement element, Scope scope, SceneObject? parent, string name)
    {
        // A root that is a Use gives the used template's root. If that fails, an object is made
        // all the same, so the result is never null.
        if (element.Name.LocalName == "Use" && BuildUse(element, parent, scope, name) is { } used) return used;
        var root = new SceneObject(name, parent, template: true) { AnchoredPosition = default };
        BuildInto(root, element, scope);
        return root;
    }

    /// <summary>Gives an object what its element says: place, component, children.</summary>
    private void BuildInto(SceneObject at, XElement element, Scope scope)
    {
        Place(at, element, scope);
        if (element.Name.LocalName == "Object")
        {
            // A plain object has no component that could take other attributes, so each one that
            // does not place it is reported.
            foreach (var attribute in element.Attributes())
                if (!IsPlacing(attribute.Name.LocalName)) Problem(scope, attribute, $"an object has no '{attribute.Name}'");
            BuildChildren(element.Elements(), at, scope);
        }
        else if (TypeNames.FindComponent(element.Name.LocalName) is { } type) Attach(at, type, element, scope, placed: true);
        else Problem(scope, element, $"<{element.Name}> is no known class");
    }

    /// <summary>
    /// With placed, the element has also given the object its place, and FillAttributes skips the
    /// placing attributes. Without it the component joins an object placed by another element, and
    /// the same names are looked up as members.
    /// </summary>
    private void Attach(SceneObject at, Type type, XElement element, Scope scope, bool placed)
    {
        var component = at.Attach(type);
        // Entered before Fill, which may attach further components, so an outer component stands
        // ahead of those built inside it.
        toBind.Add((component, scope, element));
        Fill(component, element, scope, at, placed);
    }

    private void BuildChildren(IEnumerable<XElement> elements, SceneObject parent, Scope scope)
    {
        foreach (var element in elements) BuildChild(element, parent, scope);
    }

    /// <summary>
    /// The name decides what a component's tag means: with one, a new child object is made that
    /// carries the component; without one, the component is attached to the parent itself.
    /// </summary>
    private void BuildChild(XElement element, SceneObject parent, Scope scope)
    {
        switch (element.Name.LocalName)
        {
            case "Use": BuildUse(element, parent, scope, (string?)element.Attribute("name")); return;
            case "Repeat": BuildRepeat(element, parent, scope); return;
            case "Component": BuildNamedByWord(element, parent, scope); return;
        }
        var type = TypeNames.FindComponent(element.Name.LocalName);
        if (element.Attribute("name") is { } name)
        {
            var child = new SceneObject(Words(name.Value, scope), parent, template: true);
            // The object's own name goes to the outer scope even if it is a row; only the names
            // below it are kept apart, so that copies of the row do not mix them up.
            scope.Named.Add(child);
            BuildInto(child, element, IsRow(element) ? scope.Row() : scope);
        }
        else if (type is null) Problem(scope, element, $"<{element.Name}> is no known component, and an object needs a name");
        else Attach(parent, type, element, scope, placed: false);
    }

    /// <summary>A component whose class the user of the template may choose.</summary>
    private void BuildNamedByWord(XElement element, SceneObject parent, Scope scope)
    {
        // Words are put in first, so the class can come from the template's user, as in "$kind".
        // FillAttributes later passes over this attribute.
        string name = Words((string?)element.Attribute("class") ?? "", scope);
        if (TypeNames.FindComponent(name) is { } type) Attach(parent, type, element, scope, placed: false);
        else Problem(scope, element, $"'{name}' is no known component");
    }

    /// <summary>Whether the object of this element is copied as a row, so that its names are its own.</summary>
    private static bool IsRow(XElement element) =>
        Marks(element) || element.Elements().Any(e => e.Attribute("name") is null && Marks(e));

    /// <summary>
    /// FindComponent gives null for an unknown tag, for which IsAssignableFrom answers false.
    /// </summary>
    private static bool Marks(XElement element) => typeof(INameScope).IsAssignableFrom(TypeNames.FindComponent(element.Name.LocalName));

    /// <summary>
    /// Builds another template below the parent. The order matters: words are worked out in the
    /// user's scope, the template is built in a scope of its own, and the user's placing and child
    /// elements are applied to the finished root.
    /// </summary>
    private SceneObject? BuildUse(XElement use, SceneObject? parent, Scope scope, string? name)
    {
        string path = Words((string?)use.Attribute("template") ?? "", scope);
        // The depth is tested first, so at the limit nothing more is read; null then has two
        // causes, which the message tells apart by the depth.
        var root = depth < DeepestUse ? ReadFile(path, store) : null;
        if (root is null)
        {
            Problem(scope, use, depth < DeepestUse ? $"there is no template '{path}'" : $"'{path}' uses itself");
            return null;
        }
        // Every attribute that neither chooses the template nor places it is a word for it. A
        // $word in the value means one of the using file, hence the outer scope.
        var words = new Dictionary<string, string>();
        foreach (var attribute in use.Attributes())
            if (attribute.Name.LocalName != "template" && !IsPlacing(attribute.Name.LocalName))
                words[attribute.Name.LocalName] = Words(attribute.Value, scope);
        // Starts with an empty set of names, so those inside the template stay hidden from the
        // using file. Only the root is added to the outer names below.
        var inner = new Scope(path, words) { User = (use, scope) };
        depth++;
        var built = BuildRoot(root, inner, parent, name is null ? path[(path.LastIndexOf('/') + 1)..] : Words(name, scope));
        depth--;
        scope.Named.Add(built);
        // Comes after the template has placed its own root, so the place given by the user has the
        // last say.
        Place(built, use, scope);
        // Can only be asked once everything is built, since Words and IsLeftOut fill UsedWords
        // along the way.
        foreach (string word in words.Keys)
            if (!inner.UsedWords.Contains(word)) Problem(scope, use, $"'{path}' has no ${word}");
        foreach (var element in use.Elements())
        {
            // "At" changes an object that the template already has; any other element is built as
            // a further child of its root, with the words and names of the using file.
            if (element.Name.LocalName == "At") Change(element, built, scope);
            else BuildChild(element, built, scope);
        }
        return built;
    }

    /// <summary>Changes an object inside a used template: its place, or members of its components.</summary>
    private void Change(XElement change, SceneObject within, Scope scope)
    {
        string path = (string?)change.Attribute("path") ?? "";
        if (within.Find(path) is not { } target)
        {
            Problem(scope, change, $"there is no '{path}' in '{within.Name}'");
            return;
        }
        Place(target, change, scope);
        var attributes = change.Attributes();
        // The style's attributes come first and leave out those that the element gives itself, so
        // each member is set by the nearer source. The style's "name" is only its key in the
        // theme.
        if ((string?)change.Attribute("style") is { } style && theme.Style(Words(style, scope)) is { } entry)
            attributes = entry.Attributes().Where(a => a.Name != "name" && change.Attribute(a.Name) is null).Concat(attributes);
        foreach (var attribute in attributes)
        {
            string name = attribute.Name.LocalName;
            if (name is "path" or "style" || IsPlacing(name)) continue;
            // The first component that has such a member takes the value; later ones with the same
            // member are left alone.
            var owner = target.ComponentList.Find(c => MemberOf(c.GetType(), name) is not null);
            if (owner is null) Problem(scope, attribute, $"nothing on '{path}' has a '{name}'");
            else SetMember(owner, MemberOf(owner.GetType(), name)!, attribute.Value, attribute, scope, target);
        }
        BuildChildren(change.Elements(), target, scope);
    }

    /// <summary>
    /// Builds the child elements count times below the same parent and moves each round's objects
    /// by from plus a multiple of step. Fractions in count and columns are cut off.
    /// </summary>
    private void BuildRepeat(XElement repeat, SceneObject parent, Scope scope)
    {
        int count = (int)Number(repeat, "count", scope, 1), columns = (int)Number(repeat, "columns", scope, 0);
        var from = Pair(repeat, "from", scope);
        var step = Pair(repeat, "step", scope);
        for (int i = 0; i < count; i++)
        {
            // Objects from this index on belong to this round. Those that stood there before must
            // not move again.
            int first = parent.Children.Count;
            BuildChildren(repeat.Elements(), parent, scope.Repeated(i));
            // With columns the steps form a grid: for i = 4, columns = 3 and step (10, 20), the
            // column is 1 and the row is 4 / 3 = 1, so the shift is (10, 20). Without columns it
            // is step * 4 = (40, 80).
            var shift = columns > 0 ? new Vector2(i % columns * step.X, i / columns * step.Y) : step * i;
            // Added to the object's own position, so an object keeps its offset within the round,
            // and the shifts of nested repetitions add up.
            for (int c = first; c < parent.Children.Count; c++) parent.Children[c].AnchoredPosition += from + shift;
        }
    }

    // ---- members -----------------------------------------------------------------------------------------

    private static TypePlan.Member? MemberOf(Type type, string name) =>
        TypePlan.For(type).Find(name) ?? TypePlan.For(type).Find(char.ToUpperInvariant(name[0]) + name[1..]);

    /// <summary>Fills a component's or record's members from attributes and elements; other elements are objects.</summary>
    private void Fill(object target, XElement element, Scope scope, SceneObject? at, bool placed = false)
    {
        // A class with a member called style keeps the attribute for itself, and no theme style is
        // applied.
        if ((string?)element.Attribute("style") is { } style && MemberOf(target.GetType(), "style") is null)
        {
            // Goes before the element's own attributes and passes the element as unless, so that
            // whatever the element says itself is not set from the style.
            if (theme.Style(Words(style, scope)) is { } entry) FillAttributes(target, entry, scope, at, placed, element);
            else Problem(scope, element, $"there is no style '{style}'");
        }
        FillAttributes(target, element, scope, at, placed, null);
        foreach (var child in element.Elements())
        {
            string tag = child.Name.LocalName;
            // In a component a name makes an object; a record has none, so there the name is the member's own.
            if (child.Attribute("name") is null || target is not Component)
            {
                // A member of the target comes before a component class of the same name, and both
                // come before a list that would take the tag.
                if (MemberOf(target.GetType(), tag) is { } member)
                {
                    FillMember(target, member, child, scope, at);
                    continue;
                }
                if (TypeNames.FindComponent(tag) is not null && at is not null)
                {
                    BuildChild(child, at, scope);
                    continue;
                }
            }
            // Reached by named elements in a component as well, so a list that takes the tag wins
            // over making a child object. A record without an owner has no place for objects, and
            // the element is reported.
            if (ListFor(target, tag) is (var list, var itemType)) list.Add(MakeItem(child, itemType, scope, at));
            else if (at is not null) BuildChild(child, at, scope);
            else Problem(scope, child, $"a {target.GetType().Name} has no '{tag}'");
        }
    }

    /// <summary>
    /// Unless is null for an element's own attributes; for a style it is the element that wears it,
    /// whose attributes take precedence.
    /// </summary>
    private void FillAttributes(object target, XElement element, Scope scope, SceneObject? at, bool placed, XElement? unless)
    {
        foreach (var attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (placed && IsPlacing(name) || unless is not null && (name == "name" || unless.Attribute(name) is not null)) continue;
            var member = MemberOf(target.GetType(), name);
            if (member is not null) SetMember(target, member, attribute.Value, attribute, scope, at);
            else if (name == "name" && target is EngineObject named) named.Name = Words(attribute.Value, scope);
            else if (name != "style" && (name, element.Name.LocalName) != ("class", "Component"))
                Problem(scope, attribute, $"a {target.GetType().Name} has no '{name}'");
        }
    }

    /// <summary>
    /// The member's type and the element's content choose the way: child elements make a new list,
    /// a record is filled in place, a struct with attributes is changed through a copy, and all
    /// else is read as text by SetMember.
    /// </summary>
    private void FillMember(object target, TypePlan.Member member, XElement element, Scope scope, SceneObject? at)
    {
        set.Add((target, member.Name));
        var type = member.Type;
        // Replaces the whole list, while elements that ListFor matches are added to the one that
        // is there. A list without child elements is read as text, with entries parted by ';'.
        if (ItemOf(type) is { } itemType && element.HasElements)
            member.Set(target, Gather(type, element.Elements().Select(child => MakeItem(child, itemType, scope, at))));
        else if (TypePlan.IsRecord(type) || type == typeof(Clip))
        {
            // An existing record is filled further, so members that the element does not mention
            // keep their values. A Clip starts anew each time.
            object record = type == typeof(Clip) ? new Clip() : member.Get(target) ?? Activator.CreateInstance(type, true)!;
            Fill(record, element, scope, at);
            member.Set(target, record);
        }
        else if (type.IsValueType && !type.IsPrimitive && !type.IsEnum && element.HasAttributes)
        {
            // The struct is boxed here and Fill changes only the box, so it has to be written back
            // with Set. An empty nullable starts from the default of its underlying type.
            object value = member.Get(target) ?? Activator.CreateInstance(Nullable.GetUnderlyingType(type) ?? type)!;
            Fill(value, element, scope, at);
            member.Set(target, value);
        }
        else SetMember(target, member, element.Value.Trim(), element, scope, at);
    }

    private object? MakeItem(XElement element, Type itemType, Scope scope, SceneObject? at)
    {
        // An element of nothing but text is converted like an attribute's value; if that fails the
        // item is null, and Gather decides whether it stays.
        if (!element.HasAttributes && !element.HasElements && !TypePlan.IsRecord(itemType))
            return Convert(Words(element.Value.Trim(), scope), itemType, element, scope);
        // The tag may choose a more special class than the list's item type; a tag that is unknown
        // or does not fit gives the item type itself.
        var type = TypeNames.Find(element.Name.LocalName) is { } named && itemType.IsAssignableFrom(named) ? named : itemType;
        object item = Activator.CreateInstance(type, true)!;
        Fill(item, element, scope, at);
        return item;
    }

    /// <summary>The list that takes elements of this tag: "Clip" goes to a list of clips, "Track" to one of clip tracks.</summary>
    private static (System.Collections.IList List, Type Item)? ListFor(object target, string tag)
    {
        foreach (var member in TypePlan.For(target.GetType()).Members)
        {
            // Arrays are passed over because they cannot grow. The first member whose item type's
            // name ends with the tag wins, so their order matters.
            if (member.Type.IsArray || ItemOf(member.Type) is not { } item || !item.Name.EndsWith(tag)) continue;
            // Lists of components are filled otherwise: an element with such a tag is to become a
            // component on the object, not an item.
            if (item.IsPrimitive || item == typeof(string) || typeof(Component).IsAssignableFrom(item)) continue;
            var list = (System.Collections.IList?)member.Get(target);
            // A missing list is made and stored at once, so that what the caller adds ends up in
            // the target.
            if (list is null) member.Set(target, list = (System.Collections.IList)Activator.CreateInstance(member.Type)!);
            return (list, item);
        }
        return null;
    }

    /// <summary>What an array or a list holds; null for other types.</summary>
    private static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>An array or a list of the type. An item that could not be read is left out where it can't be null.</summary>
    private static System.Collections.IList Gather(Type type, IEnumerable<object?> items)
    {
        var itemType = ItemOf(type)!;
        var list = (System.Collections.IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType))!;
        // The items arrive lazily, so each is converted, and its fault reported, during this loop.
        // "1; x; 3" for an int[] reports x and gives 1 and 3.
        foreach (object? item in items)
            if (item is not null || !itemType.IsValueType) list.Add(item);
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(itemType, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <summary>The entries of a plain list.</summary>
    private static string[] Entries(string text) =>
        text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    // ---- words -------------------------------------------------------------------------------------------

    /// <summary>
    /// Puts in what the user of this template gave: $word, or ${word:what stands there otherwise}; and in a
    /// repetition {i}, from 0, and {n}, from 1.
    /// </summary>
    private static string Words(string text, Scope scope)
    {
        // Has to come before the words: in "${title:Row {n}}" the pattern would end at the first
        // closing brace, but after this step it sees "${title:Row 1}".
        if (scope.Index >= 0 && text.Contains('{')) text = text.Replace("{i}", $"{scope.Index}").Replace("{n}", $"{scope.Index + 1}");
        if (!text.Contains('$')) return text;
        return WordPattern().Replace(text, match =>
        {
            string word = match.Groups["word"].Value;
            scope.UsedWords.Add(word);
            // A word that nobody gave turns into its alternative, or into nothing if it has none.
            // What is put in is not searched for further words.
            return scope.Words.TryGetValue(word, out string? given) ? given : match.Groups["else"].Value;
        });
    }

    /// <summary>True for a value that consists of a word which nobody gave: the member then keeps its own value.</summary>
    private static bool IsLeftOut(string text, Scope scope)
    {
        // The word must be the entire text. "$a" is left out when a is not given, but "x$a" is
        // not, nor is "${a:}", whose alternative counts even when empty.
        var match = WordPattern().Match(text);
        if (!match.Success || match.Length != text.Length || match.Groups["else"].Success) return false;
        // Noted here because SetMember returns without calling Words when the value is left out.
        scope.UsedWords.Add(match.Groups["word"].Value);
        return !scope.Words.ContainsKey(match.Groups["word"].Value);
    }

    /// <summary>
    /// Both ways of writing fill the same group, so callers need not tell them apart. Braces part a
    /// word from letters that follow: "$size2" is the word size2, "${size}2" is size and then a 2.
    /// </summary>
    [System.Text.RegularExpressions.GeneratedRegex(@"\$(?<word>[A-Za-z]\w*)|\$\{(?<word>\w+)(:(?<else>[^}]*))?\}")]
    private static partial System.Text.RegularExpressions.Regex WordPattern();
}
