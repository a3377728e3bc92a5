/*
 * Moves the ids of opened messages into the event list, once when the component starts and again
 * each time a pause ends. Logins are added directly.
 */
namespace Troupe.Client;

/// <summary>Reports push messages that the player has opened, and logins.</summary>
public class KvPushEventSender : Component
{
    protected override void OnStarted() => SendOpenNotificationEvents();

    protected override void OnPaused(bool paused)
    {
        if (!paused) SendOpenNotificationEvents();
    }

    public static void SendLoginEvent() => KvOutsideServices.Events.Add("Login");

    private static void SendOpenNotificationEvents()
    {
        foreach (long id in KvOutsideServices.OpenedNotifications) KvOutsideServices.Events.Add($"OpenNotification: {id}");
        // Otherwise the next return from a pause would report the same ids again.
        KvOutsideServices.OpenedNotifications.Clear();
    }
}
