namespace Kv;

/// <summary>What a drama brings along, by name; null for what it does not have.</summary>
public interface IExternalDataProvider
{
    byte[]? ProvideBinary(string path);
    Sprite? ProvideSprite(string path);
    SceneObject? ProvideTemplate(string path);
    CharagekiFont? ProvideFont(string path);
    csvPack? ProvideCsv(string path);
}
