namespace Troupe.Client;

/// <summary>What the present box needs to know.</summary>
public partial class KvDialogPresentBoxParameter
{
    /// <summary>It fetches its list itself.</summary>
    public bool requestPresentListApi;

    /// <summary>Its effects appear below this object.</summary>
    public SceneObject? effectParent;
}
