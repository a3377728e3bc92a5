namespace Troupe.Client;

/// <summary>The messages of this machine.</summary>
public static class LocalNotificationManager
{
    /// <summary>How many can wait at a time.</summary>
    public const int MaxNotificationRegisterNumAndroid = 10;

    private static INotification notification = new LocalNotificationEditor();

    internal static INotification Device => notification;

    public static void Initialize()
    {
        notification = new LocalNotificationLog();
        notification.Initialize();
    }

    public static bool IsNotificationPermitted() => notification.IsNotificationPermitted();

    public static void OpenAppSetting() => notification.OpenAppSetting();

    public static void Register(int delayTime, string message, string title) => notification.Register(delayTime, message, title);

    public static void CancelAll() => notification.CancelAll();

    public static void CleanNotifiedNotification() => notification.CleanNotifiedNotification();
}
