/*
 * Forwards each call to one current INotification. Until Initialize or Device replaces it, that is
 * one which does nothing, so early calls do no harm: permission reads as false and registered
 * messages are dropped.
 */
namespace Troupe.Client;

/// <summary>The messages of this machine.</summary>
public static class LocalNotificationManager
{
    /// <summary>How many can wait at a time.</summary>
    public const int MaxNotificationRegisterNumAndroid = 10;

    private static INotification notification = new LocalNotificationEditor();

    internal static INotification Device { set => notification = value; }

    public static void Initialize()
    {
        // Replaces a Device set earlier, so set one only after this call.
        notification = new LocalNotificationDesktop();
        notification.Initialize();
    }

    public static bool IsNotificationPermitted() => notification.IsNotificationPermitted();

    public static void Register(int delayTime, string message, string title) => notification.Register(delayTime, message, title);

    public static void CancelAll() => notification.CancelAll();

    public static void CleanNotifiedNotification() => notification.CleanNotifiedNotification();
}
