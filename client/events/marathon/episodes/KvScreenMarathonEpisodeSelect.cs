namespace Troupe.Client;

/// <summary>The episodes of a marathon.</summary>
public class KvScreenMarathonEpisodeSelect : KvScreenEventEpisodeSelectBase
{
    protected override KvScreenEventEpisodeSelectGroupBase Group => KvScreenMarathonEpisodeSelectGroup.I!;
}
