/*
 * Carries one loaded item to the story as a type, a tag and the data field that fits the type. The
 * Create methods keep type and field in step, and ExternalDataProvider relies on this when it
 * checks dataType before reading a field. Data is held by reference and not released here.
 */
namespace Kv;

/// <summary>One thing that a drama brings along, under the name by which its script asks for it.</summary>
public sealed class ExternalData(ExternalData.eTYPE type, string tag)
{
    /// <summary>
    /// AUDIO has no data field and no Create method in this class.
    /// </summary>
    public enum eTYPE { BINARY, TEXSPRITE, TEMPLATE, FONT, CSVPACK, AUDIO }

    public readonly eTYPE dataType = type;
    public readonly string tagname = tag;
    public byte[]? dataBin;
    public Sprite? dataSprite;
    public SceneObject? dataLoadTemplate;
    public CharagekiFont? dataFont;
    public csvPack? dataCsv;

    public static ExternalData CreateBinary(string tagname, byte[] byteData) => new(eTYPE.BINARY, tagname) { dataBin = byteData };

    public static ExternalData CreateTextureSprite(string tagname, Sprite texSprite) =>
        new(eTYPE.TEXSPRITE, tagname) { dataSprite = texSprite };

    public static ExternalData CreateTemplate(string tagname, SceneObject loadObj) =>
        new(eTYPE.TEMPLATE, tagname) { dataLoadTemplate = loadObj };

    public static ExternalData CreateFont(string tagname, CharagekiFont objFont) => new(eTYPE.FONT, tagname) { dataFont = objFont };

    public static ExternalData CreateCSV(string tagname, csvPack pack) => new(eTYPE.CSVPACK, tagname) { dataCsv = pack };
}
