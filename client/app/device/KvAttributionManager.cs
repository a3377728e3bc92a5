namespace Troupe.Client;

/// <summary>Reports the steps by which players come and stay.</summary>
public static class KvAttributionManager
{
    public static void StartTracking() => KvOutsideServices.Events.Add("Attribution: started");

    public static void SendTutorialFinishEvent() => KvOutsideServices.Events.Add("Attribution: tutorial finished");

    public static void SendPurchaseEvent(int price) => KvOutsideServices.Events.Add($"Attribution: purchase {price} JPY");
}
