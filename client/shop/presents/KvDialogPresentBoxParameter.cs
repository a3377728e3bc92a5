namespace Troupe.Client;

/// <summary>What the present box needs to know.</summary>
public record KvDialogPresentBoxParameter
{
    /// <summary>It fetches its list itself; otherwise it shows <see cref="presentList"/>.</summary>
    public bool requestPresentListApi;

    public bool clearFilterSettings = true;

    /// <summary>Runs once, when the player has finished with the box and all that followed from it.</summary>
    public Action? onCompleted;

    public KvResponsePresentList presentList = new();

    /// <summary>Its effects appear below this object.</summary>
    public SceneObject? effectParent;
}
