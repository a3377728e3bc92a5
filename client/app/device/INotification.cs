namespace Troupe.Client;

/// <summary>Messages that the system shows later, while the game does not run.</summary>
public interface INotification
{
    void Initialize();

    bool IsNotificationPermitted();

    /// <param name="delayTime">Seconds from now.</param>
    void Register(int delayTime, string message, string title);

    void CancelAll();

    void CleanNotifiedNotification();
}
