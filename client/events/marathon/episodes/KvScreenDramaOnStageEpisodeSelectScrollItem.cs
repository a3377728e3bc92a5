namespace Troupe.Client;

/// <summary>One episode of a drama on stage.</summary>
public class KvScreenDramaOnStageEpisodeSelectScrollItem : KvScreenMarathonEpisodeSelectScrollItem;
