namespace Troupe.Client;

/// <summary>A currency that pays for draws: a kind of points, or an item.</summary>
public class KvScreenGashaCurrencyData
{
    public const string c_TYPE_STRING_POINT = "Point", c_TYPE_STRING_ITEM = "Item";
    public const eCURRENCY_TYPE c_GemCurrencyType = eCURRENCY_TYPE.TYPE_POINT, c_ProducerPointType = eCURRENCY_TYPE.TYPE_POINT;
    public const int c_ProducerPointId = (int)KvDef.ePOINT_TYPE.PRODUCE_POINT;

    public enum eCURRENCY_TYPE { TYPE_POINT, TYPE_ITEM }

    public eCURRENCY_TYPE type;
    public int masterID; // of the points or the item
    public int quantity;

    public static eCURRENCY_TYPE ConvertStringToCurrencyType(string typeString) =>
        typeString.StartsWith(c_TYPE_STRING_ITEM, StringComparison.Ordinal)
            ? eCURRENCY_TYPE.TYPE_ITEM : eCURRENCY_TYPE.TYPE_POINT;

    /// <summary>Stones. Paid ones always count; free ones and the total only when not asked for paid ones alone.</summary>
    public static bool IsGem(eCURRENCY_TYPE type, int id, bool paidOnly) =>
        type == c_GemCurrencyType && (KvDef.ePOINT_TYPE)id switch
        {
            KvDef.ePOINT_TYPE.STONE_PAID => true,
            KvDef.ePOINT_TYPE.STONE or KvDef.ePOINT_TYPE.STONE_FREE => !paidOnly,
            _ => false,
        };

    public static bool IsProducerPoint(eCURRENCY_TYPE type, int id) => type == c_ProducerPointType && id == c_ProducerPointId;
}
