namespace Troupe.Client;

/// <summary>The episodes of a drama on stage.</summary>
public class KvScreenDramaOnStageEpisodeSelect : KvScreenEventEpisodeSelectBase
{
    protected override KvScreenEventEpisodeSelectGroupBase Group => KvScreenDramaOnStageEpisodeSelectGroup.I!;
}
