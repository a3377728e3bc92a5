namespace Troupe.Client;

/// <summary>A shelf of the exchange.</summary>
public class KvMasterExchangeCategories : KvMasterData
{
    public string title = "";
    public int priority, isListSelectable;
    public string label = "";

    public bool IsListSelectable() => isListSelectable == 1;
}

/// <summary>A list of offers.</summary>
public class KvMasterExchangeLists : KvMasterData
{
    public int categoryId;
    public string title = "", imagePath = "";
    public int priority;
}

/// <summary>An offer: what is paid, what is received, how often.</summary>
public class KvMasterExchangeItems : KvMasterData
{
    public enum eRESETFREQUENCY { None, Dialy, Weekly, Monthly }

    public int listId, scheduleId, srcItemId;
    public string srcItemType = "";
    public int srcQuantity, distItemId;
    public string distItemType = "";
    public int distQuantity, priority, maxExchangeCount, countResetFrequency, countResetWeekday;

    public eRESETFREQUENCY GetResetFrequency() => (eRESETFREQUENCY)countResetFrequency;
}

/// <summary>An item that heads a list.</summary>
public class KvMasterExchangeListDisplayItems : KvMasterData
{
    public int listId;
    public string itemType = "";
    public int itemId, priority;
}
