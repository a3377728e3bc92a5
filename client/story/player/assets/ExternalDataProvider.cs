/*
 * Looks a name up among the data registered with CharagekiManager and hands out the field that
 * belongs to the wanted type.
 */
namespace Kv;

/// <summary>Provides what is registered with the story that plays.</summary>
public sealed class ExternalDataProvider : IExternalDataProvider
{
    /// <summary>
    /// A name registered under another type counts as absent: ProvideSprite gives null for a BINARY
    /// entry.
    /// </summary>
    public static ExternalData? Find(ExternalData.eTYPE type, string path) =>
        CharagekiManager.GetExternalData(path) is { } data && data.dataType == type ? data : null;

    public byte[]? ProvideBinary(string path) => Find(ExternalData.eTYPE.BINARY, path)?.dataBin;

    public Sprite? ProvideSprite(string path) => Find(ExternalData.eTYPE.TEXSPRITE, path)?.dataSprite;

    public SceneObject? ProvideTemplate(string path) => Find(ExternalData.eTYPE.TEMPLATE, path)?.dataLoadTemplate;

    public CharagekiFont? ProvideFont(string path) => Find(ExternalData.eTYPE.FONT, path)?.dataFont;

    public csvPack? ProvideCsv(string path) => Find(ExternalData.eTYPE.CSVPACK, path)?.dataCsv;
}
