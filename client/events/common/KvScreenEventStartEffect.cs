namespace Troupe.Client;

/// <summary>Announces the events that have begun.</summary>
public partial class KvScreenEventStartEffect : Component
{
    internal static List<KvResponseEventPromotion> s_Promotions = [];
    internal static eEVENT_TYPE s_EventType;

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetInputParameter(List<KvResponseEventPromotion> pPromotions, eEVENT_TYPE eType) =>
        (s_Promotions, s_EventType) = (pPromotions, eType);
}
