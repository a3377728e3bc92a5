namespace Troupe.Client;

/// <summary>The room that is left on the machine.</summary>
public static class DeviceStorage
{
    /// <summary>In MiB, where the data folder lies.</summary>
    public static int StorageAvailableMb() =>
        (int)Math.Min(int.MaxValue, new DriveInfo(KvDefinedPathSetter.PersistentDataPath).AvailableFreeSpace / 1048576);
}
