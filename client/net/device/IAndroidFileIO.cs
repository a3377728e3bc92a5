namespace Vorlane.Device;

/// <summary>Small files of UTF-8 text, by name.</summary>
public interface IAndroidFileIO
{
    void Write(string fileName, string content);
    string Read(string fileName);
    bool Exists(string fileName);
    void Delete(string fileName);
}
