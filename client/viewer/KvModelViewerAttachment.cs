namespace Troupe.Client;

/// <summary>The 3D view of an idol, over the screen that is open.</summary>
public partial class KvModelViewerAttachment : Component
{
    /// <summary>Null: there is no 3D view yet, and the face icons keep the button that asks for it hidden.</summary>
    /// <param name="pLiveCostume">Null for her normal one.</param>
    public static KvModelViewerAttachment? StartViewModeOnCurrentScreen(
        KvMasterCharacter pCharacter, KvUserCharacterLiveCostume? pLiveCostume, Action? cbOnExit) => null;
}
