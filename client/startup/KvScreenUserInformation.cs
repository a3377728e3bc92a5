namespace Troupe.Client;

/// <summary>Says that the service has ended, and who the player was.</summary>
public partial class KvScreenUserInformation : Component
{
    public static string Message { get; private set; } = "";

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetInputParameter(string pMessage) => Message = pMessage;
}
