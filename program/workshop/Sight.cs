using System.Numerics;
using System.Text.RegularExpressions;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>What a player sees, and where a finger would have to go.</summary>
internal static partial class Sight
{
    /// <summary>Where a finger tries an object, in parts of its rectangle: something may lie over its middle.</summary>
    private static readonly Vector2[] Spots = [new(0.5f), new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f)];

    /// <summary>The topmost dialog, else the screen.</summary>
    public static SceneObject? Place =>
        KvUIManager.GetCurrentDialogs()?.LastOrDefault(dialog => dialog != null)?.Object
        ?? (KvUIManager.GetCurrentScreen() is { } screen && screen != null ? screen.Object : null);

    public static bool IsErrorWindow => Place?.Get<KvDialogErrorMessageWindow>() is not null;

    /// <summary>The screen and its dialogs by name, for messages.</summary>
    public static string Whereabouts => string.Join(" + ", (KvUIManager.GetCurrentDialogs() ?? []).Cast<Component?>()
        .Prepend(KvUIManager.GetCurrentScreen()).Where(part => part != null).Select(part => part!.Object.Name));

    /// <summary>
    /// The active objects that the words mean (see <see cref="Driver.Find"/>), in reading order, those that lists have scrolled
    /// away last. Where the topmost dialog has any, only these.
    /// </summary>
    public static List<SceneObject> Matches(string what)
    {
        var found = Place is { } place ? Matches(what, [place]) : [];
        return found.Count > 0 ? found : Matches(what, [.. Scene.TopObjects]);
    }

    private static List<SceneObject> Matches(string what, List<SceneObject> found)
    {
        bool isText = false;
        foreach (string part in what.Split(" > "))
        {
            var numbered = Numbered().Match(part);
            string words = numbered.Success ? numbered.Groups[1].Value : part;
            var within = found;
            found = Below(within, words, out bool byText);
            // Nothing stands below a text: what follows it is the nearest of that name, in its row.
            while (isText && found.Count == 0 && (within = [.. within.Select(at => at.Parent).OfType<SceneObject>()]).Count > 0)
                found = Below(within, words, out byText);
            if (numbered.Success) found = [.. found.Skip(int.Parse(numbered.Groups[2].Value)).Take(1)];
            isText = byText;
        }
        return found;
    }

    private static List<SceneObject> Below(List<SceneObject> roots, string words, out bool byText)
    {
        var all = roots.SelectMany(Tree).Distinct().ToList();
        string text = KvLocalizeManager.GetLocalizeDatas().GetValueOrDefault(words)?.message ?? words;
        var found = all.FindAll(at => KvDef.FixCloneName(at.Name) == words || at.Components.Any(part => part.GetType().Name == words));
        byText = found.Count == 0;
        if (byText) found = all.FindAll(at => TextOn(at) == WithoutTags(text));
        if (found.Count == 0 && ReferenceEquals(text, words)) found = all.FindAll(at => TextOn(at)?.Contains(words) == true);
        return [.. found.OrderBy(IsScrolledAway).ThenBy(at => -MathF.Round(OnScreen(at).Y / 16)).ThenBy(at => OnScreen(at).X)];
    }

    public static IEnumerable<SceneObject> Tree(SceneObject root)
    {
        var waiting = new Stack<SceneObject>([root]);
        while (waiting.TryPop(out var at))
        {
            if (!at.ActiveInTree) continue;
            yield return at;
            for (int i = at.Children.Count - 1; i >= 0; i--) waiting.Push(at.Children[i]);
        }
    }

    /// <summary>The object's own text as it is read; null without one.</summary>
    public static string? TextOn(SceneObject at) => at.Get<Text>() is { Enabled: true } text ? WithoutTags(text.Content) : null;

    public static string WithoutTags(string text) => text.Contains('<') ? Tag().Replace(text, "") : text;

    /// <summary>The middle of an object in reference pixels.</summary>
    public static Vector2 OnScreen(SceneObject at) => OnScreen(at, at.Rect.Center);

    public static Vector2 OnScreen(SceneObject at, Vector2 own)
    {
        var world = Vector3.Transform(new Vector3(own, 0), at.WorldMatrix);
        return (at.GetAbove<Canvas>(true)?.DrawnBy is { } camera ? camera.WorldToScreen(world) : world).XY();
    }

    /// <summary>Its middle lies outside a mask above it.</summary>
    public static bool IsScrolledAway(SceneObject target)
    {
        var middle = OnScreen(target);
        for (var at = target.Parent; at is not null; at = at.Parent)
            if (at.Get<Mask>() is { Enabled: true } && Pointer.TryProject(at, middle, out _, out var own) && !at.Rect.Contains(own))
                return true;
        return false;
    }

    /// <summary>A point at which a finger reaches the object; null, with the reason, when there is none.</summary>
    public static Vector2? Reach(SceneObject target, out string obstacle)
    {
        var button = target.GetAbove<KvButtonBase>() as Component;
        obstacle = button is { Enabled: false } or KvButtonFast { interactable: false } ? "it does not answer" : "it is off the screen";
        if (button is { Enabled: false } or KvButtonFast { interactable: false }) return null;
        var hits = new List<Graphic>();
        foreach (var spot in Spots)
        {
            var point = OnScreen(target, target.Rect.Min + target.Rect.Size * spot);
            if (!new Rect(default, Screen.Size).Contains(point)) continue;
            Pointer.HitAll(point, hits);
            var hit = hits.FirstOrDefault()?.Object;
            if (Reaches(hit, target, button)) return point;
            obstacle = hit is null ? "nothing takes the pointer there" : $"{PathOf(hit)} lies over it";
        }
        return null;
    }

    private static bool Reaches(SceneObject? hit, SceneObject target, Component? button)
    {
        if (button is KvButtonFast) return ReferenceEquals(hit?.GetAbove<KvButtonFast>(), button);
        if (target.Contains(hit)) return true;
        // A label on something that takes the touch for it, or a part that looks for the pointer itself.
        return hit is null
            || PlaceOf(target) is { } place && ReferenceEquals(PlaceOf(hit), place) && target.GetBelow<KvButtonFast>() is null;
    }

    private static SceneObject? PlaceOf(SceneObject at) => at.GetAbove<KvDialog>()?.Object ?? at.GetAbove<KvScreen>()?.Object;

    /// <summary>All buttons that a finger reaches now.</summary>
    public static List<SceneObject> Pressable() =>
    [
        .. Scene.TopObjects.SelectMany(Tree).Where(at => at.Get<KvButtonBase>() is not null && Reach(at, out _) is not null),
    ];

    /// <summary>The names from its screen or dialog down to the object.</summary>
    public static string PathOf(SceneObject target)
    {
        var names = new List<string>();
        var top = PlaceOf(target)?.Parent;
        for (var at = target; at is not null && !ReferenceEquals(at, top); at = at.Parent) names.Insert(0, KvDef.FixCloneName(at.Name));
        return string.Join('/', names);
    }

    [GeneratedRegex(@"^(.+)\[(\d+)\]$")]
    private static partial Regex Numbered();

    [GeneratedRegex(@"</?(color|size|b|i)(=[^>]*)?>")]
    private static partial Regex Tag();
}
