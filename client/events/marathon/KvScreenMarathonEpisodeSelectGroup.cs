namespace Troupe.Client;

/// <summary>Where an episode of an event is chosen.</summary>
public partial class KvScreenMarathonEpisodeSelectGroup : Component
{
    public static KvScreenMarathonEpisodeSelectGroup? I { get; private set; }

    /// <summary>The item that helps the next appeal.</summary>
    public KvUserItem? AppealItemData { get; set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
