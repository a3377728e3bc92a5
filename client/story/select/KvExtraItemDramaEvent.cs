namespace Troupe.Client;

/// <summary>An event of any kind that may release dramas with an item.</summary>
public class KvExtraItemDramaEvent : KvItemDramaEvent
{
    public string type = "";

    public bool IsItemDrama() => type == KvDef.ConvertCharagekiEventTypeToString(KvDef.eCHARAGEKI_EVENT.ITEM_EVENT);

    public KvExtraItemDramaEvent Copy() => (KvExtraItemDramaEvent)MemberwiseClone();
}
