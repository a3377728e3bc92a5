using System.Reflection;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>
/// A named way to one place in the game. Each public static method that takes a <see cref="Driver"/>, in a class whose name ends
/// in "Scenarios", is one: <c>PresentScenarios.Box</c> is "Present/Box".
/// </summary>
internal sealed record Scenario(string Name, Action<Driver> Way)
{
    private const string Suffix = "Scenarios";

    public static IReadOnlyList<Scenario> All { get; } =
    [
        .. MethodsOf<Driver>().Select(method => new Scenario(
            $"{method.DeclaringType!.Name[..^Suffix.Length]}/{method.Name}", method.CreateDelegate<Action<Driver>>())),
    ];

    /// <summary>What the features add to the veteran, after <see cref="Troupe.Veteran"/>: their methods named "Veteran".</summary>
    public static IEnumerable<Action<Backstage>> Careers => MethodsOf<Backstage>()
        .Where(method => method.Name == nameof(Who.Veteran)).Select(method => method.CreateDelegate<Action<Backstage>>());

    /// <summary>
    /// The scenarios that a word means: one by its whole name or by its own, all of a feature, or "all". A template stands for the
    /// scenario that is named like it, else for itself without any input.
    /// </summary>
    /// <exception cref="FormatException">The word means nothing.</exception>
    public static List<Scenario> Named(string word)
    {
        static bool Same(string? a, string? b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
        var found = All.Where(one => word == "all" || Same(one.Name, word) || Same(Path.GetDirectoryName(one.Name), word)).ToList();
        bool isTemplate = Resources.Exists(word + ".xml");
        if (found.Count == 0 && (isTemplate || !word.Contains('/')))
            found.AddRange(All.Where(one => Same(Path.GetFileName(one.Name), Path.GetFileName(word))));
        if (found.Count == 0 && isTemplate) found.Add(new(word, game => ShowBare(game, word)));
        return found.Count > 0 ? found
            : throw new FormatException($"There is no scenario, feature or template '{word}'; --list names them.");
    }

    /// <summary>Plays it to its end and returns all that is wrong.</summary>
    public IReadOnlyList<string> Play(Driver game, double after = Options.UsualAfter)
    {
        try
        {
            Way(game);
            game.Finish(after);
            return game.Faults;
        }
        catch (DriverException e) { return [e.Message]; }
        catch (Exception e) when (e is not OperationCanceledException) { return [e.ToString(), .. game.Faults]; }
    }

    private static void ShowBare(Driver game, string template)
    {
        if (Path.GetDirectoryName(template) + "/" is KvUIManager.c_BASE_SCREEN_PATH or "Dialog/") game.Start(Who.Veteran).Open(template);
        else game.Show(template);
    }

    private static IEnumerable<MethodInfo> MethodsOf<TParameter>() => typeof(Scenario).Assembly.GetTypes()
        .Where(type => type.Name.EndsWith(Suffix, StringComparison.Ordinal)).OrderBy(type => type.Name, StringComparer.Ordinal)
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static).OrderBy(method => method.MetadataToken))
        .Where(method => method.GetParameters() is [var only] && only.ParameterType == typeof(TParameter));
}
