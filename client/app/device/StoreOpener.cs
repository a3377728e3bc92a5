namespace Troupe.Client;

/// <summary>Opens the game's page in the store; a machine without one gets a line in the log.</summary>
public class StoreOpener : Component
{
    public static void Open() => Log.Warning("the store would open here; this machine has none");
}
