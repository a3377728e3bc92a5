namespace Troupe.Client;

/// <summary>What was received, and what the present box was told.</summary>
public class KvDialogPresentBoxReceivedParameter
{
    public KvResponseReceivePresent receivedPresent = new();

    /// <summary>Cards that the player did not own before.</summary>
    public List<int> newCardIdList = [];

    public Action? onReceiveAllPresent;

    /// <summary>How many presents still wait.</summary>
    public int cachedPresentsCount;

    public SceneObject? effectParent;
}
