using Newtonsoft.Json;

namespace Troupe.Server;

/// <summary>
/// What a maintainer can switch while the server runs: the file switches.json in the server's folder, read again after
/// each change. Only who can write there can use it.
/// </summary>
public sealed class Switches
{
    /// <summary>Its name in the server's folder.</summary>
    public const string FileName = "switches.json";

    /// <summary>SCHEDULED_MAINTENANCE, CLOSED_MAINTENANCE for the end of the service, IAP_MAINTENANCE for the shop alone; or empty.</summary>
    public string Maintenance { get; set; } = "";

    /// <summary>What players read meanwhile.</summary>
    public string Message { get; set; } = "";

    /// <summary>Added to the versions of master data and assets; a higher number makes clients fetch them anew.</summary>
    public uint RaiseVersions { get; set; }

    internal sealed class Watcher(string folder, Action<string> log)
    {
        private readonly string file = Path.Combine(folder, FileName);
        private (DateTime, Switches) last = (default, new());

        public Switches Current
        {
            get
            {
                var written = File.GetLastWriteTimeUtc(file);
                if (written != last.Item1) last = (written, Read());
                return last.Item2;
            }
        }

        private Switches Read()
        {
            try { return File.Exists(file) ? JsonConvert.DeserializeObject<Switches>(File.ReadAllText(file)) ?? new() : new(); }
            catch (Exception e) when (e is JsonException or IOException)
            {
                log($"{file} cannot be read: {e.Message}");
                return last.Item2;
            }
        }
    }
}
