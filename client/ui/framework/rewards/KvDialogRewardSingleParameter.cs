namespace Troupe.Client;

/// <summary>What a notice of one reward shows, and what closes it.</summary>
public class KvDialogRewardSingleParameter
{
    public int itemId, quantity;
    public string itemType = "";
    public Action? onClose;

    /// <summary>Each event closes the notice, once it has opened.</summary>
    public Observable<Unit>? closeSource;
}
