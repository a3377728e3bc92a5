namespace Troupe.Client;

/// <summary>Notes at the start which folders the game has.</summary>
public class KvCrashReportLogSender : Component
{
    protected override void OnStarted()
    {
        string root = KvDefinedPathSetter.PersistentDataPath;
        if (!Directory.Exists(root)) return;
        KvCrashReport.SetLastPersistentDataPath(
            string.Concat(Directory.GetDirectories(root, "*", SearchOption.AllDirectories).Select(folder => folder + "\n")));
    }
}
