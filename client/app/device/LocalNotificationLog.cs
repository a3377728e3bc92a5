namespace Troupe.Client;

/// <summary>For a desktop, where nothing wakes the game: messages wait in ten slots, and the log tells of each.</summary>
public class LocalNotificationLog : INotification
{
    private readonly List<(int DelayTime, string Title, string Message)> pending = [];

    public IReadOnlyList<(int DelayTime, string Title, string Message)> Pending => pending;

    public void Initialize() => pending.Clear();

    public bool IsNotificationPermitted() => true;

    public void OpenAppSetting() { }

    /// <summary>Dropped when all slots are taken.</summary>
    public void Register(int delayTime, string message, string title)
    {
        if (pending.Count >= LocalNotificationManager.MaxNotificationRegisterNumAndroid) return;
        pending.Add((delayTime, title, message));
        Log.Plain($"Notification in {delayTime} s: {title} {message}");
    }

    public void CancelAll() => pending.Clear();

    public void CleanNotifiedNotification() { }
}
