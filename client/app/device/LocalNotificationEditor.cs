namespace Troupe.Client;

/// <summary>For machines without such messages: it does nothing.</summary>
public class LocalNotificationEditor : INotification
{
    public void Initialize() { }

    public bool IsNotificationPermitted() => false;

    public void Register(int delayTime, string message, string title) { }

    public void CancelAll() { }

    public void CleanNotifiedNotification() { }
}
