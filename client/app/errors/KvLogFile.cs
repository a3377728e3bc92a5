using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>
/// Keeps what goes wrong in a folder, as log.txt, for a player who tells of it. Each run goes on where the last one ended, so that a
/// crash is still there after many starts; once the file is full, it becomes log.before.txt. With an error stands what
/// <see cref="KvCrashReport"/> has gathered, and nothing that <see cref="KvPrivacy"/> hides. An entry that repeats is counted, and
/// mentioned again the 10th time, the 100th and so on. Where nothing can be written, the game goes on without.
/// </summary>
public sealed partial class KvLogFile : IDisposable
{
    public const string FileName = "log.txt", NameBefore = "log.before.txt";

    private const int MostBytes = 1 << 20, LongestEntry = 10_000, LongestNote = 400, MostCounted = 10_000;

    private readonly Lock gate = new();
    private readonly string folder;
    private readonly Dictionary<int, int> counts = [];
    private readonly Dictionary<string, string> notes = [];
    private FileStream? file;

    public KvLogFile(string folder)
    {
        this.folder = folder;
        Begin();
        Log.Received += Take;
        AppDomain.CurrentDomain.UnhandledException += TakeLast;
    }

    public void Dispose()
    {
        Log.Received -= Take;
        AppDomain.CurrentDomain.UnhandledException -= TakeLast;
        lock (gate)
        {
            // Its absence tells of a crash.
            Put("The game was closed.");
            file?.Dispose();
            file = null;
        }
    }

    /// <summary>Any thread may call.</summary>
    public void Write(Exception exception) => Write(LogKind.Exception, exception.Message, exception.ToString());

    private void Take(LogEntry entry) => Write(entry.Kind, entry.Text, entry.Trace);

    private void TakeLast(object sender, UnhandledExceptionEventArgs e) => Write(LogKind.Exception, "the game breaks off", $"{e.ExceptionObject}");

    private void Write(LogKind kind, string text, string trace)
    {
        lock (gate)
        {
            if (file is null) return;
            // Numbers may differ, as where each frame complains.
            int key = Digits().Replace(text + trace, "0").GetHashCode();
            if (counts.Count > MostCounted) counts.Clear();
            int count = counts[key] = counts.GetValueOrDefault(key) + 1;
            string label = kind == LogKind.Plain ? "" : $"{kind}: ";
            if (count > 1)
            {
                if (Math.Log10(count) % 1 == 0) Put($"{label}{text.Split('\n')[0]} (for the {count}th time)");
                return;
            }
            // An exception's trace begins with what the text says, too.
            string first = trace.Split('\n')[0];
            if (first.Length > 0 && text.EndsWith(first[(first.IndexOf(": ", StringComparison.Ordinal) + 1)..].Trim(), StringComparison.Ordinal))
                trace = trace[Math.Min(trace.Length, first.Length + 1)..];
            var entry = new StringBuilder(label).Append(text);
            if (trace.Length > 0) entry.Append('\n').Append(trace.TrimEnd());
            if (entry.Length > LongestEntry) entry.Length = LongestEntry;
            if (kind != LogKind.Plain) AddNotes(entry);
            Put(entry.ToString());
        }
    }

    /// <summary>Only what is new since the last entry that had some.</summary>
    private void AddNotes(StringBuilder entry)
    {
        KeyValuePair<string, string>[] all;
        try { all = [.. KvOutsideServices.CrashData]; }
        catch (Exception e) when (e is InvalidOperationException or ArgumentException) { return; /* The loop is just writing there. */ }
        foreach (var (name, value) in all)
        {
            if (value.Length == 0 || notes.GetValueOrDefault(name) == value) continue;
            notes[name] = value;
            // What was asserted stands in the log by itself.
            if (counts.ContainsKey(Digits().Replace(value, "0").GetHashCode())) continue;
            string line = value.Replace(Files.DataFolder + Path.DirectorySeparatorChar, "").TrimEnd().ReplaceLineEndings(", ");
            entry.Append("\n   ").Append(name).Append(": ").Append(line.Length > LongestNote ? line[..LongestNote] + " …" : line);
        }
    }

    private void Put(string text)
    {
        if (file is null) return;
        try
        {
            file.Write(Encoding.UTF8.GetBytes($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {KvPrivacy.Hide(text)}\n"));
            if (file.Position < MostBytes) return;
            file.Dispose();
            file = null;
            File.Move(Path.Combine(folder, FileName), Path.Combine(folder, NameBefore), overwrite: true);
            Begin();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* The disk is full, and the game says so itself. */ }
    }

    private void Begin()
    {
        var options = new FileStreamOptions
        {
            // Another game that runs on this folder keeps its log.
            Mode = FileMode.Append, Access = FileAccess.Write, BufferSize = 0,
            Share = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None,
        };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            Directory.CreateDirectory(folder);
            file = new FileStream(Path.Combine(folder, FileName), options);
            if (file.Position > 0) file.Write("\n"u8);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return; }
        string? version = typeof(KvLogFile).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion;
        Put($"Troupe {version?[..Math.Min(version.Length, 14)]} on {RuntimeInformation.OSDescription}, {Environment.ProcessorCount} processors");
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
