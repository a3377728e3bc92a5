namespace Vorlane.Device;

/// <summary>Files directly in the game's data folder.</summary>
public sealed class PersistentFileIO : IAndroidFileIO
{
    public void Write(string fileName, string content) => Files.Write(PathOf(fileName), content);

    public string Read(string fileName) => File.ReadAllText(PathOf(fileName));

    public bool Exists(string fileName) => File.Exists(PathOf(fileName));

    public void Delete(string fileName) => File.Delete(PathOf(fileName));

    private static string PathOf(string fileName) => Files.Inside(KvDefinedPathSetter.PersistentDataPath, fileName);
}
