using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <content>Pictures, and what is found wrong on the way. Faults are gathered, so that one run tells all of them.</content>
internal sealed partial class Driver
{
    private readonly List<string> faults = [], allowed = [];
    private int picturedIn = -1;

    /// <summary>Gets the name of each picture when the screen shows it; null where nobody looks.</summary>
    public Action<string>? Photographer { get; init; }

    /// <summary>All that was logged, or seen in a picture, and should not be.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>A scenario has come to its last picture.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>From now on no fault counts that has these words in it: what is not built yet, or fails on purpose.</summary>
    public Driver Allow(params ReadOnlySpan<string> words)
    {
        allowed.AddRange(words);
        return this;
    }

    /// <summary>Checks what is on the screen in this very frame, and keeps its picture.</summary>
    public Driver Picture(string name = "")
    {
        foreach (string fault in Inspection.OfTexts()) Report(fault);
        Photographer?.Invoke(name);
        picturedIn = Time.Frame;
        return this;
    }

    /// <summary>The end of a scenario: its picture, unless it has just taken one, and a try whether the place can be left.</summary>
    /// <param name="after">Seconds from the rest to the picture.</param>
    public void Finish(double after)
    {
        if (picturedIn != Time.Frame) Rest().Wait(after).Picture();
        IsFinished = true;
        if (!IsAtRest || KvUIManager.I is null || Sight.Pressable().Count > 0) return;
        string place = Sight.Whereabouts;
        Back().TapAt(Screen.Size.X / 2, Screen.Size.Y / 2);
        if (!Within(Patience, () => Sight.Whereabouts != place || Sight.Pressable().Count > 0)) Report($"{place} cannot be left");
    }

    private void Report(string fault)
    {
        if (!allowed.Exists(fault.Contains) && !faults.Contains(fault)) faults.Add(fault);
    }

    private void Hear(LogEntry entry)
    {
        if (entry.Kind == LogKind.Plain) return;
        var trace = entry.Trace.Split('\n').Where(line => line.Contains(":line ") && !line.Contains("Engine.Log")).Take(4);
        Report(string.Join("\n  ", trace.Prepend($"{entry.Kind.ToString().ToLowerInvariant()}: {entry.Text}")));
    }

    private void HearOfUnknown(string code)
    {
        if (Inspection.LooksLikeCode(code)) Report($"there is no text with the code '{code}'");
    }
}
