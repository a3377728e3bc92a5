namespace Troupe.Client;

/// <summary>Where an episode of the drama on stage is chosen.</summary>
public partial class KvScreenDramaOnStageEpisodeSelectGroup : Component
{
    public static KvScreenDramaOnStageEpisodeSelectGroup? I { get; private set; }

    /// <summary>The item that helps the next appeal.</summary>
    public KvUserItem? AppealItemData { get; set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
