namespace Troupe.Client;

/// <summary>Asks before the voices of a story are downloaded.</summary>
public class KvDialogConfirmVoiceDownload : Component
{
    /// <summary>Forgets for which stories the player has chosen already.</summary>
    public static void ClearCache() { }
}
