namespace Troupe.Client;

/// <summary>Whom the 3D view shows first, and where.</summary>
public class KvModelViewerBehaviourParameter
{
    public KvMasterCharacter masterCharacter;

    /// <summary>Null, or another idol's, for her normal one.</summary>
    public KvUserCharacterLiveCostume? initialCostume;
    public SceneObject? parent;
    public Action? onSetUp;

    /// <summary>Gets the idol who was shown last.</summary>
    public Action<KvMasterCharacter>? onTearDown;
}
